namespace Tumbleway.Engine;

/// <summary>Lines up the active children in a row or a column, or in a grid when <see cref="PerLine"/> is set.</summary>
public sealed class LineUp : Element
{
    private readonly List<LayoutRect> items = [];
    private float? lineGap;

    /// <summary>Top to bottom instead of left to right.</summary>
    public bool Vertical { get; set; }

    public float Gap { get; set; } = 8;

    /// <summary>Between the lines of a grid; as <see cref="Gap"/> if it isn't set.</summary>
    [Authored]
    public float LineGap
    {
        get => lineGap ?? Gap;
        set => lineGap = value;
    }

    /// <summary>Where the whole arrangement lies in the box.</summary>
    public Anchor Align { get; set; } = Anchor.Centre;

    /// <summary>A new line begins after this many children; 0 keeps all in one.</summary>
    public int PerLine { get; set; }

    /// <summary>What doesn't fit into one line is shared out evenly among as few as will do.</summary>
    public bool Wraps { get; set; }

    /// <summary>The box takes the size of the arrangement in the direction it grows, as the content of a list must.</summary>
    public bool FitsContent { get; set; }

    /// <summary>Runs by itself every step; call it to read the new places at once.</summary>
    public void Arrange()
    {
        CollectItems();
        if (Wraps)
        {
            var most = items is [var item, ..] ? Math.Max(1, (int)((Layout.Width + Gap) / (item.Width + Gap))) : 1;
            var lines = Math.Max(1, (items.Count + most - 1) / most);
            PerLine = Math.Max(1, (items.Count + lines - 1) / lines);
        }
        var perLine = PerLine > 0 ? PerLine : items.Count;
        var depth = -LineGap;
        for (var first = 0; first < items.Count; first += perLine)
        {
            depth += LineSize(first, perLine).Y + LineGap;
        }
        if (FitsContent)
        {
            Resize(PerLine > 0 ? depth : LineSize(0, perLine).X);
        }

        var box = Layout.Rect;
        var room = Turned(box.Size);
        var align = Turned(new Vector2(Align.Share().X, 1 - Align.Share().Y));
        var across = (room.Y - depth) * align.Y;
        for (var first = 0; first < items.Count; first += perLine)
        {
            var line = LineSize(first, perLine);
            var along = (room.X - line.X) * align.X;
            for (var i = first; i < Math.Min(first + perLine, items.Count); i++)
            {
                var size = Turned(items[i].Size);
                Put(items[i], box, Turned(new Vector2(along, across + (line.Y - size.Y) * align.Y)));
                along += size.X + Gap;
            }
            across += line.Y + LineGap;
        }
    }

    protected override void Activated() => Arrange();

    protected internal override void LateStep() => Arrange();

    private static void Put(LayoutRect item, Rect box, Vector2 fromTopLeft)
    {
        var own = item.Rect;
        item.Owner.LocalPosition = item.Owner.LocalPosition with
        {
            X = box.Min.X + fromTopLeft.X - own.Min.X,
            Y = box.Max.Y - fromTopLeft.Y - own.Max.Y,
        };
    }

    /// <summary>Swaps between (x, y) and (along the line, across it).</summary>
    private Vector2 Turned(Vector2 size) => Vertical ? new Vector2(size.Y, size.X) : size;

    private void CollectItems()
    {
        items.Clear();
        foreach (var child in Owner.Children)
        {
            if (child.Active && child.Get<LayoutRect>() is { } item)
            {
                items.Add(item);
            }
        }
    }

    private Vector2 LineSize(int first, int count)
    {
        var line = new Vector2(-Gap, 0);
        for (var i = first; i < Math.Min(first + count, items.Count); i++)
        {
            var size = Turned(items[i].Size);
            line = new Vector2(line.X + size.X + Gap, MathF.Max(line.Y, size.Y));
        }
        return line;
    }

    private void Resize(float length)
    {
        var growsDown = Vertical == (PerLine == 0);
        if (growsDown)
        {
            Layout.Height = MathF.Max(0, length);
        }
        else
        {
            Layout.Width = MathF.Max(0, length);
        }
    }
}
