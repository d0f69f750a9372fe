namespace Tumbleway.Game;

/// <summary>A point ahead of its parent that rises to its height when a camera begins to look at it. No scene has one.</summary>
public sealed class CameraTarget : Component
{
    private const float Height = 11;
    private const float Ahead = 15;

    public float damp = 5;

    private float curY;

    protected override void Step()
    {
        curY = Maths.Blend(curY, Height, damp * Clock.Delta);
        Owner.LocalPosition = new(0, curY, Ahead);
    }
}
