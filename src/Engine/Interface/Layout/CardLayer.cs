namespace Tumbleway.Engine;

/// <summary>
/// On a panel that is a <see cref="Card"/> or shows a prize. A wide window leaves it room at both sides, but a narrow canvas has it small. So the
/// panel's own canvas is only as high there as it must be for nothing on it to meet what it doesn't meet in a narrow window, and is shown the
/// larger for it. What is <see cref="Beside"/> the card needs no height at all.
/// </summary>
public sealed class CardLayer : WideLayer
{
    internal const float MostGrown = 1.5f;

    /// <summary>Where there is more between two things, or to the edge, so much of it is kept.</summary>
    private const float LeastGap = 24;

    /// <summary>
    /// A small card moves up so far to the middle: its answers stay near where a hand has found them on others, and its veil reaches so much
    /// farther down.
    /// </summary>
    private const float MostLifted = 90;

    /// <summary>So far a round button hangs over the side of a card.</summary>
    private const float CornerButton = 28;

    private static readonly Part Ceiling = new(1, Rect.Around(Vector2.Zero, new(float.PositiveInfinity, 0)));
    private static readonly Part Floor = Ceiling with { Anchor = 0 };

    private readonly List<Part> parts = [];
    private readonly List<Beside> aside = [];
    private Fold? fold;
    private bool isVeiled;
    private bool isFitted;

    /// <summary>How much larger than in a narrow window the panel is.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>How far the card reaches from the middle to both sides.</summary>
    private float Side { get; set; } = Canvas.Width / 2;

    /// <summary>How far from the middle a panel reaches to both sides.</summary>
    public static float SideOf(SceneObject? panel) => panel?.Get<CardLayer>()?.Side ?? Canvas.Width / 2;

    public override void Fit()
    {
        if (Device.SightWidth > Canvas.Width)
        {
            Grow();
        }
        else if (isFitted)
        {
            Owner.GetAllInChildren<Beside>(includeInactive: true).ForEach(static item => item.Return());
            fold?.Lay(null);
            (Layout.WidthDelta, Layout.HeightDelta, Scale, Side, isFitted) = (null, null, 1, Canvas.Width / 2, false);
            (Owner.LocalScale, Owner.LocalPosition) = (Vector3.One, Owner.LocalPosition with { Y = 0 });
        }
    }

    protected override void Activated()
    {
        fold = Owner.GetInChildren<Fold>(includeInactive: true);
        isVeiled = Owner.GetInChildren<Veil>() is not null;
        base.Activated();
    }

    protected internal override void LateStep() => Fit();

    private static Rect Placed(LayoutRect layout, Rect box)
    {
        var (place, scale) = (layout.Owner.LocalPosition.AsVector2(), layout.Owner.LocalScale.AsVector2());
        return new(place + box.Min * scale, place + box.Max * scale);
    }

    /// <summary>The box with what hangs over its edges, such as a name below a button.</summary>
    private static Rect WithOverhang(LayoutRect layout)
    {
        var box = layout.Rect;
        foreach (var child in layout.Owner.Children)
        {
            box = BoxOf(child) is { } overhang && !HangsBelow(layout, overhang) ? box.With(overhang) : box;
        }
        return box;
    }

    private static Rect? BoxOf(SceneObject child) => child.Active && child.Get<LayoutRect>() is { } layout ? Placed(layout, layout.Rect) : null;

    /// <summary>Without touching the card, as an offer does: this needs only its own width there.</summary>
    private static bool HangsBelow(LayoutRect card, Rect child) => child.Max.Y < card.Rect.Min.Y;

    private void Grow()
    {
        parts.Clear();
        aside.Clear();
        fold?.Lay(HasSides ? fold.LeastSize : null);
        Collect(Owner, Vector2.Zero);
        var reach = HasSides && fold is not null ? fold.Layout.Rect.Width / 2 + CornerButton + LeastGap : Canvas.Width / 2;
        var most = MathF.Min(MostGrown, Device.SightWidth / 2 / reach);
        var ceiling = fold is null ? 0 : DepthOfCorners(); // an opened card reaches below them
        var height = Math.Clamp(LeastHeight(ceiling), Canvas.Height / most, Canvas.Height);
        var taken = TakenOf(height);

        // What is free at both ends is cut off as far as that lets all grow.
        var (below, above) = (MathF.Max(0, taken.Min.Y - LeastGap), MathF.Max(0, height - ceiling - taken.Max.Y - LeastGap));
        var cut = MathF.Min(1, (height - Canvas.Height / most) / MathF.Max(1, below + above));
        var shift = (above - below) * cut / 2 + (isVeiled ? Math.Clamp((above - below) * (1 - cut) / 2, 0, MostLifted) : 0);
        Scale = Canvas.Height / (height - (above + below) * cut);
        (Side, isFitted) = (reach * Scale, true);
        Layout.Size = Canvas.Size with { Y = height };
        Owner.LocalScale = new(Scale);
        Owner.LocalPosition = Owner.LocalPosition with { Y = shift * Scale };
        if (aside.Count > 0)
        {
            var middle = new Vector2(0, height / 2);
            PutAside(new(taken.Min - middle, taken.Max - middle), Rect.Around(new(0, -shift), Canvas.WideArea.Size / Scale).Grown(-LeastGap));
        }
    }

