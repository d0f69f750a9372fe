namespace Tumbleway.Game;

/// <summary>To the chests, once the player has found the first one. Its name tells what there is to do.</summary>
public sealed class ChestsDoor : HubDoor
{
    public Label State = null!;

    public override bool IsThere => ChestBoxManager.isFirstTutorialOpenBoxEnd || GameHelper.chestboxInGameCount > 0;

    public override bool HasNews => Chests.HasOpenable;

    public override (string Words, string Picture) Present => (GameHelper.GetStrByKey("HubChestWaits"), "chest");

    /// <summary>The first chest is shown by the hand.</summary>
    public override bool CallsHand => !ChestBoxManager.isFirstTutorialOpenBoxEnd;

    private static ChestBoxManager Chests => ChestBoxManager.instance;

    public void OnClickshowTVVideo()
    {
        if (CallsHand)
        {
            DataController.instance.isUIBoxTutorialEnd = true;
        }
        ChestBoxPanel.Show();
    }

    protected override void Activated() => this.RestartRoutine(RefreshState());

    private IEnumerator<Wait> RefreshState()
    {
        while (true)
        {
            Chests.refreshBoxinGame();
            State.Text = Chests.HasOpenable ? "ChestReady"
                : Chests.HasLocked ? "ChestUnlock"
                : Chests._BoxInGameList is [{ boxStatus: BoxStatus.Unlocking } next, ..] ? Online_Reward_Panel.TimeText(next.SecondsLeft)
                : "ChestTitle";
            yield return Wait.Seconds(1);
        }
    }
}
