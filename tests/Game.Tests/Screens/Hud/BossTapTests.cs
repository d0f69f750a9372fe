namespace Tumbleway.Game.Tests;

/// <summary>The fight by quick taps, which only its own template shows so far.</summary>
public class BossTapTests : HudTest
{
    [Fact]
    public void ALevelWithoutAFightShowsNothingOfItWhenANewButtonComes()
    {
        StartServices();
        Unfolding.Step = 0;
        Hold((int)TypeProp.Shield, 1);
        StartLevel(1);
        RunUntil(() => Overlay.m_propUI.m_listButton.Exists(static button => button.Owner.Require<Debut>().IsOver), limit: 30);
        Assert.Null(World.First<GameRunBossSpecialUI>());

        var untold = Template.Require("UI/Hud/BossSpecial").Copy(Overlay.Owner);
        Assert.Empty(untold.GetAllInChildren<Graphic>());
    }

    [Fact]
    public void ATapCountsOnceAndOnlyInTimeAndTheBarRunsAfterEachBlow()
    {
        StartEmptyRun();
        var fight = Template.Require("UI/Hud/BossSpecial").Copy(Overlay.Owner).Require<GameRunBossSpecialUI>();
        fight.Show(true);
        fight.initHP(500);
        List<(bool, int)> answers = [];

        fight.ShowBossButton(1, (isInTime, blow) => answers.Add((isInTime, blow)));
        Play("press Middle/Tap; press Middle/Tap");
        Assert.Equal([(true, 50)], answers);

        fight.ShowBossButton(0, (isInTime, blow) => answers.Add((isInTime, blow)));
        Run(2);
        Assert.Equal((false, 50), answers[^1]);

        fight.SetBlood(200);
        Run(1);
        Assert.InRange(fight.m_sliderBlood.Value, 380, 420);
        fight.ShowBossButton(9, (_, _) => { });
        Assert.False(fight.m_objectQTE.Active);
    }

    [Fact]
    public void TheOffersAfterItSellForTheirPriceAndItEndsOnce()
    {
        StartEmptyRun();
        var fight = Template.Require("UI/Hud/BossSpecial").Copy(Overlay.Owner).Require<GameRunBossSpecialUI>();
        fight.Show(true);
        var ended = 0;
        fight.HideBossDead(() => ended++);
        Hold((int)ItemID.Coin, 1_000_000);
        Hold((int)ItemID.Diamond, 100_000);
        Run(1);
        Play("press Offers/Wings; press OK; wait 0.5");
        Assert.True(GameHelper.getDataCurrent(RoleManager.instance) is RoleAttr { wingConfig: { } wings } && wings.isGet());
        Assert.True(Master.IsGameRun);
        fight.OnClickClose();
        fight.OnClickClose();
        Assert.Equal(1, ended);
    }
}
