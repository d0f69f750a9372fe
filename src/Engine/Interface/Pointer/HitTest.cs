namespace Tumbleway.Engine;

/// <summary>Finds what of the interface lies under a point of the canvas.</summary>
public static class HitTest
{
    private const float Rounding = 0.1f;

    /// <summary>
    /// The front object that takes or stops the pointer there. Beside the canvas that is only what a <see cref="WideLayer"/> holds, or what
    /// covers the canvas's whole width, such as a veil.
    /// </summary>
    public static SceneObject? At(Vector2 point)
    {
        var canvases = Canvas.Shown;
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            if (Search(canvases[i].Owner, Surroundings.Root, point) is { } hit)
            {
                return hit;
            }
        }
        return null;
    }

    /// <summary>The nearest enabled handler of a kind on an object or above it.</summary>
    public static T? HandlerOf<T>(SceneObject? item)
        where T : class, IPointerHandler
    {
        for (; item is { Exists: true }; item = item.Parent)
        {
            foreach (var component in item.Components)
            {
                if (component is { IsOn: true } and T handler)
                {
                    return handler;
                }
            }
        }
        return null;
    }

    private static SceneObject? Search(SceneObject item, Surroundings parent, Vector2 point)
    {
        var own = parent.Enter(item, withMotions: false);
        var (isInside, side) = (own.Clip.Contains(point), point with { X = Math.Clamp(point.X, Rounding - own.Side, own.Side - Rounding) });
        if (!own.Visible || !own.Interactable || !own.Clip.Contains(isInside ? point : side))
        {
            return null;
        }
        for (var i = item.Children.Count - 1; i >= 0; i--)
        {
            if (item.Children[i].Active && Search(item.Children[i], own, point) is { } hit)
            {
                return hit;
            }
        }
        var isCover = (!isInside || own.CardSide > 0) && own.CanvasBounds.Width >= 2 * own.Side - Rounding && item.Get<Card>() is null;
        return StopsPointer(item) && ((isInside && own.Contains(point)) || (isCover && own.Contains(side))) ? item : null;
    }

    private static bool StopsPointer(SceneObject item)
    {
        foreach (var component in item.Components)
        {
            if (component is { IsOn: true } and (IPointerHandler or Graphic { BlocksPointer: true }))
            {
                return true;
            }
        }
        return false;
    }
}
