namespace Tumbleway.Engine;

/// <summary>What lies behind a panel: everything drawn so far, out of focus and under blue. It stops the pointer.</summary>
public sealed class Veil : Gradient
{
    public Veil()
    {
        BlocksPointer = true;
        Top = new Colour(0.18f, 0.49f, 0.94f, 0.62f);
        Bottom = new Colour(0.1f, 0.23f, 0.6f, 0.74f);
    }

    public override void Paint(Painter painter, Rect box)
    {
        painter.Blur(box, Alpha);
        base.Paint(painter, box);
    }
}
