namespace Tumbleway.Game;

/// <summary>A button that leads to a pack, and goes when the player has it.</summary>
public sealed class UIPackageHelper : Component
{
    public OfferPanel m_itemID;

    /// <summary>The screen that holds it decides when it shows.</summary>
    public bool m_close;

    /// <summary>What the pack costs, where the button says so.</summary>
    public Label? Price;

    private string? ownRamp;

    public bool isGet => m_payData?.isGet() != false;

    /// <summary>
    /// The player could buy it now, and hasn't refused a pack today. A picture that comes by itself shows no other.
    /// </summary>
    public bool IsInviting => Unfolding.Has("Packs") && m_payData is { } pack && GameHelper.isUnlockDontPay(pack)
        && !UnaskedOffers.WasRefusedToday(UIPackageBasic.c_name);

    private PackageConfigUI? m_payData => PackageManager.instance.getPackConfigByItemID((int)m_itemID);

    /// <summary>Gives a button the name of the pack and a picture of what is in it.</summary>
    public static void Dress(SceneObject button, PackageConfigUI pack)
    {
        button.Child("Text")!.Require<Label>().Text = pack.Iitem.name;
        GameHelper.SetSpriteCustom(button.Child("Icon")!.Get<Image>(), pack.PictureOf(0));
    }

    public bool Brings(int itemId) => IsInviting && m_payData!.listItemReward.Exists(part => part.itemId == itemId);

    /// <summary>A picture that came by itself goes after a no.</summary>
    public void OnClickPackage() => UIPackageBasic.Show(m_itemID, _ => Owner.Active &= !m_close || IsInviting);

    protected override void Activated()
    {
        GameHelper.addListenerCount(OnCount);
        if (m_payData is { } pack)
        {
            Dress(Owner, pack);
            ShowPrice(pack);
        }
        Refresh();
    }

    protected override void Deactivated() => GameHelper.removeListenerCount(OnCount);

    /// <summary>The whole button is pale while the player can't pay it.</summary>
    private void ShowPrice(PackageConfigUI pack)
    {
        if (Price is not null && PayConfigManager.getPayConfig(pack.unlockPayID)?.Currency is var (currency, amount))
        {
            Price.SetPrice(currency, amount);
            var (sign, face) = (Price.Owner.Parent!.Require<Image>(), Owner.Require<Button>().Face!);
            ownRamp ??= face.Ramp;
            sign.Ramp = ButtonLooks.PriceRamp(currency, amount);
            face.Ramp = GameHelper.isUnlockDontPay(pack) ? ownRamp : sign.Ramp;
        }
    }

    private void Refresh()
    {
        if (!m_close)
        {
            Owner.Active = Unfolding.Has("Packs") && !isGet;
        }
    }

    private void OnCount(int itemId)
    {
        Refresh();
        if ((ItemID)itemId is ItemID.Coin or ItemID.Diamond && m_payData is { } pack)
        {
            ShowPrice(pack);
        }
    }
}
