namespace Tumbleway.Game;

/// <summary>
/// Lets the player drag a map that is higher than its window up and down. Near its ends it eases, and past them it comes back. One that
/// fits stays where it is.
/// </summary>
public sealed class MapScroller : Element, IPressHandler, IDragHandler
{
    /// <summary>Units from an end within which the map eases.</summary>
    private const float NearEnd = 20;

    /// <summary>The map. It begins at the height 0, with its bottom on that of the window.</summary>
    public LayoutRect Content = null!;

    /// <summary>The share of the way left that an easing map goes in a step.</summary>
    public float rate = 0.1f;

    private bool scroller;

    public bool isDragLocked { get; private set; }

    /// <summary>Where the map is going to.</summary>
    public float targetPos { get; private set; }

    /// <summary>The height of the map at which its top shows.</summary>
    private float minY => Math.Min(0, Layout.Size.Y - Content.Size.Y);

    private float Height
    {
        get => Content.At.Y;
        set => Content.At = Content.At with { Y = value };
    }

    private bool minFix => Height - minY < NearEnd || -Height < NearEnd;

    public void LockDrag(bool isLocked) => isDragLocked = isLocked;

    /// <summary>Glides there.</summary>
    public void ScrollTo(float height) => (targetPos, scroller) = (height, true);

    /// <summary>Is there at once.</summary>
    public void Reset(float height) => Height = targetPos = height;

    public void Validate() => targetPos = Math.Clamp(targetPos, minY, 0);

    void IPressHandler.PointerPressed(PointerEvent pointer)
    {
    }

    void IPressHandler.PointerReleased(PointerEvent pointer) => Validate();

    void IDragHandler.Dragged(PointerEvent pointer)
    {
        if (!isDragLocked)
        {
            scroller = false;
            targetPos += pointer.Delta.Y;
        }
    }

    protected override void Step()
    {
        var eases = minFix || scroller;
        Height += (targetPos - Height) * (eases ? rate : 1);
        if (!scroller)
        {
            Validate();
        }
    }
}
