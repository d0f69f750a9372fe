using System.Collections;

namespace Tumbleway.Engine;

/// <summary>A list that can only be read and, unlike an interface, is walked without allocating. One that shows no list is empty.</summary>
public readonly struct ListView<T>(List<T>? shown) : IReadOnlyList<T>
{
    private static readonly List<T> Nothing = [];

    private readonly List<T>? shown = shown;

    private List<T> Items => shown ?? Nothing;

    public int Count => Items.Count;

    public T this[int index] => Items[index];

    /// <summary>The place after an item that was at <paramref name="index"/>, and may have left the list since.</summary>
    public int IndexAfter(T item, int index) =>
        index < Items.Count && EqualityComparer<T>.Default.Equals(Items[index], item) ? index + 1
        : Items.IndexOf(item) is >= 0 and var moved && moved < index ? moved + 1
        : index;

    public List<T>.Enumerator GetEnumerator() => Items.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
