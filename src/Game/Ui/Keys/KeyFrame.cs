namespace Tumbleway.Game;

/// <summary>The golden frame round the button at which the keys stand.</summary>
public sealed class KeyFrame : Component, IFlourish
{
    /// <summary>Shares of the way that is left, a second.</summary>
    private const float Glide = 22;

    private const float Margin = 4;

    /// <summary>What the picture paints beyond its box.</summary>
    private const float Stroke = 12;

    /// <summary>Between a name and the frame, whose corners are round.</summary>
    private static readonly Vector4 RoundName = new(10, 20, 10, 12);

    /// <summary>A button as large as the screen needs none.</summary>
    private const float MostWidth = 660;

    /// <summary>There is nothing to surround before a button has come in.</summary>
    private const float HalfSeen = 0.5f;

    public Image Picture = null!;

    /// <summary>For a round button, and for any other.</summary>
    public Sprite Round = null!;
    public Sprite Long = null!;

    private readonly List<Graphic> pictures = [];

    private float sleep;

    Flourish IFlourish.Flourish => Flourish.None with { Sleep = sleep };

    public static bool IsAsLargeAsTheScreen(Button button) => button.Layout.Width >= MostWidth;

    /// <summary>It is there, and not as large as the screen.</summary>
    public static bool IsSeen(Button button) => !IsAsLargeAsTheScreen(button) && button.Opacity >= HalfSeen && !UIGameRunWhite.IsCovering;

    /// <summary>What the frame of a button surrounds.</summary>
    public static Rect Around(Button button) => WithWords(button).Grown(Margin);

    /// <summary>All of them at once; none if there is nothing to be seen.</summary>
    /// <param name="sleep">The share that is left until Enter is heard there. The frame comes meanwhile.</param>
    public void Surround(List<Button> buttons, float sleep)
    {
        this.sleep = sleep;
        if (!buttons.Exists(static button => button.Exists && IsSeen(button)))
        {
            Owner.Active = false;
        }
        else if (buttons is [var only])
        {
            var (bounds, whole) = (only.Layout.CanvasBounds, WithWords(only));
            Surround(whole, isRound: only.Face is { Sprite.Slice: null } && MathF.Abs(bounds.Width - bounds.Height) < Margin && whole == bounds);
        }
        else
        {
            var all = buttons.Where(static button => button.Exists).Select(static button => button.Layout.CanvasBounds)
                .Aggregate(static (all, next) => all.With(next));
            Surround(WithWhatHangsOn<UIPositionPoint>(WithPicturesIn(all, buttons[0].Owner.Parent!), buttons[0].Owner), isRound: false);
        }
    }

    /// <summary>What two arrows turn may be higher than they are, as a picture between them.</summary>
    private Rect WithPicturesIn(Rect arrows, SceneObject parent)
    {
        pictures.Clear();
        var whole = arrows;
        foreach (var picture in parent.GetAllInChildren(into: pictures))
        {
            if (picture is not Label && picture.Layout.CanvasBounds is var place && arrows.Contains(place.Centre) && place.Width <= arrows.Width)
            {
                whole = whole.With(place);
            }
        }
        return whole;
    }

    private void Surround(Rect bounds, bool isRound)
    {
        var place = InSight(bounds.Grown(Margin));
        var share = Owner.Active ? MathF.Min(1, Glide * Clock.StepLength) : 1;
        Picture.Sprite = isRound ? Round : Long;
        Picture.Layout.Size = Vector2.Lerp(Picture.Layout.Size, place.Size, share);
        Owner.Position = Vector3.Lerp(Owner.Position, new Vector3(place.Centre, 0), share);
        Owner.Active = true;
    }

    /// <summary>A frame that the window's edge cut off would look broken.</summary>
    private static Rect InSight(Rect place)
    {
        var edge = Device.SightWidth / 2 - Stroke;
        return new(place.Min with { X = MathF.Max(place.Min.X, -edge) }, place.Max with { X = MathF.Min(place.Max.X, edge) });
    }

    /// <summary>A small picture has its name below, and a place in the scene its signboard.</summary>
    private static Rect WithWords(Button button)
    {
        var bounds = button.Layout.CanvasBounds;
        var place = button.Face is { } face ? bounds.With(face.Layout.CanvasBounds) : bounds;
        foreach (var part in button.Owner.Children)
        {
            if (part.Active && part.Get<Label>() is { ShownText: not "" } words)
            {
                place = place.With(words.InkBounds.Inset(-RoundName));
            }
        }
        return place.With(WithWhatHangsOn<Label>(bounds, button.Owner));
    }

    /// <summary>What the frame would cut lies in it: the dots of pages, a thing's name above its price, or what that brings.</summary>
    private static Rect WithWhatHangsOn<TPart>(Rect bounds, SceneObject button)
        where TPart : Component
    {
        var place = bounds;
        foreach (var part in button.Parent?.Children ?? [])
        {
            if (part.Active && part != button && part.Get<Button>() is null && part.GetInChildren<TPart>() is not null
                && part.Layout().CanvasBounds is var edge && edge.Width < bounds.Width && edge.Height < bounds.Height
                && edge.Overlaps(bounds.Grown(Margin + Stroke)))
            {
                place = place.With(edge);
            }
        }
        return place;
    }
}
