namespace Tumbleway.Game;

/// <summary>Turns its object about its own axes.</summary>
public sealed class Turn : Component
{
    /// <summary>Degrees a second.</summary>
    public Vector3 angle;

    protected override void Step() => Owner.Turn(angle * Clock.Delta);
}
