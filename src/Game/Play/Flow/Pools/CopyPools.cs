namespace Tumbleway.Game;

/// <summary>Spare copies of templates by name, first in, first out, and the list of those that are lent.</summary>
public sealed class CopyPools(SceneObject shelf)
{
    /// <summary>Fresh copies are made where nobody looks.</summary>
    public static readonly Vector3 Workshop = new(0, 1000, 0);

    private const int ClosedReturnsSpread = 60;

    private readonly Dictionary<string, Queue<SceneObject>> byName = [];
    private readonly HashSet<SceneObject> spare = [];
    private readonly HashSet<SceneObject> lent = [];
    private readonly HashSet<string> closed = [];
    private int closedReturns;

    public int LentCount => lent.Count;

    /// <summary>How many copies had to be made because their pool was empty.</summary>
    public int MadeOnDemand { get; private set; }

    /// <summary>How often a copy came back that was back already: a sign that two users took it for theirs.</summary>
    public int ReturnedTwice { get; private set; }

    public IEnumerable<string> Names => byName.Keys;

    public static SceneObject MakeCopy(Template template) => template.Copy(Workshop, Quaternion.Identity, name: template.Name);

    public bool IsLent(SceneObject copy) => lent.Contains(copy);

    public int SpareCount(string name) => byName.GetValueOrDefault(name)?.Count ?? 0;

    /// <summary>A spare copy, which is inactive, or else a fresh one. Neither has a parent.</summary>
    public SceneObject Take(Template template)
    {
        var copy = TakeSpare(template.Name);
        if (copy is null)
        {
            MadeOnDemand++;
            copy = MakeForPool(template);
        }
        lent.Add(copy);
        return copy;
    }

    public SceneObject? TakeSpare(string name)
    {
        while (byName.TryGetValue(name, out var pool) && pool.TryDequeue(out var copy))
        {
            if (spare.Remove(copy) && copy.Exists)
            {
                copy.SetParent(null, keepWorldPose: false);
                return copy;
            }
        }
        return null;
    }

    /// <summary>From now on, copies of that name are kept again.</summary>
    public void Open(string name) => closed.Remove(name);

    /// <summary>Copies of that name that are still lent are destroyed when they come back.</summary>
    public void Close(string name) => closed.Add(name);

    /// <summary>Returning a copy twice does no harm.</summary>
    public void Return(SceneObject copy)
    {
        lent.Remove(copy);
        ReturnedTwice += spare.Contains(copy) ? 1 : 0;
        if (!copy.Exists || !spare.Add(copy))
        {
            return;
        }
        copy.Active = false;
        if (closed.Contains(copy.TemplateName))
        {
            // A whole road may come back at once, which is too much to destroy in one step.
            spare.Remove(copy);
            copy.Destroy(delay: closedReturns++ % ClosedReturnsSpread * Clock.StepLength);
            return;
        }
        var (position, rotation) = (copy.Position, copy.Rotation);
        copy.SetParent(shelf, keepWorldPose: false);
        copy.SetPose(position, rotation);
        copy.Get<FirstLook>()?.Restore();
        if (!byName.TryGetValue(copy.TemplateName, out var pool))
        {
            byName[copy.TemplateName] = pool = [];
        }
        pool.Enqueue(copy);
    }

    /// <summary>It won't come back.</summary>
    public void Forget(SceneObject copy) => lent.Remove(copy);

    public void Stock(Template template, int count)
    {
        for (var i = 0; i < count; i++)
        {
            Return(MakeForPool(template));
        }
    }

    /// <summary>For who can't know whether the copy has been taken back already, as at the end of a run.</summary>
    public void ReturnIfLent(SceneObject? copy)
    {
        if (copy is not null && lent.Contains(copy))
        {
            Return(copy);
        }
    }

    public void ReturnAllLent()
    {
        foreach (var copy in lent.ToArray())
        {
            // One may have brought others along.
            ReturnIfLent(copy);
        }
    }

    private static SceneObject MakeForPool(Template template)
    {
        var copy = MakeCopy(template);
        FirstLook.Remember(copy);
        return copy;
    }
}
