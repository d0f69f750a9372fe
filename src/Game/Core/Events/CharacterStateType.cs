namespace Tumbleway.Game;

/// <summary>How a runner follows the road.</summary>
public enum CharacterStateType
{
    Running = 0,
    SplineRun = 1,
    PathRun = 2,
}
