namespace Tumbleway.Game;

/// <summary>Starts a race against two computer runners.</summary>
public sealed class RaceDoor : HubDoor
{
    /// <summary>The hand waits for so many runs, and then gives up.</summary>
    private static readonly (int First, int Last) Runs = (3, 8);

    /// <summary>Who knows the upgrades and has run a few times is shown the races, until they have been there or plainly don't care.</summary>
    public override bool CallsHand => !DataController.instance.isNoCharge && !DataController.instance.isPKClickTutorialEnd
        && HubGuide.TutorialState >= HubGuide.UpgradesFound && ProfileValues.s_enterGameCount is var runs && runs >= Runs.First && runs <= Runs.Last;

    public void OnClickRace()
    {
        DataController.instance.isPKClickTutorialEnd = true;
        UIMain.instance!.Owner.Require<RunStart>().OnclickStartPKRun();
    }
}
