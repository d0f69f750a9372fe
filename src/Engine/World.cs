namespace Tumbleway.Engine;

/// <summary>All objects that exist, and the step that advances them.</summary>
public static class World
{
    /// <summary>
    /// Raised by <see cref="Reset"/> after all objects are gone; services with state of their own forget it here.
    /// </summary>
    public static event Action? WasReset;

    public static ListView<SceneObject> Roots => new(RootList);
    public static bool HasFocus { get; private set; } = true;
    public static bool IsQuitting { get; private set; }

    internal static List<SceneObject> RootList { get; } = [];

    /// <summary>Advances everything by one sixtieth of a second.</summary>
    public static void Step()
    {
        Clock.Advance();
        Scenes.AdvanceLoading();
        Passes.StartNewcomers();
        Input.BeginStep();
        Log.Guard(PointerRouter.Step, "the pointer");
        Contacts.Step();

        Passes.StartNewcomers();
        Passes.RunFrame();
        Scheduler.Resume();
        Tweens.Step();

        Passes.StartNewcomers();
        Passes.RunLate();
        Animated.StepAll();

        Visibility.Step();
        Destruction.Run();
    }

    /// <summary>An active object by name, or by a path whose first name may stand at any depth.</summary>
    public static SceneObject? Find(string path)
    {
        foreach (var root in RootList)
        {
            if (Follow(root, path) is { } found)
            {
                return found;
            }
        }
        foreach (var root in RootList)
        {
            if (FindBelow(root, path) is { } found)
            {
                return found;
            }
        }
        return null;
    }

    public static T? First<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in RootList)
        {
            if ((includeInactive || root.Active) && root.GetInChildren<T>(includeInactive) is { } found)
            {
                return found;
            }
        }
        return null;
    }

    public static List<T> All<T>(bool includeInactive = false) where T : class =>
        [.. RootList.Where(root => includeInactive || root.Active).SelectMany(root => root.GetAllInChildren<T>(includeInactive))];

    /// <summary>Tells all live components that the window lost or regained the player's attention.</summary>
    public static void SetFocus(bool hasFocus)
    {
        if (hasFocus == HasFocus)
        {
            return;
        }
        HasFocus = hasFocus;
        foreach (var component in All<Component>().Where(component => component.IsLive))
        {
            component.Call(hasFocus ? static live => live.Resumed() : static live => live.Paused());
        }
    }

    /// <summary>Asks the program to end after this step.</summary>
    public static void Quit() => IsQuitting = true;

    /// <summary>Destroys all objects and puts the services back as they were at the start.</summary>
    public static void Reset()
    {
        while (RootList.Count > 0)
        {
            RootList[^1].DestroyNow();
        }
        (HasFocus, IsQuitting) = (true, false);
        Destruction.Clear();
        Scenes.Forget();
        Clock.Reset();
        Input.Reset();
        PointerRouter.Reset();
        WasReset?.Invoke();
    }

    private static SceneObject? FindBelow(SceneObject parent, string path)
    {
        // Most objects wait in pools: nothing below an inactive one is active.
        if (!parent.Active)
        {
            return null;
        }
        foreach (var child in parent.Children)
        {
            if ((Follow(child, path) ?? FindBelow(child, path)) is { } found)
            {
                return found;
            }
        }
        return null;
    }

    private static SceneObject? Follow(SceneObject start, ReadOnlySpan<char> path)
    {
        if (!path.StartsWith(start.Name))
        {
            return null;
        }
        var found = path[start.Name.Length..] switch
        {
            [] => start,
            ['/', .. var rest] => start.Child(rest),
            _ => null,
        };
        return found is { IsActiveInWorld: true } ? found : null;
    }
}
