namespace Tumbleway.Game;

/// <summary>A skill's picture and the lines of its description.</summary>
public sealed class UIPropertySkill : UIProperty
{
    public List<Label> m_listText = [];
    public Image? m_imageSkill;

    public override void Refresh()
    {
        if (m_data is not SkillV2 { Iitem: var item })
        {
            return;
        }
        GameHelper.SetSpriteCustom(m_imageSkill, item.spriteName);
        for (var i = 0; i < m_listText.Count; i++)
        {
            m_listText[i].Text = GameHelper.splitByIndex(GameHelper.GetStrByCHS(item.description), i, ';');
        }
    }
}
