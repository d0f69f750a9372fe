namespace Tumbleway.Engine;

/// <summary>
/// Tells components when anything drawn at or below their object comes into the view of a camera, and when the last of it
/// leaves. Only components with one of the two hooks are watched, so all others cost nothing.
/// </summary>
internal static class Visibility
{
    private static readonly Dictionary<Type, bool> Listens = [];
    private static readonly Roster<Component> Watchers = new();
    private static readonly HashSet<Component> InView = [];

    public static void Join(Component component)
    {
        var type = component.GetType();
        if (!Listens.TryGetValue(type, out var listens))
        {
            Listens[type] = listens = Passes.Overrides(type, nameof(Component.BecameVisible))
                || Passes.Overrides(type, nameof(Component.BecameHidden));
        }

        if (listens)
        {
            Watchers.Add(component);
        }
    }

    public static void Leave(Component component)
    {
        Watchers.Remove(component);
        Report(component, isSeen: false);
    }

    public static void Step()
    {
        foreach (var watcher in Watchers)
        {
            Report(watcher, IsSeen(watcher.Owner));
        }
    }

    private static void Report(Component watcher, bool isSeen)
    {
        if (isSeen ? InView.Add(watcher) : InView.Remove(watcher))
        {
            watcher.Call(isSeen ? static told => told.BecameVisible() : static told => told.BecameHidden());
        }
    }

    private static bool IsSeen(SceneObject thing)
    {
        foreach (var component in thing.Components)
        {
            if (component is Renderer { IsVisible: true })
            {
                return true;
            }
        }

        foreach (var child in thing.Children)
        {
            if (child.Active && IsSeen(child))
            {
                return true;
            }
        }

        return false;
    }
}
