namespace Tumbleway.Engine;

/// <summary>The pointer in canvas units: where it is, where it went down, and how far it moved in this step.</summary>
public readonly record struct PointerEvent(Vector2 Position, Vector2 PressPosition, Vector2 Delta)
{
    public Vector2 Travel => Position - PressPosition;
}
