namespace Tumbleway.Engine;

/// <summary>
/// The box of an interface object. Its pivot lies <see cref="At"/> from its anchor in the parent's box less the margins;
/// along an axis without a size it is as large as that area. Writing the object's position moves the box, and the reverse.
/// </summary>
[Implied]
public sealed class LayoutRect : Component
{
    /// <summary>By so little the sum of anchor and offset may miss the place that both were taken from.</summary>
    private const float Rounding = 0.01f;

    private static readonly Vector2 Middle = new(0.5f);

    private Vector2 at;

    /// <summary>The local position as last seen; when the object's differs, someone has moved it.</summary>
    private Vector2 placed;

    [Shorthand]
    public Anchor Anchor
    {
        get => Anchors.Nearest((AnchorMin + AnchorMax) / 2);
        set => AnchorMin = AnchorMax = value.Share();
    }

    /// <summary>Shares of the parent's area, from the bottom left. Between two different anchors the box stretches.</summary>
    [Authored]
    public Vector2 AnchorMin { get; set => Change(ref field, value); } = Middle;

    [Authored]
    public Vector2 AnchorMax { get; set => Change(ref field, value); } = Middle;

    /// <summary>The point of the box that the object stands on and turns about, as shares from the bottom left.</summary>
    [Authored]
    public Vector2 Pivot { get; set => Change(ref field, value); } = Middle;

    /// <summary>Left, top, right, bottom: what is taken off the parent's box first.</summary>
    [Authored]
    public Vector4 Margins { get; set => Change(ref field, value); }

    /// <summary>How much wider the box is than the span between its anchors; none makes it as wide as the area.</summary>
    [Authored]
    public float? WidthDelta { get; set => Change(ref field, value); }

    [Authored]
    public float? HeightDelta { get; set => Change(ref field, value); }

    /// <summary>What it takes for its parent's box: see <see cref="Fold"/>.</summary>
    internal Rect? Page { get; set => Change(ref field, value); }

    /// <summary>The size of its box while a <see cref="Fold"/> has opened it; what it measures closed stays its <see cref="Size"/>.</summary>
    internal Vector2? Opened { get; set => Change(ref field, value); }

    [Authored]
    public Vector2 At
    {
        get
        {
            Follow();
            return at;
        }
        set => Change(ref at, value);
    }

    [Shorthand]
    public float Width
    {
        get => Size.X;
        set => WidthDelta = value - Span.X;
    }

    [Shorthand]
    public float Height
    {
        get => Size.Y;
        set => HeightDelta = value - Span.Y;
    }

    [Shorthand]
    public Vector2 Size
    {
        get => SizeIn(Area);
        set => (Width, Height) = (value.X, value.Y);
    }

    [Shorthand]
    public Vector2 SizeDelta
    {
        get => Size - Span;
        set => Size = value + Span;
    }

    /// <summary>The box in the object's own space.</summary>
    public Rect Rect => BoxOf(Opened ?? Size);

    public Matrix3x2 ToCanvas => Flatten(Owner.ToWorld);

    /// <summary>The upright rectangle that the box covers on the canvas.</summary>
    public Rect CanvasBounds => Rect.Transformed(ToCanvas);

    private Vector2 Span => (AnchorMax - AnchorMin) * Area.Size;

    private Rect Area => (Page ?? BoxOf(Owner.Parent)).Inset(Margins);

    /// <summary>An object without a box passes on the size of the one above it.</summary>
    public static Rect BoxOf(SceneObject? item) => item switch
    {
        null => Canvas.Area,
        _ => item.Get<LayoutRect>()?.Rect ?? Rect.Around(Vector2.Zero, BoxOf(item.Parent).Size),
    };

    /// <summary>A point of the canvas in the object's own space.</summary>
    public Vector2 FromCanvas(Vector2 point) =>
        Matrix3x2.Invert(ToCanvas, out var inverse) ? Vector2.Transform(point, inverse) : Vector2.Zero;

    internal static Matrix3x2 Flatten(Matrix4x4 matrix) =>
        new(matrix.M11, matrix.M12, matrix.M21, matrix.M22, matrix.M41, matrix.M42);

    /// <summary>Brings position and <see cref="At"/> in step within the parent's box, and returns its own.</summary>
    internal Rect Settle(Rect parentBox)
    {
        var area = (Page ?? parentBox).Inset(Margins);
        var share = AnchorMin + (AnchorMax - AnchorMin) * Pivot;
        var anchor = area.At(new Vector2(WidthDelta is null ? Pivot.X : share.X, HeightDelta is null ? Pivot.Y : share.Y));
        var position = Owner.LocalPosition;
        if (position.AsVector2() != placed)
        {
            placed = position.AsVector2();
            at = placed - anchor;
        }
        else if (Vector2.DistanceSquared(anchor + at, placed) > Rounding * Rounding)
        {
            placed = anchor + at;
            Owner.LocalPosition = new Vector3(placed, position.Z);
        }
        return BoxOf(Opened ?? SizeIn(area));
    }

    protected override void Activated() => Follow();

    private static void SettleTree(SceneObject item, Rect parentBox)
    {
        var box = item.Get<LayoutRect>()?.Settle(parentBox) ?? Rect.Around(Vector2.Zero, parentBox.Size);
        foreach (var child in item.Children)
        {
            SettleTree(child, box);
        }
    }

    private Rect BoxOf(Vector2 size) => new(-Pivot * size, (Vector2.One - Pivot) * size);

    private Vector2 SizeIn(Rect area)
    {
        var span = (AnchorMax - AnchorMin) * area.Size;
        return new Vector2(span.X + WidthDelta ?? area.Width, span.Y + HeightDelta ?? area.Height);
    }

    private void Follow() => Settle(BoxOf(Owner.Parent));

    private void Change<T>(ref T setting, T value)
    {
        Follow();
        var movesOthers = IsCreated && !EqualityComparer<T>.Default.Equals(setting, value);
        setting = value;
        Follow();
        if (movesOthers)
        {
            SettleTree(Owner, BoxOf(Owner.Parent));
        }
    }
}
