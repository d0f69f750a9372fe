namespace Tumbleway.Game;

/// <summary>Starts a race against two computer runners.</summary>
public sealed class RaceDoor : HubDoor
{
    public void OnClickRace() => UIMain.instance!.Owner.Require<RunStart>().OnclickStartPKRun();
}
