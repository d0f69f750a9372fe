namespace Tumbleway.Engine;

/// <summary>The root of the interface: 720 x 1280 units, origin in the middle, y up. It is drawn over all cameras.</summary>
public sealed class Canvas : Component
{
    public const float Width = 720;
    public const float Height = 1280;

    /// <summary>Width to height: farther aside, nobody sees a number who looks at the middle.</summary>
    private const float WidestLayer = 16f / 9;

    public static Vector2 Size => new(Width, Height);

    public static Rect Area => Rect.Around(Vector2.Zero, Size);

    /// <summary>What a <see cref="WideLayer"/> covers: the canvas, and in a wide window what lies beside it.</summary>
    public static Rect WideArea => Rect.Around(Vector2.Zero, Size with { X = Math.Clamp(Device.SightWidth, Width, Height * WidestLayer) });

    /// <summary>The active canvases, back to front.</summary>
    internal static List<Canvas> Shown { get; } = [];

    /// <summary>A canvas of higher order lies in front. It counts from the next activation.</summary>
    public int Order { get; set; }

    /// <summary>Screen points count from the bottom left corner, canvas points from the middle.</summary>
    public static Vector2 FromScreen(Vector2 point) => point - Size / 2;

    public static Vector2 ToScreen(Vector2 point) => point + Size / 2;

    protected override void Activated() => Shown.Insert(Shown.FindLastIndex(other => other.Order <= Order) + 1, this);

    protected override void Deactivated() => Shown.Remove(this);
}
