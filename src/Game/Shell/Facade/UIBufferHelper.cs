namespace Tumbleway.Game;

/// <summary>The holder under which reusable objects are parked, by the template they came from or any other key.</summary>
public sealed class UIBufferHelper : Component
{
    public static UIBufferHelper instance { get; private set; } = null!;

    public static Dictionary<object, List<SceneObject>> s_dictPoor { get; } = [];

    public static List<SceneObject> getListPoor(object key)
    {
        if (!s_dictPoor.TryGetValue(key, out var idle))
        {
            s_dictPoor[key] = idle = [];
        }
        return idle;
    }

    /// <summary>The object that was parked last and still exists.</summary>
    public static SceneObject? Take(object key)
    {
        var idle = getListPoor(key);
        while (idle is [.., var last])
        {
            idle.RemoveAt(idle.Count - 1);
            if (last.Exists)
            {
                return last;
            }
        }
        return null;
    }

    /// <summary>Drops all that is parked for a key that nobody will ask for again.</summary>
    public static void Forget(object key)
    {
        getListPoor(key).ForEach(idle => idle.OrNull()?.Destroy());
        s_dictPoor.Remove(key);
    }

    /// <summary>Parks an object; one that is parked already stays parked once.</summary>
    public void DestroyObject(SceneObject? obj, object key)
    {
        if (obj is not { Exists: true } || getListPoor(key).Contains(obj))
        {
            return;
        }
        if (obj.IsActiveInWorld)
        {
            obj.SetParent(Owner);
        }
        obj.Active = false;
        getListPoor(key).Add(obj);
    }

    public void DestroyObject(SceneObject? obj, object key, float duration) =>
        this.CallAfter(duration, () => DestroyObject(obj, key));

    public void ShowChild(bool isShow)
    {
        foreach (var child in Owner.Children)
        {
            child.Active = isShow;
        }
    }

    protected override void Created() => instance = this;
}
