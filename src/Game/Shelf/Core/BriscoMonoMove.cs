namespace Tumbleway.Game;

/// <summary>Moves its object at a steady speed.</summary>
public sealed class BriscoMonoMove : Component
{
    public MotionSpace moveSpace;
    public Vector3 moveSpeed;

    protected override void Step() =>
        Owner.Position += (moveSpace == MotionSpace.Own ? Owner.DirectionToWorld(moveSpeed) : moveSpeed) * Clock.Delta;
}
