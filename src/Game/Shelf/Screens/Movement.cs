namespace Tumbleway.Game;

/// <summary>Moves straight on, the same way at each step.</summary>
public sealed class Movement : Component
{
    public float m_translateSpeed = 10;

    protected override void Step() => Owner.Position += Owner.Forward * m_translateSpeed;
}
