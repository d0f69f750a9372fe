namespace Tumbleway.Game;

/// <summary>Where the dialogue ids of the run and of the level map begin.</summary>
public static class SpeakSystemOffset
{
    public const int c_offsetGame = 0;
    public const int c_offsetUIMap = 1001;
}
