namespace Tumbleway.Game;

public enum SortDirect
{
    TopToBottm,
    BottomToTop,
    LeftToRight,
    RightToLeft,
}

/// <summary>
/// Keeps the children that it was created with in a row or column without gaps, starting where the first of them stood.
/// </summary>
public sealed class AutoSort : Component
{
    public int itemSize = 160;
    public SortDirect direct = SortDirect.BottomToTop;

    private List<SceneObject> sorts = [];
    private Vector3 anchorPos;

    private Vector3 Direction => direct switch
    {
        SortDirect.TopToBottm => -Vector3.UnitY,
        SortDirect.BottomToTop => Vector3.UnitY,
        SortDirect.LeftToRight => Vector3.UnitX,
        _ => -Vector3.UnitX,
    };

    public void Sort()
    {
        var place = anchorPos;
        foreach (var child in sorts.Where(child => child.Active))
        {
            child.LocalPosition = place;
            place += Direction * itemSize;
        }
    }

    protected override void Created()
    {
        sorts = [.. Owner.Children.OrderBy(child => Vector3.Dot(child.LocalPosition, Direction))];
        anchorPos = sorts.FirstOrDefault()?.LocalPosition ?? default;
    }

    protected override void Activated() => Sort();
}
