using System.Runtime.InteropServices;

namespace Tumbleway.Engine;

/// <summary>
/// All live shapes with their boxes, side by side. A road shows some hundreds that come and go all the time, and for so few
/// a straight run through the boxes is cheaper than keeping a tree in order.
/// </summary>
internal static class ShapeSpace
{
    private static readonly List<Shape> Shapes = new(capacity: 1024);
    private static readonly List<Bounds> Boxes = new(capacity: 1024);
    private static readonly List<Shape> Stale = [];
    private static readonly List<Shape> Found = [];
    private static readonly List<Part> FoundParts = new(capacity: 256);

    static ShapeSpace() => World.WasReset += Stale.Clear;

    public static void Add(Shape shape)
    {
        shape.Place = Shapes.Count;
        Shapes.Add(shape);
        Boxes.Add(Bounds.Empty);
        MarkStale(shape);
    }

    public static void Remove(Shape shape)
    {
        var (place, last) = (shape.Place, Shapes.Count - 1);
        if (place < 0)
        {
            return;
        }
        (Shapes[place], Boxes[place]) = (Shapes[last], Boxes[last]);
        Shapes[place].Place = place;
        shape.Place = -1;
        Shapes.RemoveAt(last);
        Boxes.RemoveAt(last);
    }

    public static void MarkStale(Shape shape)
    {
        if (shape.Place >= 0 && !shape.IsStale)
        {
            shape.IsStale = true;
            Stale.Add(shape);
        }
    }

    public static void RefreshBoxes()
    {
        foreach (var shape in Stale)
        {
            shape.IsStale = false;
            if (shape.Place >= 0)
            {
                Boxes[shape.Place] = shape.Bounds;
            }
        }
        Stale.Clear();
    }

    /// <summary>The shapes whose boxes reach into the region; valid until the next question.</summary>
    public static ReadOnlySpan<Shape> Near(in Bounds region, LayerMask layers, bool triggersToo = true)
    {
        RefreshBoxes();
        Found.Clear();
        var boxes = CollectionsMarshal.AsSpan(Boxes);
        for (var i = 0; i < boxes.Length; i++)
        {
            if (boxes[i].Overlaps(region) && layers.Contains(Shapes[i].Owner.Layer) && (triggersToo || !Shapes[i].IsTrigger))
            {
                Found.Add(Shapes[i]);
            }
        }
        return CollectionsMarshal.AsSpan(Found);
    }

    /// <summary>The shape's parts that may reach into the region; valid until the next question for parts.</summary>
    public static ReadOnlySpan<Part> PartsOf(Shape shape, in Bounds region)
    {
        FoundParts.Clear();
        shape.Collect(region, FoundParts);
        return CollectionsMarshal.AsSpan(FoundParts);
    }
}
