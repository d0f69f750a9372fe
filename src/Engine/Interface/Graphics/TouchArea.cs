namespace Tumbleway.Engine;

/// <summary>An invisible box that stops the pointer, and hands it to the nearest control above it.</summary>
public class TouchArea : Graphic
{
    public TouchArea() => BlocksPointer = true;

    public override void Paint(Painter painter, Rect box)
    {
    }
}
