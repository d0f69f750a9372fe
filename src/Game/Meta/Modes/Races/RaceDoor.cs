namespace Tumbleway.Game;

/// <summary>Starts a race against two computer runners.</summary>
public sealed class RaceDoor : HubDoor
{
    /// <summary>The hand waits for so many runs.</summary>
    private const int FirstRun = 3;

    /// <summary>Who knows the upgrades and has run a few times is shown the races, until they have been there.</summary>
    public override bool CallsHand => !DataController.instance.isNoCharge && !DataController.instance.isPKClickTutorialEnd
        && HubGuide.TutorialState >= HubGuide.UpgradesFound && ProfileValues.s_enterGameCount >= FirstRun;

    public void OnClickRace()
    {
        DataController.instance.isPKClickTutorialEnd = true;
        UIMain.instance!.Owner.Require<RunStart>().OnclickStartPKRun();
    }
}
