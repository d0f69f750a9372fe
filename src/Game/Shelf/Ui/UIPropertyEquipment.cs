namespace Tumbleway.Game;

/// <summary>A mech's bonuses as rows of stars beside the panel's own labels.</summary>
public sealed class UIPropertyEquipment : UIProperty
{
    public List<UILevelStar> m_levelStart = [];
    public UILevelStar? m_levelStar;

    public override void Refresh() => BonusStars.Of(m_data, "Mech", m_level, m_levelCompare)?.ShowIn(m_levelStar, m_levelStart);
}
