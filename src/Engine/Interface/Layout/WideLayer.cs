namespace Tumbleway.Engine;

/// <summary>
/// Makes its object as wide as the window, so that what is anchored at its corners and sides stands at those of the window, shows there and
/// can be pressed. In a portrait window the layer is the canvas.
/// </summary>
public class WideLayer : Element
{
    private const float Grown = 1.25f;

    /// <summary>Units by which a window must be wider than the canvas for all to have grown.</summary>
    private const float RoomToGrow = 560;

    /// <summary>The width of a window of 3:2.</summary>
    private const float LeastForSides = 1900;

    private float fitted = Canvas.Width;

    /// <summary>How much larger all is on a layer that grows.</summary>
    public static float Growth => float.Lerp(1, Grown, Maths.Clamp01((Device.SightWidth - Canvas.Width) / RoomToGrow));

    /// <summary>The sides are far from the middle.</summary>
    public static bool IsRoomy => Device.SightWidth >= Canvas.Width + RoomToGrow;

    /// <summary>There is room for something beside a card, which may open there.</summary>
    protected static bool HasSides => Device.SightWidth >= LeastForSides;

    /// <summary>For buttons and numbers: a wide window makes them small, but has room for larger ones.</summary>
    public bool Grows { get; set; }

    protected override void Activated()
    {
        Device.SightChanged += Fit;
        Fit();
    }

    protected override void Deactivated() => Device.SightChanged -= Fit;

    public virtual void Fit()
    {
        if (fitted != Device.SightWidth)
        {
            fitted = Device.SightWidth;
            var scale = Grows ? Growth : 1;
            Layout.Size = Canvas.WideArea.Size / scale;
            if (Grows)
            {
                Owner.LocalScale = new(scale);
            }
        }
    }
}
