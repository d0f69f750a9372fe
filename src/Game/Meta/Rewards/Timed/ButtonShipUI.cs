namespace Tumbleway.Game;

/// <summary>The ship on the map: each one brings coins once.</summary>
public sealed class ButtonShipUI : Component
{
    private const int Coins = 100;

    // A press may also lead to the hero's upgrades: one in three does.
    private const float UpgradesFrom = 0.333f;
    private const float UpgradesTo = 0.666f;

    public Label m_labelTime = null!;
    public Group Ship = null!;
    public Hop Call = null!;
    public Confetti Burst = null!;

    private static ShipTimeSystem TheShip => ShipTimeSystem.instance;

    public void onClickButton()
    {
        var hasCoins = TheShip.showReadyTime() == 0 && !TheShip.IsUnloaded;
        if (hasCoins)
        {
            using (Settings.Together())
            {
                TheShip.IsUnloaded = true;
                ItemManager.instance.AddItem(ItemID.Coin, Coins);
            }
            Burst.Play();
            MusicManager.PlayOneShotUI("goalReward");
            GameHelper.ShowGain((int)ItemID.Coin, Coins);
        }
        if (Chance.Range(0f, 1f) is >= UpgradesFrom and < UpgradesTo
            && RoleManager.instance.getRoleAttrsByItemID(RoleManager.instance.ICurrentID) is { } hero)
        {
            UpgradeInGame.Show(hero, isGuid: false);
        }
        else if (!hasCoins)
        {
            GameHelper.ShowRefusal("ShipOnItsWay");
        }
        Refresh();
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
        m_labelTime.Text = hasCoins ? "GiftReady" : Online_Reward_Panel.TimeText(TheShip.showAllTime());
    }
}
