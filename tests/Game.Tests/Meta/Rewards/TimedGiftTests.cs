namespace Tumbleway.Game.Tests;

public class TimedGiftTests : HubTest
{
    [Fact]
    public void AShipBringsItsCoinsOnceAndTheNextOneAgain()
    {
        OpenMap();
        var (before, ship) = (Coins, ButtonOf<ButtonShipUI>());
        ship.onClickButton();
        Assert.Equal(before, Coins);

        for (var ships = 1; ships <= 2; ships++)
        {
            Now = Now.AddSeconds(150);
            Run(1.1f);
            Now = Now.AddHours(ships == 1 ? 0 : 10);
            Run(1.1f);
            ship.onClickButton();
            ship.onClickButton();
            Assert.Equal(before + 100 * ships, Coins);
            Now = Now.AddSeconds(300);
            Run(1.1f);
        }

        Now = Now.AddDays(-2);
        Assert.Equal(150, ShipTimeSystem.instance.showReadyTime());
    }

    /// <summary>As everywhere the keys come first to a gift.</summary>
    [Fact]
    public void EnterTakesTheShipsCoinsAndThenPlaysOn()
    {
        OpenMap();
        Now = Now.AddSeconds(150);
        Play("wait 2");
        UISpeak.Hide();
        Play("key Z; wait 2");
        Assert.Equal("Ship", Keys.Focus?.Owner.Name);
        var before = Coins;
        Play("key Enter; wait 3");
        Assert.Equal((before + 100, "Onward"), (Coins, Keys.Focus?.Owner.Name));
    }

    [Fact]
    public void TheTapBoxGivesThirtyTimesAndThenRests()
    {
        OpenMap();
        var (before, box) = (Coins, ButtonOf<MapCollection>());
        Tap(40);
        Assert.InRange(Coins - before, 30, 90);

        (before, Now) = (Coins, Now.AddMinutes(58));
        Tap(1);
        Assert.Equal(before, Coins);
        Now = Now.AddDays(-1);
        Tap(1);
        Now = Now.AddMinutes(59);
        Tap(1);
        Assert.InRange(Coins - before, 1, 3);

        void Tap(int times)
        {
            for (var i = 0; i < times; i++)
            {
                box.OnClickCollection();
            }
        }
    }

    [Fact]
    public void GiftsComeByTheClockInTurnAndBeginAgain()
    {
        OpenMap();
        var (before, gift) = (Coins, ButtonOf<RewardTimeItemButton>());
        foreach (var minutes in (int[])[3, 10, 30, 59, 3])
        {
            gift.OnClickGetReward();
            Now = Now.AddMinutes(minutes);
            gift.OnClickGetReward();
        }
        Assert.Equal(before + 50 + 60 + 80 + 100 + 50, Coins);
    }

    /// <summary>
    /// From map to map and level to level, ship, gift and box cover neither each other nor the hero's face, a button, a star or a word.
    /// </summary>
    [Fact]
    public void WhatStandsOnTheWayTravelsWithTheHero()
    {
        OpenHub();
        for (var passed = 0; passed < ModelLevelManager.instance.LastLevel; passed++)
        {
            ItemManager.instance.AddItem(ItemID.GameLevel, passed - ModelLevelCompleteManager.LevelsPassed);
            UIMapManager.instance.ShowMap();
            Run(1.5f);
            var map = LevelMapUI.Current!;
            List<SceneObject> others =
            [
                .. map.Owner.GetAllInChildren<Component>().Where(static part => part is Button or Label or UILevelStar).Select(static part => part.Owner),
                map.HeroHead.Owner,
            ];
            var covered = map.Convoy.SelectMany(traveller => others
                .Where(thing => !thing.IsWithin(traveller) && thing.Layout().CanvasBounds.Overlaps(traveller.Layout().CanvasBounds))
                .Select(thing => $"{traveller.Name} on {thing.Parent?.Name}/{thing.Name} at level {passed + 1}"));
            Assert.Empty(covered);
        }
    }

    private static void OpenMap()
    {
        OpenHub();
        UIMapManager.instance.ShowMap();
        Run(0.5f);
    }

    private static T ButtonOf<T>() where T : Component => LevelMapUI.Current!.Owner.GetInChildren<T>()!;
}
