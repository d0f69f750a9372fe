namespace Tumbleway.Game;

/// <summary>Where a spline gets its two outer control points: doubled ends, a closed loop, or from the caller.</summary>
public enum GoldeEndPointsMode
{
    AUTO = 0,
    AUTOCLOSED = 1,
    EXPLICIT = 2,
}
