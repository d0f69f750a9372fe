namespace Tumbleway.Game;

/// <summary>Keeps a label, and perhaps an icon, showing what the player holds of an item.</summary>
public sealed class ItemListener : Component
{
    public Label? m_labelNumber;
    [Names<Item>] public ItemIDCustom m_itmeID;
    public Image? m_Icon;

    private int shownCount;

    public void init(ItemIDCustom id, Label label)
    {
        (m_itmeID, m_labelNumber) = (id, label);
        Refresh();
    }

    public void Refresh()
    {
        var item = ItemManager.instance.GetItem((int)m_itmeID);
        shownCount = item.Count;
        m_labelNumber?.SetNumber(shownCount);
        if (m_Icon is not null)
        {
            ImageUtil.SetSprite(m_Icon, item.spriteName);
        }
    }

    public void OnItemCountChangeEvent(int itemId)
    {
        if (itemId == (int)m_itmeID)
        {
            var before = shownCount;
            Refresh();
            if (shownCount != before)
            {
                m_labelNumber?.Owner.Parent?.Get<Tally>()?.Play(before, shownCount);
            }
        }
    }

    protected override void Activated()
    {
        GameHelper.addListenerCount(OnItemCountChangeEvent);
        Refresh();
    }

    protected override void Deactivated() => GameHelper.removeListenerCount(OnItemCountChangeEvent);
}
