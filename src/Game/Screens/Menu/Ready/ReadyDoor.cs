namespace Tumbleway.Game;

/// <summary>To a run by way of the shown hero's mech. Whoever has none sees what one costs.</summary>
public sealed class ReadyDoor : HubDoor
{
    public Label Price = null!;

    public override bool IsThere => MechManage.instance.getMechCount() > 0;

    public override bool IsGrey => Missing is { } mech && !GameHelper.isUnlockDontPay(mech);

    public override bool HasBargain => Missing is { } mech && GameHelper.isUnlockDontPay(mech);

    private static MechConfig? Missing =>
        MechManage.instance.RideOf(HeroSale.Runner) is { } mech && !mech.isGet() && !MechManage.isFreeUse(mech.itemID) ? mech : null;

    public void OnClickReady() => UIMain.instance!.Owner.Require<RunStart>().StartGame();

    protected override void Activated()
    {
        var price = Missing is { } mech ? PayConfigManager.getPayConfig(mech.getPayConfigIDUnlock())?.Currency : null;
        Price.Owner.Parent!.Active = price is not null;
        Owner.Require<Button>().Tell(Toll.Free);
        if (price is var (currency, amount))
        {
            Price.SetPrice(currency, amount);
        }
    }
}
