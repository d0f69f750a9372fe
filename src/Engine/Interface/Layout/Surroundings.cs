namespace Tumbleway.Engine;

/// <summary>What an object gets from those above it, and passes on: box, place, clipping, fading and locks.</summary>
/// <param name="CardSide">How far a <see cref="CardLayer"/> reaches from the middle to both sides; 0 where there is none.</param>
/// <param name="Sleep">Its own alone: see <see cref="Flourish"/>.</param>
internal readonly record struct Surroundings(
    Rect Box, Matrix3x2 ToCanvas, Rect Clip, float Alpha, bool Grey, bool Interactable, float CardSide = 0, float Sleep = 0)
{
    private const float CardFrame = 36;

    public static Surroundings Root => new(Canvas.Area, Matrix3x2.Identity, Canvas.Area, Alpha: 1, Grey: false, Interactable: true);

    public bool Visible => Alpha > 0 && !Clip.IsEmpty && ToCanvas.GetDeterminant() != 0;

    /// <summary>How far the canvas reaches from the middle to both sides.</summary>
    public float Side => CardSide > 0 ? CardSide : Canvas.Width / 2;

    /// <summary>Within the frame, but open to the right, where no light reaches: what is clipped alike at both sides shows across the window.</summary>
    private Rect LeftOfCard => CanvasBounds.Grown(-CardFrame) with { Max = new(float.PositiveInfinity, CanvasBounds.Max.Y - CardFrame) };

    public Rect CanvasBounds => Box.Transformed(ToCanvas);

    /// <summary>What an object passes on to its children.</summary>
    public static Surroundings Of(SceneObject? item) => item is null ? Root : Of(item.Parent).Enter(item, withMotions: false);

    /// <summary>The same as one sees it just now, while things come and go.</summary>
    public static Surroundings Seen(SceneObject? item) => item is null ? Root : Seen(item.Parent).Enter(item, withMotions: true);

    /// <summary>Steps down to a child. Motions count for the eye only, so that buttons work from the first step.</summary>
    public Surroundings Enter(SceneObject item, bool withMotions)
    {
        var own = this with { Box = Rect.Around(Vector2.Zero, Box.Size), Sleep = 0 };
        var moved = Matrix3x2.Identity;
        var masks = false;
        var lightsCard = false;
        foreach (var component in item.Components)
        {
            switch (component)
            {
                case LayoutRect layout:
                    own = own with { Box = layout.Settle(Box) };
                    break;
                case { IsOn: false }:
                    break;
                case Group group:
                    own = own.Faded(group.Alpha, group.Grey) with { Interactable = own.Interactable && group.Interactable };
                    break;
                case CardLayer card:
                    own = own with { Clip = Clip == Canvas.Area ? Canvas.WideArea : Clip, CardSide = Canvas.Width / 2 * card.Scale };
                    break;
                case WideLayer when Clip == Canvas.Area: // a mask above it still holds
                    own = own with { Clip = Canvas.WideArea };
                    break;
                case Panorama or Confetti when withMotions:
                    own = own with { Clip = Clip.AcrossWindow() };
                    break;
                case Mask { Opens: true, Layout.Page: not null }:
                    lightsCard = true;
                    break;
                case Mask or ScrollView:
                    masks = true;
                    break;
                case IFlourish flourish when withMotions:
                    var now = flourish.Flourish;
                    own = own.Faded(now.Alpha, now.Grey) with { Sleep = MathF.Max(own.Sleep, now.Sleep) };
                    moved *= now.Matrix;
                    break;
            }
        }
        own = own with { ToCanvas = moved * LocalMatrix(item) * ToCanvas };
        return masks ? own with { Clip = Clip.Within(own.CanvasBounds) }
            : lightsCard ? own with { Clip = Clip.Within(LeftOfCard) } : own;
    }

    public bool Contains(Vector2 point) =>
        Clip.Contains(point) && Matrix3x2.Invert(ToCanvas, out var inverse) && Box.Contains(Vector2.Transform(point, inverse));

    private static Matrix3x2 LocalMatrix(SceneObject item) =>
        Matrix3x2.CreateScale(item.LocalScale.AsVector2())
        * LayoutRect.Flatten(Matrix4x4.CreateFromQuaternion(item.LocalRotation))
        * Matrix3x2.CreateTranslation(item.LocalPosition.AsVector2());

    private Surroundings Faded(float alpha, bool grey) => this with { Alpha = Alpha * alpha, Grey = Grey || grey };
}
