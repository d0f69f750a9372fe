namespace Tumbleway.Game;

/// <summary>Where the streamer takes its next piece from.</summary>
public enum GroundType
{
    Normal,
    IsLoading,
    Rainbow,
    Boss,
    Tutorial,
    Choose,
}