    /// <summary>Finds all that needs its height, and what stands aside.</summary>
    /// <param name="group">Where the group of these children stands. One that is still coming in counts as if it had arrived.</param>
    private void Collect(SceneObject parent, Vector2 group)
    {
        foreach (var item in parent.Children)
        {
            var layout = item.Get<LayoutRect>();
            if (layout?.HeightDelta is not null && !item.Active || item.Get<Panorama>() is not null)
            {
                continue; // what a group will show later has its place from the start, scenery needs none
            }
            if (item.Get<Beside>() is { IsOn: true } beside)
            {
                if (HasSides && (fold is null || beside.IsInCorner))
                {
                    aside.Add(beside);
                    continue;
                }
                beside.Return();
            }
            if (layout?.HeightDelta is null)
            {
                Collect(item, item.Get<TweenPlayer>() is null ? group + item.LocalPosition.AsVector2() : group);
            }
            else if (layout.Height < Canvas.Height && item.Get<Confetti>() is null)
            {
                Add(layout, group);
            }
        }
    }

    private void Add(LayoutRect layout, Vector2 group)
    {
        var hook = new Vector2(0, Layout.Rect.At(layout.AnchorMin).Y) - group;
        AddBox(WithOverhang(layout));
        foreach (var child in layout.Owner.Children)
        {
            if (BoxOf(child) is { } box && HangsBelow(layout, box))
            {
                AddBox(box);
            }
        }

        void AddBox(Rect box) => parts.Add(new(layout.AnchorMin.Y, Placed(layout, box).Moved(-hook)));
    }

    /// <summary>How far what hangs in the window's corners reaches down.</summary>
    private float DepthOfCorners()
    {
        var depth = 0f;
        foreach (var item in aside)
        {
            depth = MathF.Max(depth, LeastGap + item.Layout.Rect.Max.Y - WithOverhang(item.Layout).Min.Y);
        }
        return depth;
    }

    private float LeastHeight(float ceilingDepth)
    {
        var least = 1f;
        var ceiling = Ceiling with { Box = Ceiling.Box.Moved(new(0, -ceilingDepth)) };
        foreach (var part in parts)
        {
            least = MathF.Max(least, MathF.Max(ceiling.HeightAbove(part), part.HeightAbove(Floor)));
            foreach (var lower in parts)
            {
                least = MathF.Max(least, part.HeightAbove(lower));
            }
        }
        return least;
    }

    /// <summary>What lies round all parts on a canvas of some height, counted from the middle of its lower edge.</summary>
    private Rect TakenOf(float height)
    {
        var taken = Rect.Around(new(0, height / 2), Vector2.Zero);
        foreach (var part in parts)
        {
            var hook = new Vector2(0, part.Anchor * height);
            taken = taken.With(new(part.Box.Min + hook, part.Box.Max + hook));
        }
        return taken;
    }

    private void PutAside(Rect card, Rect window)
    {
        var foot = card.Min.Y;
        foreach (var item in aside)
        {
            var size = item.Layout.Size;
            switch (item.Place)
            {
                case Anchor.TopLeft:
                    item.Stand(new(window.Min.X + size.X / 2, window.Max.Y - size.Y / 2));
                    break;
                case Anchor.TopRight:
                    // Above an opened card there is room for all of it. Beside any other, it leaves the cross free.
                    var scale = fold is null ? MathF.Min(1, (window.Max.X - card.Max.X - LeastGap) / size.X) : 1;
                    item.Stand(window.Max - size / 2 * scale, scale);
                    break;
                case Anchor.BottomRight:
                    var box = WithOverhang(item.Layout);
                    item.Stand(new Vector2(card.Max.X + LeastGap, foot) - box.Min + item.Layout.Rect.Centre);
                    foot += box.Height + LeastGap;
                    break;
                default:
                    item.Fill(new(window.Min, new(card.Min.X, window.Max.Y)));
                    break;
            }
        }
    }

    /// <summary>Something that needs its height: the share of the canvas's height that it hangs from, and its box, counted from there.</summary>
    private readonly record struct Part(float Anchor, Rect Box)
    {
        /// <summary>Of the least canvas on which it stays above another; 0 if it never is, or never leaves it.</summary>
        public float HeightAbove(Part other)
        {
            if (Anchor <= other.Anchor || Box.Min.X >= other.Box.Max.X || other.Box.Min.X >= Box.Max.X)
            {
                return 0;
            }
            var overlap = other.Box.Max.Y - Box.Min.Y;
            var gap = (Anchor - other.Anchor) * Canvas.Height - overlap;
            return gap < 0 ? Canvas.Height : (overlap + MathF.Min(gap, LeastGap)) / (Anchor - other.Anchor);
        }
    }
}
