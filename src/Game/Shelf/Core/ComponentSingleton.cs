/*
 * Keeps one static reference for each closed type T, filled by Created or by the first read of
 * Instance, whichever comes first. Both go through InitializeOnce, so Initialize runs once per
 * component. An override of Created or Destroyed must call the base.
 */
namespace Tumbleway.Game;

/// <summary>A component of which the world holds only one.</summary>
public abstract class ComponentSingleton<T> : Component where T : ComponentSingleton<T>
{
    private static T? instance;
    private static bool initializedAtLeastOnce;

    private bool needInitialization = true;

    /// <summary>Null when there is none, which is an error unless there has been one before.</summary>
    public static T? Instance
    {
        get
        {
            instance = instance.OrNull() ?? World.First<T>();
            if (instance == null && !initializedAtLeastOnce)
            {
                Log.Error($"Missing Singleton '{typeof(T).Name}'");
            }

            instance?.InitializeOnce();
            return instance;
        }
    }

    public static bool IsInitialized => instance is { Exists: true };

    public static bool IsAvailable => IsInitialized || World.First<T>() != null;

    /// <summary>
    /// Destroys the whole object, other components included. initializedAtLeastOnce stays set, so a
    /// later Instance that finds none returns null without an error.
    /// </summary>
    public static void Dispose()
    {
        instance.OrNull()?.Owner.Destroy();
        instance = null;
    }

    protected virtual void Initialize()
    {
    }

    protected virtual void Destroy()
    {
    }

    protected override void Created()
    {
        if (IsInitialized && instance != this)
        {
            // The second component stays in the world, but is neither recorded nor initialized
            // here.
            Log.Error($"Two instances of the same singleton '{Owner.Path}'");
            return;
        }

        instance = (T)this;
        InitializeOnce();
    }

    protected override void Destroyed() => Destroy();

    private void InitializeOnce()
    {
        if (needInitialization)
        {
            (needInitialization, initializedAtLeastOnce) = (false, true);
            Initialize();
        }
    }
}
