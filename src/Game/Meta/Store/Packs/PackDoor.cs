namespace Tumbleway.Game;

/// <summary>To a pack while it is for sale, and then to the one that follows it. The button always shows the pack that a press opens.</summary>
public class PackDoor : HubDoor
{
    public List<OfferPanel> Packs = [];

    private PackageConfigUI? shown;

    public override bool IsThere => ForSale.Any();

    public override bool IsTooDear => shown is { } pack && !GameHelper.isUnlockDontPay(pack);

    protected IEnumerable<PackageConfigUI> ForSale => Packs
        .Select(static panel => PackageManager.instance.getPackConfigByItemID((int)panel))
        .OfType<PackageConfigUI>()
        .Where(static pack => !pack.isGet());

    public override void Dress()
    {
        if (shown?.isGet() != false)
        {
            shown = Choose();
        }
        Show(shown);
    }

    public void OnClickPack() => UIPackageBasic.Show((OfferPanel)shown!.itemID);

    protected virtual PackageConfigUI Choose() => ForSale.First();

    protected virtual void Show(PackageConfigUI pack) => UIPackageHelper.Dress(Owner, pack);

    /// <summary>Things come in many ways while the button can be seen: in a pack, one by one, or by an upgrade.</summary>
    protected override void Activated()
    {
        shown = null;
        GameHelper.addListenerCount(OnItem);
        GameHelper.addListenerLevel(OnItem);
    }

    protected override void Deactivated()
    {
        GameHelper.removeListenerCount(OnItem);
        GameHelper.removeListenerLevel(OnItem);
    }

    private void OnItem(int itemId)
    {
        if (shown?.isGet() == true)
        {
            UIMain.instance.OrNull()?.Buttons.Redraw();
        }
    }
}
