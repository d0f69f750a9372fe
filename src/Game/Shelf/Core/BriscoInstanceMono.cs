namespace Tumbleway.Game;

/// <summary>The base of a component of which there is one, found or made at its first use.</summary>
public abstract class BriscoInstanceMono<T> : Component where T : BriscoInstanceMono<T>, new()
{
    private static T? mInstance;

    public static bool HasInstance => mInstance is { Exists: true };

    public static T Instance => mInstance.OrNull() ?? (World.First<T>() ?? new SceneObject(typeof(T).Name).Add<T>()).Record();

    /// <summary>May run more than once.</summary>
    protected virtual void OnInstance() { }

    protected override void Created()
    {
        if (!HasInstance)
        {
            Record();
        }
    }

    private T Record()
    {
        mInstance = (T)this;
        OnInstance();
        return mInstance;
    }
}
