namespace Tumbleway.Game;

/// <summary>To the present for time spent in the game; its name is the time that is left.</summary>
public sealed class PlayTimeDoor : HubDoor
{
    public Label Time = null!;

    public override bool IsThere => Gifts.HasGifts;

    public override bool HasNews => Gifts.isCanGetFree;

    private static Online_Reward_Mananger Gifts => Online_Reward_Mananger.instance;

    public void OnClickReward()
    {
        Online_Reward_Panel.Show();
        if (Gifts.isCanGetFree && (ButtonPayConfig.s_isGlobalOpen || GameHelper.GetIntParamNet("OnlineShowPackage", 0) == 1))
        {
            ModelLevelUIController.ModelLevelImpl.ShowRandomPackage();
        }
    }

    /// <summary>Its red point shows, also in a closed tray.</summary>
    public override void Dress() => Gifts.Watch();

    protected override void Activated() => this.RefreshEvery(1, RefreshTime);

    private void RefreshTime()
    {
        var seconds = Gifts.Watch();
        Time.Text = seconds == 0 ? "GiftReady" : Online_Reward_Panel.TimeText(seconds);
    }
}
