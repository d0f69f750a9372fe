namespace Tumbleway.Engine;

/// <summary>
/// Keeps content for a screen, a country or a run. What is in no hold, and what nothing in the world uses, is freed; what two hold
/// stays until both let go. A hold that is itself forgotten lets go too.
/// </summary>
public sealed class ContentHold
{
    private static readonly Lock Queue = new();

    /// <summary>All holds read ahead one after the other, so as to leave the other processors to the game.</summary>
    private static Task lastReading = Task.CompletedTask;

    private readonly Dictionary<(Type Type, string Path), object?> held = [];
    private Task reading = Task.CompletedTask;

    /// <summary>Reads nothing ahead but everything at once, so that a simulation goes the same way each time.</summary>
    public static bool ReadsAtOnce { get; set; }

    /// <summary>Whether all that <see cref="Keep"/> asked for has been read.</summary>
    public bool IsReady => reading.IsCompleted;

    /// <summary>Holds an asset, which is read now if nobody has it yet. Null if there is none.</summary>
    public T? Load<T>(string path) where T : class, IAsset<T>
    {
        var asset = Content.Borrow<T>(path);
        lock (held)
        {
            held[(typeof(T), path)] = asset;
        }

        return asset;
    }

    /// <summary>
    /// Of this type, holds exactly these assets from now on. New ones are read ahead on another thread; one that is wanted sooner
    /// can be loaded at any time.
    /// </summary>
    public void Keep<T>(params IEnumerable<string> paths) where T : class, IAsset<T>
    {
        HashSet<string> wanted = [.. paths];
        string[] added;
        lock (held)
        {
            foreach (var key in held.Keys)
            {
                if (key.Type == typeof(T) && !wanted.Contains(key.Path))
                {
                    held.Remove(key);
                }
            }

            added = [.. wanted.Where(path => held.TryAdd((typeof(T), path), null))];
        }

        if (ReadsAtOnce)
        {
            Array.ForEach(added, ReadAhead<T>);
        }
        else if (added.Length > 0)
        {
            lock (Queue)
            {
                reading = lastReading = lastReading.ContinueWith(_ => Array.ForEach(added, ReadAhead<T>), TaskScheduler.Default);
            }
        }
    }

    /// <summary>Waits until all holds have what they keep.</summary>
    public static void FinishReading() => lastReading.Wait();

    public void LetGo()
    {
        lock (held)
        {
            held.Clear();
        }
    }

    private void ReadAhead<T>(string path) where T : class, IAsset<T>
    {
        var key = (typeof(T), path);
        if (IsWanted())
        {
            var asset = Content.Borrow<T>(path);
            lock (held)
            {
                if (IsWanted())
                {
                    held[key] = asset;
                }
            }
        }

        bool IsWanted()
        {
            lock (held)
            {
                return held.ContainsKey(key);
            }
        }
    }
}
