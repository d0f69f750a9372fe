namespace Tumbleway.Game.Tests;

/// <summary>Duels in a level of their own: won by skills, lost by time, and paid once.</summary>
public class DuelTests : HudTest
{
    private static GameRunTurnBased Duel => GameRunTurnBased.instance!;

    [Theory]
    [InlineData("press Large")]
    [InlineData("key Enter")]
    public void SkillsWinItAndTheChestPaysOnce(string opening)
    {
        Meet(503);
        Play("key Left"); // nothing happens in the halt before; the energy lay on the way
        Assert.Equal(1, Duel.m_energy);
        RunUntil(() => TurnBasedStop.instance is not null, limit: 20);
        var first = EnemyTurnBased.instance!;
        for (var toss = 0; toss < 40 && first.IsAlive; toss++)
        {
            Play($"key {(Duel.m_energy >= 3 ? "Right" : "Left")}; wait 0.7");
        }
        Assert.False(first.IsAlive);
        RunUntil(() => Hero.GetCurrentSpeed() > 10, limit: 5);
        Assert.False(Hero.isDefendEnemyStop);

        RunUntil(() => EnemyTurnBased.instance is EnemyTurnBasedBox, limit: 30);
        var coins = GameDataManager.getVali(G_DataType.Coin_Collection);
        Assert.False(Duel.m_listBox.Active);
        EnemyTurnBased.instance!.OnHurt(10_000, skillID: 0);
        Assert.True(EnemyTurnBased.instance is { IsAlive: true, GivesUp: true });
        Play($"wait 0.3; {opening}");
        Duel.OnClickOpenBox();
        Play("wait 3");
        Assert.Equal(coins + 100, GameDataManager.getVali(G_DataType.Coin_Collection));
        RunUntil(() => IsShown(GameOverTurnBased.c_name), limit: 10);
        Assert.Equal(0, ModelLevelCompleteManager.LevelsPassed);
    }

    [Fact]
    public void ASneezeSendsAThrowBackAndOpensTheWayForTheTumble()
    {
        Meet(503);
        RunUntil(() => EnemyTurnBased.instance is { IsThrowing: true }, limit: 20);
        var opponent = EnemyTurnBased.instance!;
        var (health, points) = (Hero.character.healthy.HealthyValue, opponent.HPShare);
        Play("key Up; wait 0.8");
        Assert.Equal((true, DuelSkill.Tumble, health), (opponent.IsDizzy, Duel.Calling, Hero.character.healthy.HealthyValue));
        Assert.True(opponent.HPShare < points);
        points = opponent.HPShare;
        Play("key Right; wait 0.7");
        Assert.True(opponent.HPShare < points - 0.2f);
    }

    [Fact]
    public void WhatIsPressedDuringASkillComesNext()
    {
        Meet(503);
        RunUntil(() => TurnBasedStop.instance is not null, limit: 20);
        Duel.FillEnergy();
        Play("key Left; wait 0.2; key Right; wait 0.1");
        Assert.Equal(3, Duel.m_energy);
        Play("wait 0.7");
        Assert.Equal(0, Duel.m_energy);

        // The same skill again waits until its own animation has ended.
        Play("wait 1.5; key Left; wait 0.65; key Left; wait 0.1; key Left; wait 1.5");
        Assert.Equal(3, Duel.m_energy);
    }

    /// <summary>Where one has just pressed, and not over the opponent's face.</summary>
    [Fact]
    public void WhatASkillLacksIsToldAboveTheSkills()
    {
        Meet(503);
        RunUntil(() => TurnBasedStop.instance is not null, limit: 20);
        Play("key Right; wait 1.8");
        var (tip, skill) = (World.First<UIAlertItem>()!.Owner.Layout().CanvasBounds, Duel.m_listSkill[DuelSkill.Sneeze].Layout.CanvasBounds);
        Assert.Equal(skill.Centre.X, tip.Centre.X, 1f);
        Assert.InRange(tip.Min.Y - skill.Max.Y, 0, 100);

        // There is nothing left to charge for.
        EnemyTurnBased.instance!.OnHurt(10_000, skillID: 0);
        Run(0.6f);
        Assert.Null(World.First<UIAlertItem>());
    }

    [Fact]
    public void TheConeCatchesItsRingOnceAndLaterWhirlsItselfDizzy()
    {
        Meet(505);
        RunUntil(() => EnemyTurnBased.instance is { IsThrowing: true }, limit: 20);
        var (cone, health) = (EnemyTurnBased.instance!, Hero.character.healthy.HealthyValue);
        var points = cone.HPShare;
        Play("key Up; wait 1.3");
        Assert.Equal((false, true, DuelSkill.Sneeze, points), (cone.IsDizzy, cone.IsThrowing, Duel.Calling, cone.HPShare));
        Play("key Up; wait 0.6");
        Assert.Equal((true, health), (cone.IsDizzy, Hero.character.healthy.HealthyValue));

        // A little blow wakes it, and its next move makes it dizzy without any help.
        Play("key Left; wait 0.8");
        Assert.False(cone.IsDizzy);
        RunUntil(() => cone.IsThrowing || cone.IsDizzy, limit: 10);
        Assert.Equal((true, DuelSkill.Tumble), (cone.IsDizzy, Duel.Calling));
    }

