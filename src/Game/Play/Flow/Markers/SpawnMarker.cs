namespace Tumbleway.Game;

/// <summary>Stands for a fixed set of copies of one obstacle, which it borrows and returns one in each step.</summary>
public abstract class SpawnMarker : Component
{
    /// <summary>The obstacle's index in its table, from 0.</summary>
    public SpawnType type;

    [NotAuthored] public SceneObject?[] objects = [];

    protected abstract int Count { get; }

    public void CreateObject()
    {
        objects = new SceneObject?[Count];
        this.StartRoutine(Borrow(objects));
    }

    public void DestroySpawn()
    {
        this.StopRoutine(nameof(Borrow));
        this.StartRoutine(Return(objects));
        objects = [];
    }

    /// <summary>For authoring: shows copies that belong to no pool.</summary>
    public void CreateObjectInEdit()
    {
        var wanted = Owner.Children.Count == 0 ? Count : 0;
        for (var i = 0; i < wanted; i++)
        {
            Show(SpawnManager.instance?.GetSpawnObjectInEdit(type), i);
        }
    }

    /// <summary>For authoring: remembers how the children stand, and destroys them.</summary>
    public void GetObjectTransform()
    {
        if (Owner.Children.ToArray() is [_, ..] children)
        {
            Remember(children);
            Array.ForEach(children, child => child.DestroyNow());
        }
    }

    protected abstract void Arrange(SceneObject copy, int index);

    protected abstract void Remember(SceneObject[] copies);

    private static IEnumerator<Wait> Return(SceneObject?[] copies)
    {
        foreach (var copy in copies)
        {
            SpawnManager.instance?.PutbackSpawnObject(copy);
            yield return Wait.Step;
        }
    }

    private IEnumerator<Wait> Borrow(SceneObject?[] copies)
    {
        for (var i = 0; i < copies.Length; i++)
        {
            Show(copies[i] = SpawnManager.instance?.GetSpawnObject(type), i);
            yield return Wait.Step;
        }
    }

    private void Show(SceneObject? copy, int index)
    {
        if (copy is not null)
        {
            copy.SetParent(Owner);
            Arrange(copy, index);
            copy.Active = true;
        }
    }
}
