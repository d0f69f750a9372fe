namespace Tumbleway.Game;

/// <summary>To a run by way of the shown hero's mech.</summary>
public sealed class ReadyDoor : HubDoor
{
    public override bool IsThere => MechManage.instance.getMechCount() > 0;

    public void OnClickReady() => UIMain.instance!.Owner.Require<RunStart>().StartGame();
}