    [Fact]
    public void AStarDoesntStopTheConeFromThrowingWhatItHasCaught()
    {
        Meet(505);
        RunUntil(() => EnemyTurnBased.instance is { IsThrowing: true }, limit: 20);
        var health = Hero.character.healthy.HealthyValue;
        Play("key Up; wait 1.1; key Left");
        RunUntil(() => Hero.character.healthy.HealthyValue < health, limit: 4);
    }

    [Fact]
    public void AfterTheLessonsTheLightOnlyComesToWhoHesitates()
    {
        Meet(505);
        RunUntil(() => EnemyTurnBased.instance is { IsThrowing: true }, limit: 20);
        Duel.SetSlider(0);
        Step();
        var light = Duel.m_listObjectSkillEffect[DuelSkill.Sneeze];
        Assert.Equal((DuelSkill.Sneeze, false), (Duel.Calling, light.Active));
        Play("wait 1.1");
        Assert.True(light.Active);
    }

    [Fact]
    public void WhoIsBeatenFallsAndHasNothingToPress()
    {
        Meet(505);
        RunUntil(() => TurnBasedStop.instance is not null, limit: 20);
        Hero.OnHurtTurnBased(100);
        Play("wait 0.5");
        Assert.True(Hero.HeroAnimation!.HasTag("Down"));
        Assert.All(Duel.m_listCharge, static charge => Assert.Equal(0, charge.Share));
    }

    [Fact]
    public void WhoeverIsWinningWearsTheCrown()
    {
        Meet(503);
        RunUntil(() => TurnBasedStop.instance is not null, limit: 20);
        Assert.Equal((false, false), (Duel.HeroCrown.Active, Duel.EnemyCrown.Active));
        RunUntil(() => Hero.character.healthy.HealthyValue < 30, limit: 12);
        Step();
        Assert.Equal((false, true), (Duel.HeroCrown.Active, Duel.EnemyCrown.Active));
        EnemyTurnBased.instance!.OnHurt(1000, skillID: 0);
        Assert.Equal((true, false), (Duel.HeroCrown.Active, Duel.EnemyCrown.Active));
    }

    [Fact]
    public void EachSneezeMakesTheHitsCountMore()
    {
        Meet(503);
        RunUntil(() => TurnBasedStop.instance is not null, limit: 20);
        var points = Duel.m_sliderEnemy.Value;
        EnemyTurnBased.instance!.OnHurt(100, DuelSkill.Sneeze);
        Assert.Equal(points - 120, Duel.m_sliderEnemy.Value, 1.5f);
        EnemyTurnBased.instance.OnHurt(100, DuelSkill.Sneeze);
        EnemyTurnBased.instance.OnHurt(100, skillID: 0);
        Assert.Equal(points - 400, Duel.m_sliderEnemy.Value, 1.5f);
    }

    [Fact]
    public void WhoRunsOutOfTimeMayGetUpOnceMore()
    {
        Meet(503);
        RunUntil(() => TurnBasedStop.instance is not null, limit: 20);
        RunUntil(() => Hero.character.healthy.HealthyValue < 30, limit: 12);
        RunUnhurt(() => Duel.m_objectResurrection.IsLive, limit: 80);
        Assert.False(GameRunUI.instance!.m_objectPause.Active);
        Play("press Yes; wait 2");
        Assert.Equal((GameState.Running, true, true), (Master.GameState, Duel.m_objectDuel.Active, EnemyTurnBased.instance is { IsAlive: true }));
        Assert.True(GameRunUI.instance!.m_objectPause.Active);

        // Who can't pay for another time is led to no shop.
        ItemManager.instance.AddItem(ItemID.Diamond, -GameHelper.s_itemDiamond.Count);
        RunUntil(() => IsShown(UITurnBasedVSFailure.c_name), limit: 80);
    }

    /// <summary>Whoever still throws stars when the hero falls doesn't choose "No, thanks" by that. After a pause an arrow does.</summary>
    [Theory]
    [InlineData(0.4f, 10)]
    [InlineData(1.1f, 5)]
    public void AStarThrownTooLateIsNoAnswer(float pause, int stars)
    {
        Meet(504);
        RunUntil(() => TurnBasedStop.instance is not null, limit: 20);
        Play("key Left");
        Hero.character.healthy.HealthyValue = 0;
        Hero.OnDead(DeathType.Land);
        RunUntil(() => Duel.m_objectResurrection.IsLive, limit: 10);
        var keys = World.First<KeyboardControl>()!;
        for (var star = 0; star < stars; star++)
        {
            Play($"wait {pause - 0.2f:0.0}; key Left");
            Assert.Equal("Yes", keys.Focus?.Owner.Name);
        }
        Play("wait 1.5; key Left");
        Assert.Equal("No", keys.Focus?.Owner.Name);
    }

