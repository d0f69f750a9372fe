namespace Tumbleway.Engine;

/// <summary>A window on larger content, which is dragged, glides on and springs back from its ends. It clips to its box.</summary>
public class ScrollView : Element, IPressHandler, IDragHandler, IWheelHandler
{
    /// <summary>Shares for one step.</summary>
    private const float GlideKept = 0.955f;
    private const float GlideKeptPastEnd = 0.6f;
    private const float SpringPull = 0.2f;
    private const float SpeedSmoothing = 0.4f;

    /// <summary>The share of a drag that the content follows past its end.</summary>
    private const float Slack = 0.35f;

    /// <summary>Units a second.</summary>
    private const float RestingSpeed = 6;
    private const float WheelSpeed = 420;
    private const float RestingDistance = 0.2f;

    private bool dragging;
    private Vector2 reported;

    public Signal Scrolled { get; set; } = new();

    public LayoutRect? Content { get; set; }

    public ScrollBar? Bar { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>How fast the offset changes, in units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>How much of the content has left the window at the left and at the top.</summary>
    public Vector2 Offset
    {
        get
        {
            if (Content is null)
            {
                return Vector2.Zero;
            }
            var window = Window;
            var content = Content.Rect;
            var position = Content.Owner.LocalPosition;
            return new Vector2(window.Min.X - position.X - content.Min.X, position.Y + content.Max.Y - window.Max.Y) * Axes;
        }
        set => Content?.At += (value - Offset) * Axes * new Vector2(-1, 1);
    }

    public Vector2 MostOffset => Content is null ? Vector2.Zero : Vector2.Max(Vector2.Zero, Content.Size - Window.Size) * Axes;

    /// <summary>0 at the left and the bottom, 1 at the right and the top.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var share = Offset / Vector2.Max(MostOffset, Vector2.One);
            return share with { Y = 1 - share.Y };
        }
        set => JumpTo(value with { Y = 1 - value.Y } * MostOffset);
    }

    private Rect Window => LayoutRect.BoxOf(Content?.Owner.Parent);

    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    private Vector2 PastEnd => Offset - Vector2.Clamp(Offset, Vector2.Zero, MostOffset);

    /// <summary>Stops, and shows the content from an offset, as far as it goes.</summary>
    public void JumpTo(Vector2 offset)
    {
        Velocity = Vector2.Zero;
        Offset = Vector2.Clamp(offset, Vector2.Zero, MostOffset);
    }

    /// <summary>Glides on by a way, with the content's other end as its limit.</summary>
    public void GlideBy(Vector2 way)
    {
        way = Vector2.Clamp(Offset + way * Axes, Vector2.Zero, MostOffset) - Offset;
        Velocity = way * (1 - GlideKept) / Clock.StepLength;
    }

    /// <summary>Glides until a box of the canvas lies in the window.</summary>
    public void Reveal(Rect box)
    {
        var window = Layout.CanvasBounds;
        var (before, behind) = (Vector2.Max(Vector2.Zero, window.Min - box.Min), Vector2.Max(Vector2.Zero, box.Max - window.Max));
        GlideBy(new Vector2(behind.X - before.X, before.Y - behind.Y));
    }

    public virtual void DragBegan(PointerEvent pointer)
    {
        dragging = true;
        Velocity = Vector2.Zero;
    }

    public virtual void Dragged(PointerEvent pointer)
    {
        var moved = Layout.FromCanvas(pointer.Position) - Layout.FromCanvas(pointer.Position - pointer.Delta);
        var change = moved * new Vector2(-1, 1) * Axes * (PastEnd == Vector2.Zero ? 1 : Slack);
        Offset += change;
        Velocity = Vector2.Lerp(Velocity, change / Clock.StepLength, SpeedSmoothing);
    }

    public virtual void DragEnded(PointerEvent pointer) => dragging = false;

    void IPressHandler.PointerPressed(PointerEvent pointer) => Velocity = Vector2.Zero;

    void IPressHandler.PointerReleased(PointerEvent pointer)
    {
    }

    void IWheelHandler.WheelTurned(float notches) => Velocity -= notches * WheelSpeed * (Vertical ? Vector2.UnitY : Vector2.UnitX);

    protected override void Deactivated() => (dragging, Velocity) = (false, Vector2.Zero);

    protected internal override void Step()
    {
        if (!dragging)
        {
            Glide();
        }
        ShowBar();
        if (Offset != reported)
        {
            reported = Offset;
            Scrolled.Raise(Owner);
        }
    }

    private void Glide()
    {
        var past = PastEnd;
        var kept = past == Vector2.Zero ? GlideKept : GlideKeptPastEnd;
        Velocity = Velocity.Length() < RestingSpeed ? Vector2.Zero : Velocity * kept;
        Offset += Velocity * Clock.StepLength - past * (past.Length() < RestingDistance ? 1 : SpringPull);
    }

    private void ShowBar()
    {
        if (Bar is null || Content is null)
        {
            return;
        }
        var axis = Bar.Vertical ? 1 : 0;
        Bar.Owner.Active = MostOffset[axis] > 0;
        Bar.Size = Window.Size[axis] / MathF.Max(1, Content.Size[axis]);
        Bar.Value = NormalizedPosition[axis];
    }
}
