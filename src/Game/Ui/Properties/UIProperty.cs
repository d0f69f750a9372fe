namespace Tumbleway.Game;

/// <summary>A block of a panel that shows a collectable's bonuses at one level, or at another to compare with.</summary>
public class UIProperty : Component
{
    public const int NoComparison = -1;

    protected IItemData? m_data { get; private set; }
    protected int m_level { get; private set; }
    protected int m_levelCompare { get; private set; } = NoComparison;

    public void init(IItemData? data, int level, int levelCompare = NoComparison)
    {
        (m_data, m_level, m_levelCompare) = (data, level, levelCompare);
        Refresh();
    }

    public virtual void Refresh() { }
}