    /// <summary>
    /// Once getting up costs diamonds, a calm Enter refuses and a hammered one doesn't. Whoever has pressed an arrow too early is led to the price.
    /// </summary>
    [Theory]
    [InlineData("wait 3; key Enter", null)]
    [InlineData("wait 0.6; key Enter; wait 0.6; key Enter; wait 0.6; key Enter; wait 0.6; key Enter; wait 0.6; key Enter", "No")]
    [InlineData("wait 0.3; key Left; wait 3; key Enter", "Yes")]
    public void ACalmEnterPaysForNoOtherTry(string keys, string? place)
    {
        Meet(504);
        RunUntil(() => TurnBasedStop.instance is not null, limit: 20);
        Hold((int)ItemID.Diamond, 100);
        Revives.PayPlayerResurrection();
        Play("key Left");
        Hero.character.healthy.HealthyValue = 0;
        Hero.OnDead(DeathType.Land);
        RunUntil(() => Duel.m_objectResurrection.IsLive, limit: 10);
        Play(keys);
        Assert.Equal((place is null, 100), (IsShown(UITurnBasedVSFailure.c_name), Diamonds));
        Assert.Equal(place, place is null ? null : World.First<KeyboardControl>()!.Focus?.Owner.Name);
    }

    /// <summary>Nobody means the price that comes where one taps, however calmly.</summary>
    [Theory]
    [InlineData(0.6f)]
    [InlineData(2.5f)]
    [InlineData(4)]
    [InlineData(5)]
    public void WhoTapsOnPaysForNoOtherTry(float pause)
    {
        Meet(504);
        Hold((int)ItemID.Diamond, 100);
        Revives.PayPlayerResurrection();
        Duel.m_objectResurrection.Offer();
        Run(1);
        var getUp = Duel.m_objectResurrection.m_buttonRessrution.Layout.CanvasBounds.Centre;
        Duel.m_objectResurrection.OnResurrection();
        Run(2);
        for (var tap = 0; tap < 8; tap++)
        {
            if (tap == 3)
            {
                Duel.m_objectResurrection.Offer();
            }
            PointerRouter.Tap(getUp);
            Run(pause);
        }
        Assert.True(PointerRouter.Pressable().Exists(button => button.Toll == Toll.Price && button.Layout.CanvasBounds.Contains(getUp)));
        Assert.Equal(100, Diamonds);
    }

    /// <summary>Also for who still throws where nothing is now.</summary>
    [Fact]
    public void WhoTapsOnGetsUpForNothingAsTheTimeEnds()
    {
        Meet(504);
        Duel.m_objectResurrection.Offer();
        for (var tap = 0; tap < 20; tap++)
        {
            PointerRouter.Tap(new(-206, -508));
            Run(0.6f);
        }
        Assert.Equal((GameState.Running, false), (Master.GameState, Duel.m_objectResurrection.IsLive));
    }

    [Fact]
    public void LeavingADuelTakesItsOpponentBack()
    {
        Meet(505);
        RunUntil(() => TurnBasedStop.instance is not null, limit: 20);
        Gameplay.EndGame();
        Step();
        Assert.Equal((0, 0), (Pools.LentCount, Pools.ReturnedTwice));
        Assert.True(TurnBasedStop.instance is null && EnemyTurnBased.instance is null);
    }

    [Fact]
    public void APauseHoldsTheOpponentAndTheTime()
    {
        Meet(503);
        Play("key Escape; wait 1");
        Assert.True(IsShown(PauseUI.c_name) && TurnBasedStop.instance is null);
        Play("press Continue; wait 1");
        RunUntil(() => TurnBasedStop.instance is not null, limit: 20);
        Play("wait 1; key Escape; wait 0.5");
        var before = (Hero.character.healthy.HealthyValue, Duel.m_textTimeStart.Text);
        Run(8);
        Assert.True(IsShown(PauseUI.c_name));
        Assert.Equal(before, (Hero.character.healthy.HealthyValue, Duel.m_textTimeStart.Text));

        Play("press Continue; wait 3");
        Assert.True(Master.IsGameRun);
        Assert.NotEqual(before.Text, Duel.m_textTimeStart.Text);
    }

    private static void Meet(int level)
    {
        StartLevel(level);
        RunUntil(() => Hero.isStopRun, limit: 30);
    }

    private static void RunUnhurt(Func<bool> condition, float limit) => RunUntil(
        () =>
        {
            Hero.character.healthy.HealthyValue = 30;
            return condition();
        },
        limit);
}
