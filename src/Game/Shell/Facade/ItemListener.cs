namespace Tumbleway.Game;

/// <summary>Keeps a label, and perhaps an icon, showing what the player holds of an item.</summary>
public sealed class ItemListener : Component
{
    public Label? m_labelNumber;
    public ItemIDCustom m_itmeID;
    public Image? m_Icon;

    public void init(ItemIDCustom id, Label label)
    {
        (m_itmeID, m_labelNumber) = (id, label);
        Refresh();
    }

    public void Refresh()
    {
        var item = ItemManager.instance.GetItem((int)m_itmeID);
        m_labelNumber?.SetNumber(item.Count);
        if (m_Icon is not null)
        {
            ImageUtil.SetSprite(m_Icon, item.spriteName);
        }
    }

    public void OnItemCountChangeEvent(int itemId)
    {
        if (itemId == (int)m_itmeID)
        {
            Refresh();
        }
    }

    protected override void Activated()
    {
        GameHelper.addListenerCount(OnItemCountChangeEvent);
        Refresh();
    }

    protected override void Deactivated() => GameHelper.removeListenerCount(OnItemCountChangeEvent);
}
