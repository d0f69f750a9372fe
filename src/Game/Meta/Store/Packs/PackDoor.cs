namespace Tumbleway.Game;

/// <summary>To a pack while it is for sale, and then to the one that follows it.</summary>
public sealed class PackDoor : HubDoor
{
    public List<OfferPanel> Packs = [];

    private PackageConfigUI? Next => Packs
        .Select(static panel => PackageManager.instance.getPackConfigByItemID((int)panel))
        .FirstOrDefault(static pack => pack?.isGet() == false);

    public override bool IsThere => Next is not null;

    public override bool IsTooDear => Next is { } pack && !GameHelper.isUnlockDontPay(pack);

    public void OnClickPack()
    {
        if (Next is { } pack)
        {
            UIPackageBasic.Show((OfferPanel)pack.itemID, wasBought =>
            {
                if (wasBought)
                {
                    Renew();
                }
            });
        }
        else
        {
            // What is in it came in another way since the hub was drawn.
            Renew();
        }
    }

    protected override void Activated() => Dress();

    private void Renew()
    {
        UIMain.instance.OrNull()?.Buttons.Redraw();
        Dress();
    }

    private void Dress()
    {
        if (Next is { } pack)
        {
            UIPackageHelper.Dress(Owner, pack);
        }
    }
}
