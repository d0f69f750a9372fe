namespace Tumbleway.Game;

/// <summary>To a run by way of the shown hero's mech, which can be had or tried there.</summary>
public sealed class ReadyDoor : HubDoor
{
    public override bool IsThere => MechManage.instance.getMechCount() > 0;

    public override bool HasBargain => MechManage.instance.RideOf(HeroSale.Runner) is { } mech && GameHelper.isUnlockDontPay(mech);

    public void OnClickReady() => UIMain.instance!.Owner.Require<RunStart>().StartGame();
}
