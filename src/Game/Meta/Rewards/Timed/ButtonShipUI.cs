namespace Tumbleway.Game;

/// <summary>The ship on the map: each one brings coins once.</summary>
public sealed class ButtonShipUI : Component
{
    private const int Coins = 100;

    public Label m_labelTime = null!;
    public Group Ship = null!;
    public Hop Call = null!;
    public Confetti Burst = null!;

    private static ShipTimeSystem TheShip => ShipTimeSystem.instance;

    public void onClickButton()
    {
        if (TheShip.showReadyTime() > 0 || TheShip.IsUnloaded)
        {
            GameHelper.ShowRefusal("ShipOnItsWay");
            return;
        }
        using (Settings.Together())
        {
            TheShip.IsUnloaded = true;
            ItemManager.instance.AddItem(ItemID.Coin, Coins);
        }
        Burst.Play();
        MusicManager.PlayOneShotUI("goalReward");
        GameHelper.ShowGain((int)ItemID.Coin, Coins);
        Refresh();
        KeyboardControl.GoOn();
    }

    protected override void Activated() => this.RefreshEvery(1, Refresh);

    private void Refresh()
    {
        var seconds = TheShip.showReadyTime();
        if (seconds > 0 && TheShip.IsUnloaded)
        {
            TheShip.IsUnloaded = false;
        }
        var hasCoins = seconds == 0 && !TheShip.IsUnloaded;
        (Ship.Grey, Call.IsOn) = (!hasCoins, hasCoins);
        Owner.Require<Button>().Tell(hasCoins ? Toll.Gift : Toll.Free);
        m_labelTime.Text = hasCoins ? "GiftReady" : Online_Reward_Panel.TimeText(TheShip.showAllTime());
    }
}
