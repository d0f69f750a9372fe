namespace Tumbleway.Engine;

/// <summary>Finds what of the interface lies under a point of the canvas.</summary>
public static class HitTest
{
    /// <summary>
    /// The front object that takes or stops the pointer there. Beside the canvas only what covers its whole width does, such as a veil.
    /// </summary>
    public static SceneObject? At(Vector2 point)
    {
        var canvases = Canvas.Shown;
        var inside = point with { X = Math.Clamp(point.X, Canvas.Area.Min.X, Canvas.Area.Max.X) };
        var leastWidth = inside == point ? 0 : Canvas.Width;
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            if (Search(canvases[i].Owner, Surroundings.Root, inside, leastWidth) is { } hit)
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

    private static SceneObject? Search(SceneObject item, Surroundings parent, Vector2 point, float leastWidth)
    {
        var own = parent.Enter(item, withMotions: false);
        if (!own.Visible || !own.Interactable || !own.Clip.Contains(point))
        {
            return null;
        }
        for (var i = item.Children.Count - 1; i >= 0; i--)
        {
            if (item.Children[i].Active && Search(item.Children[i], own, point, leastWidth) is { } hit)
            {
                return hit;
            }
        }
        return StopsPointer(item) && own.Contains(point) && own.CanvasBounds.Width >= leastWidth ? item : null;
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
