using System.Collections;

namespace Tumbleway.Engine;

/// <summary>A list that can only be read and, unlike an interface, is walked without allocating.</summary>
public readonly struct ListView<T>(List<T> items) : IReadOnlyList<T>
{
    public int Count => items.Count;

    public T this[int index] => items[index];

    /// <summary>The place after an item that was at <paramref name="index"/>, and may have left the list since.</summary>
    public int IndexAfter(T item, int index) =>
        index < items.Count && EqualityComparer<T>.Default.Equals(items[index], item) ? index + 1
        : items.IndexOf(item) is >= 0 and var moved && moved < index ? moved + 1
        : index;

    public List<T>.Enumerator GetEnumerator() => items.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
