/*
 * Keeps items in join order in slots, with places mapping each to its index. Removing leaves a
 * null that walkers skip, and CloseGaps squeezes the nulls out when no walk is under way.
 */
namespace Tumbleway.Engine;

/// <summary>
/// An ordered set that may change while it is walked: what leaves is skipped at once, what joins waits for the next walk.
/// </summary>
/// <param name="room">How many it holds before it has to grow.</param>
public sealed class Roster<T>(int room = 64) where T : class
{
    private readonly List<T?> slots = new(2 * room);
    private readonly Dictionary<T, int> places = new(room, ReferenceEqualityComparer.Instance);
    /// <summary>
    /// Walks in progress, nested ones included; while there are any, slots mustn't be shifted,
    /// since walkers hold indices.
    /// </summary>
    private int walkers;

    public int Count => places.Count;

    public bool Contains(T item) => places.ContainsKey(item);

    public void Add(T item)
    {
        CloseGaps();
        if (places.TryAdd(item, slots.Count))
        {
            slots.Add(item);
        }
    }

    public void Remove(T item)
    {
        if (places.Remove(item, out var place))
        {
            slots[place] = null;
        }
    }

    public void Clear()
    {
        places.Clear();
        // Blanks the slots instead of dropping them, as a walker may still index up to its end.
        System.Runtime.InteropServices.CollectionsMarshal.AsSpan(slots).Clear();
    }

    public Walker GetEnumerator()
    {
        CloseGaps();
        walkers++;
        return new Walker(this, slots.Count);
    }

    private void CloseGaps()
    {
        // Waits until more than half the slots are empty: 10 slots with 5 items stay, with 4 they
        // close.
        if (walkers > 0 || slots.Count <= places.Count * 2)
        {
            return;
        }
        var kept = 0;
        for (var i = 0; i < slots.Count; i++)
        {
            if (slots[i] is { } item)
            {
                slots[kept] = item;
                places[item] = kept++;
            }
        }
        slots.RemoveRange(kept, slots.Count - kept);
    }

    public struct Walker(Roster<T> roster, int end) : IDisposable
    {
        private int place = -1;

        public readonly T Current => roster.slots[place]!;

        public bool MoveNext()
        {
            while (++place < end)
            {
                if (roster.slots[place] is not null)
                {
                    return true;
                }
            }
            return false;
        }

        /// <summary>
        /// Must run once per walk, as foreach sees to; otherwise gaps stay open for good.
        /// </summary>
        public readonly void Dispose() => roster.walkers--;
    }
}
