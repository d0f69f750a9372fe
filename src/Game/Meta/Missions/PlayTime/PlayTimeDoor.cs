namespace Tumbleway.Game;

/// <summary>To the present for time spent in the game; its name is the time that is left.</summary>
public sealed class PlayTimeDoor : HubDoor
{
    public Label Time = null!;

    private int shownSeconds = -1;

    public override bool IsThere => Gifts.HasGifts;

    public override bool HasNews => Gifts.isCanGetFree;

    private static Online_Reward_Mananger Gifts => Online_Reward_Mananger.instance;

    public void OnClickReward() => Online_Reward_Panel.Show();

    protected override void Step()
    {
        if (Gifts.SecondsLeft is var seconds && seconds != shownSeconds)
        {
            shownSeconds = seconds;
            Time.Text = seconds == 0 ? "GiftReady" : Online_Reward_Panel.TimeText(seconds);
            if (seconds == 0)
            {
                UIMain.instance!.Buttons.Redraw();
            }
        }
    }
}
