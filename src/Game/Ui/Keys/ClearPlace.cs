namespace Tumbleway.Game;

/// <summary>Where something about a button hides least of what one wants to see.</summary>
public static class ClearPlace
{
    /// <summary>What is narrower may be a small picture.</summary>
    private const float LeastForWords = 130;

    /// <summary>Words of other things, and other buttons, have some air round them.</summary>
    private const float Air = 12;

    /// <param name="size">Of what is to stand there.</param>
    /// <param name="middles">Where it could stand, the best place first. All are moved into sight.</param>
    public static Vector2 Choose(Button button, Vector2 size, params Vector2[] middles)
    {
        var free = Canvas.WideArea.Inset(new Vector4(size.X, size.Y, size.X, size.Y) / 2);
        var inSight = Array.ConvertAll(middles, middle => Vector2.Clamp(middle, free.Min, free.Max));
        var covered = Covered(button, size.X);
        return inSight.MinBy(middle => covered.Sum(thing => thing.SharedArea(Rect.Around(middle, size))));
    }

    /// <summary>
    /// What one wants to see: the button, and words, signboards and small pictures beside it, also those of the news. On another button a
    /// sign would seem to press that.
    /// </summary>
    private static List<Rect> Covered(Button button, float reach)
    {
        var bounds = button.Layout.CanvasBounds;
        var near = bounds.Grown(reach);
        List<Rect> seen = [bounds];
        List<Graphic> graphics = [];
        UIManager.instance.GetTopPanel()?.GetAllInChildren(into: graphics);
        UIManager.instance.Tips.Owner.GetAllInChildren(into: graphics);
        foreach (var graphic in graphics)
        {
            if (graphic.Owner != button.Owner && graphic.Owner.GetInParents<PointingHand>() is null
                && graphic.Layout.CanvasBounds is var place && place.Overlaps(near))
            {
                if (graphic is Label { ShownText: not "" } label)
                {
                    seen.Add(label.InkBounds.Grown(graphic.Owner.IsWithin(button.Owner) ? 0 : Air));
                }
                else if (graphic is Image && (place.Width < LeastForWords || graphic.Owner.Get<Signboard>() is not null))
                {
                    seen.Add(place);
                }
            }
        }
        foreach (var other in UIManager.instance.GetTopPanel()?.GetAllInChildren<Button>() ?? [])
        {
            if (other != button && other.Toll != Toll.Touch
                && other.Layout.CanvasBounds.Grown(Air) is var place && place.Overlaps(near) && !place.Contains(bounds.Centre))
            {
                seen.Add(place);
            }
        }
        return seen;
    }
}
