/*
 * Keeps reusable items in a list with an index that parts the lent from the free, so lending moves
 * it forward and returning moves it back to zero.
 */
namespace Tumbleway.Game;

public interface ILendingPool
{
    void ReturnAllAllocatedObjects();

    void Clear();
}

/// <summary>Hands out its items one by one, grows when all are out, and takes them all back at once.</summary>
public class LendingPool<T>(int size, Func<T> create, Action<T>? wipe = null) : ILendingPool
{
    private readonly List<T> allocated = [.. Enumerable.Range(0, size).Select(_ => create())];
    /// <summary>
    /// Items before this index are out; those from it on are free.
    /// </summary>
    private int allocatedIndex;

    public int AllocatedCount => allocated.Count;

    public T GetNew()
    {
        if (allocatedIndex == allocated.Count)
        {
            allocated.Add(create());
        }

        return allocated[allocatedIndex++];
    }

    public void ReturnAllAllocatedObjects()
    {
        while (allocatedIndex > 0)
        {
            allocatedIndex--;
            // Only lent items need wiping.
            wipe?.Invoke(allocated[allocatedIndex]);
        }
    }

    public void Clear()
    {
        // Items still out stay with their holders, unwiped.
        allocated.Clear();
        allocatedIndex = 0;
    }
}

public sealed class DataObjectPool(int size) : LendingPool<DataObject>(size, () => new(), item => item.Clear());

/// <summary>
/// Has no wipe, so arrays come back with their old contents.
/// </summary>
public sealed class GenericDataSerializerArrayPool<T>(int size, int length) : LendingPool<T[]>(size, () => new T[length]);
