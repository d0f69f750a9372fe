namespace Tumbleway.Game;

/// <summary>The event bus: modules listen for a tag and hear every event that is raised with it.</summary>
public static class GameEventDispatcher
{
    private static readonly Dictionary<string, List<OnGameEvent>> events = [];
    private static readonly List<(string Tag, OnGameEvent Listener)> cacheRemove = [];
    private static bool isDispatching;

    /// <summary>A listener is held once. One that is added during a dispatch is called from the next one on.</summary>
    public static void addListener(string tag, OnGameEvent evt)
    {
        if (!events.TryGetValue(tag, out var listeners))
        {
            events[tag] = listeners = [];
        }

        // An object that is switched off and on again within one dispatch must go on listening.
        cacheRemove.Remove((tag, evt));
        if (!listeners.Contains(evt))
        {
            listeners.Add(evt);
        }
    }

    /// <summary>During a dispatch the listener stays until that dispatch ends.</summary>
    public static void removeListener(string tag, OnGameEvent evt)
    {
        if (!isDispatching)
        {
            events.GetValueOrDefault(tag)?.Remove(evt);
        }
        else if (!cacheRemove.Contains((tag, evt)))
        {
            cacheRemove.Add((tag, evt));
        }
    }

    public static void dispatcherEvent(object? sender, GameEvent? evt)
    {
        if (evt == null)
        {
            return;
        }

        isDispatching = true;
        if (events.TryGetValue(evt._TAG, out var listeners))
        {
            // A listener may raise an event of its own, whose end applies the removals and so shortens this list.
            var count = listeners.Count;
            for (var i = 0; i < count && i < listeners.Count; i++)
            {
                Call(listeners[i], sender, evt);
            }
        }

        isDispatching = false;
        foreach (var (tag, listener) in cacheRemove)
        {
            removeListener(tag, listener);
        }

        cacheRemove.Clear();
    }

    private static void Call(OnGameEvent listener, object? sender, GameEvent evt)
    {
        try
        {
            listener(sender, evt);
        }
        catch (Exception error)
        {
            Log.Error($"A listener of {evt._TAG} failed: {error}");
        }
    }
}
