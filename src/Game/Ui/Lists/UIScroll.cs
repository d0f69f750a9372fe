namespace Tumbleway.Game;

/// <summary>A grid list of any length in a few cells: those that scroll out are filled anew and come in at the other end.</summary>
public sealed class UIScroll : Component
{
    private const int SpareLines = 2;

    public Direction direction;
    public float PaddingLeft;
    public float PaddingRight;
    public Vector2 cellSize = new(100);
    public Vector2 spacing;

    /// <summary>Called after each cell that scrolling has moved.</summary>
    public Action? callBack;

    private readonly Dictionary<int, UIScrollItem> itemIndexDict = [];
    private readonly Stack<UIScrollItem> freeCells = [];
    private Action<UIScrollItem, int>? updateAction;
    private int columnCount = 1;
    private int rowCount = 1;
    private int createCount;
    private int listCount;
    private int startIndex;

    public enum Direction
    {
        Horizontal,
        Vertical,
    }

    public ScrollView ScrolRect => field ??= Owner.Require<ScrollView>();
    public LayoutRect Content => ScrolRect.Content!;
    public IReadOnlyDictionary<int, UIScrollItem> ItemIndexDict => itemIndexDict;

    private bool IsVertical => direction == Direction.Vertical;
    private int Axis => IsVertical ? 1 : 0;
    private int CellsPerLine => IsVertical ? columnCount : rowCount;
    private Vector2 Pitch => cellSize + spacing;

    /// <summary>How many cells fit the window along each axis, with their fractions.</summary>
    private Vector2 CellsInView => LayoutRect.BoxOf(Content.Owner.Parent).Size / Pitch;

    public Vector2 GetCellSize() => cellSize;

    public Vector2 GetSpacing() => spacing;

    public float GeCanSeeCountX() => CellsInView.X;

    public float GeCanSeeCountY() => CellsInView.Y;

    public int GetListCount() => listCount;

    public int GetShowCount() => Math.Min(listCount, createCount);

    public List<UIScrollItem> ActiveItems() => Content.Owner.GetAllInChildren<UIScrollItem>();

    /// <summary>Builds the list anew; <paramref name="updateCB"/> fills a cell for an index.</summary>
    public void Init(int count, Action<UIScrollItem, int>? updateCB)
    {
        InitData();
        InitList(count, updateCB);
    }

    /// <summary>Destroys the rows and measures the window.</summary>
    public void InitData()
    {
        (ScrolRect.Horizontal, ScrolRect.Vertical) = (!IsVertical, IsVertical);
        foreach (var cell in Content.Owner.GetAllInChildren<UIScrollItem>(includeInactive: true))
        {
            cell.GetItem()?.DestroyNow();
            cell.SetItem(null);
        }

        Content.Anchor = Anchor.TopLeft;
        Content.Pivot = Anchor.TopLeft.Share();
        (columnCount, rowCount) = (Math.Max(1, (int)CellsInView.X), Math.Max(1, (int)CellsInView.Y));
        createCount = CellsPerLine * ((IsVertical ? rowCount : columnCount) + SpareLines);
    }

    /// <summary>Lays the present cells out for a new count.</summary>
    public void InitList(int count, Action<UIScrollItem, int>? updateCB)
    {
        (listCount, updateAction, startIndex) = (count, updateCB, 0);
        var lines = (count + CellsPerLine - 1) / CellsPerLine;
        var grid = IsVertical ? new Vector2(columnCount, lines) : new Vector2(lines, rowCount);
        Content.Size = Vector2.Max(Vector2.Zero, grid * Pitch - spacing) + new Vector2(PaddingLeft + PaddingRight, 0);
        Content.At = ScrolRect.Velocity = Vector2.Zero;

        itemIndexDict.Clear();
        for (var index = 0; index < Math.Max(GetShowCount(), Content.Owner.Children.Count); index++)
        {
            var cell = GetItem(index);
            cell.Owner.Active = index < GetShowCount();
            if (cell.Owner.Active)
            {
                SetItem(cell, index);
            }
        }
    }

    /// <summary>The cell of a place in the pool, made when it is missing.</summary>
    public UIScrollItem GetItem(int index)
    {
        var cells = Content.Owner.Children;
        var cell = (index < cells.Count ? cells[index] : new SceneObject("Cell", Content.Owner)).GetOrAdd<UIScrollItem>();
        cell.Init(cellSize.X, cellSize.Y);
        return cell;
    }

    public void SetItem(UIScrollItem cell, int index)
    {
        itemIndexDict[index] = cell;
        cell.Layout.At = GetPos(index) + new Vector2(PaddingLeft, 0);
        cell.Owner.Name = index.ToString();
        updateAction?.Invoke(cell, index);
    }

    /// <summary>An entry's offset from the content's top left corner.</summary>
    public Vector2 GetPos(int index) => IsVertical ? GetPosV(index) : GetPosH(index);

    public Vector2 GetPosV(int index) => Pitch * new Vector2(index % columnCount, -(index / columnCount));

    public Vector2 GetPosH(int index) => Pitch * new Vector2(index / rowCount, -(index % rowCount));

    /// <summary>The first entry that needs a cell when this much of the list has left the window.</summary>
    public int GetStartIndex(float scrolled)
    {
        var line = Math.Max(0, (int)MathF.Ceiling(scrolled / Pitch[Axis]) - 1);
        return Math.Min(line * CellsPerLine, listCount - GetShowCount());
    }

    public float GetNormalizedPosition() => ScrolRect.NormalizedPosition[Axis];

    public void GotoNormalizedPosition(float pos)
    {
        ScrolRect.NormalizedPosition = new Vector2(pos);
        OnValueChange();
    }

    public void SetScrollPos(Vector2 pos)
    {
        Content.At = pos;
        OnValueChange();
    }

    /// <summary>Gives the cells that left the window to the entries that came into it.</summary>
    public void OnValueChange()
    {
        var (oldStart, count) = (startIndex, GetShowCount());
        startIndex = GetStartIndex(ScrolRect.Offset[Axis]);
        for (var index = oldStart; index < oldStart + count; index++)
        {
            if ((index < startIndex || index >= startIndex + count) && itemIndexDict.Remove(index, out var cell))
            {
                freeCells.Push(cell);
            }
        }
        for (var index = startIndex; freeCells.Count > 0; index++)
        {
            if (!itemIndexDict.ContainsKey(index))
            {
                SetItem(freeCells.Pop(), index);
                callBack?.Invoke();
            }
        }
    }

    protected override void Created() => ScrolRect.Scrolled.Add(OnValueChange);
}
