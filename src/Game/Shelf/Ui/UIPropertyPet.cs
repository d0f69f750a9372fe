namespace Tumbleway.Game;

/// <summary>A pet's bonuses as labelled rows of stars.</summary>
public sealed class UIPropertyPet : UIProperty
{
    public List<Label> m_listText = [];
    public List<UILevelStar> m_listLevelStar = [];
    public UILevelStar? m_star;

    public override void Refresh()
    {
        if (BonusStars.Of(m_data, "pet", m_level, m_levelCompare) is not { } bonuses)
        {
            return;
        }
        bonuses.ShowIn(m_star, m_listLevelStar);
        foreach (var (label, row) in m_listText.Zip(bonuses.Rows))
        {
            label.Text = GameHelper.GetValueByChs(row.Label) + "：";
        }
    }
}
