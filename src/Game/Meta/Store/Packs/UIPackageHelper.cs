namespace Tumbleway.Game;

/// <summary>A button that leads to a pack, and goes when the player has it.</summary>
public sealed class UIPackageHelper : Component
{
    public OfferPanel m_itemID;

    /// <summary>How likely it is drawn among others.</summary>
    public float m_ratio = 1;

    /// <summary>The screen that holds it decides when it shows.</summary>
    public bool m_close;

    public bool isGet => m_payData?.isGet() != false;

    private PackageConfigUI? m_payData => PackageManager.instance.getPackConfigByItemID((int)m_itemID);

    /// <summary>Gives a button the name of the pack and the picture of what is in it first.</summary>
    public static void Dress(SceneObject button, PackageConfigUI pack)
    {
        var first = pack.listItemReward[0];
        button.Child("Text")!.Require<Label>().Text = pack.Iitem.name;
        GameHelper.SetSpriteCustom(button.Child("Icon")!.Get<Image>(), first.PictureIn(ModelFamily.StageOf(first)));
    }

    public bool Brings(int itemId) => Unfolding.Has("Packs") && !isGet && m_payData!.listItemReward.Exists(part => part.itemId == itemId);

    public void OnClickPackage() => UIPackageBasic.Show(m_itemID);

    protected override void Activated()
    {
        GameHelper.addListenerCount(OnCount);
        if (m_payData is { } pack)
        {
            Dress(Owner, pack);
        }
        Refresh();
    }

    protected override void Deactivated() => GameHelper.removeListenerCount(OnCount);

    private void Refresh()
    {
        if (!m_close)
        {
            Owner.Active = Unfolding.Has("Packs") && !isGet;
        }
    }

    private void OnCount(int itemId)
    {
        if (itemId == (int)m_itemID)
        {
            Refresh();
        }
    }
}
