namespace Tumbleway.Engine;

/// <summary>What lies behind a panel: everything drawn so far, out of focus and under blue. It stops the pointer.</summary>
public sealed class Veil : Gradient
{
    static Veil() => World.WasReset += () => ShownCount = 0;

    public Veil()
    {
        BlocksPointer = true;
        Top = new Colour(0.18f, 0.49f, 0.94f, 0.62f);
        Bottom = new Colour(0.1f, 0.23f, 0.6f, 0.74f);
    }

    /// <summary>How many veils are up.</summary>
    public static int ShownCount { get; private set; }

    public override void Paint(Painter painter, Rect box)
    {
        painter.Blur(box, Alpha);
        base.Paint(painter, box);
    }

    protected override void Activated() => ShownCount++;

    protected override void Deactivated() => ShownCount = Math.Max(0, ShownCount - 1);
}
