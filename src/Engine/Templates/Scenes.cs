namespace Tumbleway.Engine;

/// <summary>Replaces the world's objects by those of a file in content/Scene; objects marked to survive stay.</summary>
public static class Scenes
{
    private static SceneLoad? pending;

    public static event Action<string>? Loaded;

    public static string Current { get; private set; } = "";

    public static bool Exists(string name) => Template.Load(PathOf(name)) is not null;

    /// <summary>
    /// Loads at once. Components call <see cref="LoadLater"/>, so as not to be destroyed in the middle of a hook.
    /// </summary>
    public static bool Load(string name)
    {
        if (Template.Load(PathOf(name)) is not { } scene)
        {
            Log.Error($"There is no usable scene '{name}'.");
            return false;
        }

        foreach (var root in World.Roots.Where(root => !root.SurvivesSceneLoads).ToArray())
        {
            root.DestroyNow();
        }
        Current = name;
        Enter(scene);
        Loaded?.Invoke(name);
        return true;
    }

    /// <summary>
    /// Loads before the next step, or the first one after the load is no longer held. Replaces a load that still waits.
    /// </summary>
    public static SceneLoad LoadLater(string name)
    {
        pending?.Finish(succeeded: false);
        return pending = new SceneLoad(name);
    }

    /// <summary>
    /// Adds a scene's objects to the world. All can be found before the first is created; creation goes from top to bottom.
    /// </summary>
    public static void Enter(Template scene)
    {
        var roots = Copies.Detached(scene.Root).Children.ToArray();
        foreach (var root in roots)
        {
            root.SetParent(null, keepWorldPose: false);
            root.Arrive(null);
        }
        foreach (var root in roots)
        {
            root.RefreshComponents();
        }
    }

    internal static void AdvanceLoading()
    {
        if (pending is { IsHeld: false } load)
        {
            pending = null;
            load.Finish(Load(load.Name));
        }
    }

    internal static void Forget() => (pending, Current, Loaded) = (null, "", null);

    private static string PathOf(string name) => "Scene/" + name;
}
