namespace Tumbleway.Game.Tests;

public class ArenaTests : HubTest
{
    private const int Arena = 520;
    private const string ToTheArena = "press Map; wait 2; press Arena; wait 0.5";

    /// <summary>As a new player: signs up once, meets a rival, wins or loses, and gets home to the map.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ADuelIsFoundFoughtAndCountedOnce(bool wins)
    {
        OpenHub();
        ItemManager.instance.AddItem(ItemID.GameLevel, 1);
        SpeakSystem.instance.visit(SpeakSystemOffset.c_offsetUIMap + 1);
        SpeakSystem.instance.visit(SpeakSystemOffset.c_offsetUIMap);
        Play(ToTheArena + "; press Other; press C; press Join; wait 0.5");
        Assert.Equal((UITurnBasedArena.c_name, true, "3"), (TopPanel, TurnBasedData.s_isRegistered, TurnBasedData.s_stringBigImage));
        Play("key Escape; wait 0.5; press Arena; wait 0.5");
        var friends = UITurnBasedArena.instance!.m_listCard.ConvertAll(card => card.m_textName.ShownText);
        Play("press Fight; wait 1; key Escape; wait 1");
        Assert.Equal(UITurnBasedVS.c_name, TopPanel);
        Assert.Contains(UITurnBasedVS.instance!.m_textRoleNameVS.ShownText, friends);

        RunUntil(() => EnemyTurnBased.instance is EnemyTurnBasedVS, limit: 90);
        Assert.Equal((TurnBasedData.s_enmeyHP, TurnBasedData.s_attack),
            (EnemyTurnBased.instance!.getHPMAX(), (int)EnemyTurnBased.instance.m_attack));
        if (wins)
        {
            EnemyTurnBased.instance.OnHurt(1e6f, 0);
            Play("wait 0.5; press Large");
            RunUntil(() => TopPanel == UITurnBasedVSWin.c_name, limit: 20);
            Assert.False(MusicManager.instance.audioGame.IsClipPlaying); // the duel's tune doesn't play on under the jingle
            Assert.Equal((1, 1), (TurnBasedData.s_progress, TurnBasedData.s_addHP + TurnBasedData.s_addAttack));
            Play("wait 1; key Enter; wait 4; key Enter; until MapSunnyStreet; wait 1");
        }
        else
        {
            GameOverTurnBased.Show(isSuccess: false);
            RunUntil(() => TopPanel == UITurnBasedVSFailure.c_name, limit: 20);
            Play("wait 1; key Enter; until MapSunnyStreet; wait 1");
        }
        Assert.Equal(("MapSunnyStreet", wins ? 1 : 0), (TopPanel, TurnBasedData.s_progress));
    }

    [Fact]
    public void NoOfferOpensBehindTheDuelsWhenWingsWereChosenOnTheWay()
    {
        OpenHub();
        DataController.instance.NeedShowVIP = true;
        Play("press Play; wait 0.5; press Duels; wait 0.5; press Wings; wait 1; key Escape; wait 1");
        Assert.Equal(
            (UITurnBased.c_name, false), (TopPanel, UIManager.instance.GetPanel(UIPackageNewSubScription.c_name) is { Active: true }));
    }

    [Fact]
    public void ALostDuelOffersTheThrowersPackUntilItIsBought()
    {
        OpenHub();
        Unfolding.ShowAll();
        Give(ItemID.Diamond, 1000);
        UITurnBasedVSFailure.Show();
        Play("wait 1; press Pack; wait 1; press Buy; wait 3");
        RunUntil(
            () =>
            {
                Play("key Escape; wait 1");
                return TopPanel == UITurnBasedVSFailure.c_name;
            },
            limit: 20);
        Assert.False(CanPress("Pack"));
        Assert.True(CanPress("Thrower"));
    }

    [Fact]
    public void WhoLooksAtTheirGearComesBackToTheChoiceAndCanStart()
    {
        OpenHub();
        Play("press Play; wait 0.5; press Duels; wait 1; press Next; wait 0.3; key Enter; wait 0.5; press Pip; wait 0.5; press Wings; wait 1");
        Assert.Equal(UIWing.c_name, TopPanel);
        Play("key Escape; wait 1; press Thrower; wait 1");
        Assert.Equal("EquipmentUI", TopPanel);
        Play("key Escape; wait 1");
        Assert.Equal(UITurnBased.c_name, TopPanel);
        Play("press Start");
        RunUntil(() => Master.IsGameRun, limit: 60);
        Assert.Equal((503, GameModel.TurnBased), (LevelModelManager.Instance!.levelID, (GameModel)GameDataManager.GetCurrentGameMode()));

        Play("wait 2; key Escape; wait 0.5; press Home; wait 0.5; press No; until UIMain");
    }

    [Fact]
    public void ADuelFromTheHubEndsThereWithTheHeroWhoWasChosen()
    {
        OpenHub();
        ItemManager.instance.AddItem(Bo, 1);
        Play("press Play; wait 0.5; press Duels; wait 1");
        UITurnBased.instance!.initByIndex(Roles.getRoleAttr(Bo)!.showIndex);
        Play("press Start");
        RunUntil(() => Master.IsGameRun, limit: 60);
        GameOverTurnBased.Show(isSuccess: false);
        RunUntil(() => TopPanel == UITurnBasedVSFailure.c_name, limit: 20);
        Play("wait 1; key Enter; until UIMain; wait 1");
        Assert.Equal((UIMain.c_name, Bo), (TopPanel, HeroOnStage));
    }

    [Fact]
    public void WinsLeadThroughFiveTiersAndBonusesShowInTheBars()
    {
        StartServices();
        List<string> tiers = [];
        for (var win = 0; win < 22; win++)
        {
            TurnBasedData.DrawRival();
            var tier = FileUtil.LoadRows<TurnBasedPlayerVS>("turnbaseVSPlayer")[TurnBasedData.s_level];
            Assert.InRange(TurnBasedData.s_attack, tier.attackMin, tier.attackMax);
            Assert.InRange(TurnBasedData.s_defense, tier.defanseMin, tier.defanseMax);
            tiers.Add(TurnBasedData.s_levelInfo[0]);
            TurnBasedData.addProgress();
        }
        Assert.Equal([5, 5, 5, 5, 2], tiers.CountBy(tier => tier).Select(tier => tier.Value));
        Assert.Equal(20, TurnBasedData.s_progress);

        var attack = GameRunTurnBased.HeroAttack;
        for (var win = 0; win < 50; win++)
        {
            UITurnBasedVSWinGetReward.Draw();
        }
        Assert.Equal((20, 20, true), (TurnBasedData.s_addHP, TurnBasedData.s_addAttack, TurnBasedData.HasAllBonuses));
        Assert.Equal(1.2f * attack, GameRunTurnBased.HeroAttack, 0.01f);
        Assert.Equal((634, 34, 3), (TurnBasedData.s_stringDefaultName.Distinct().Count(), TurnBasedData.s_stringDefaultrRegion.Distinct().Count(), TurnBasedData.s_stringDefaultIcon.Count));
    }

    [Fact]
    public void NoTwoInTheArenaLiveInTheSameHouse()
    {
        StartServices();
        for (var draw = 0; draw < 20; draw++)
        {
            var friends = TurnBasedData.DrawFriends(HeroCarousel.Count);
            Assert.Equal(HeroCarousel.Count - 1, friends.DistinctBy(static friend => TurnBasedData.HouseOf(friend.Region)).Count());
        }
    }

    [Fact]
    public void AnArenaWithoutABonusLeftGivesAChestOfCoins()
    {
        OpenHub();
        (TurnBasedData.s_addHP, TurnBasedData.s_addAttack) = (TurnBasedData.MostBonuses, TurnBasedData.MostBonuses);
        var coins = Coins;
        DuelPrize.Give(Arena);
        UITurnBasedVSWin.Show();
        Play("wait 4; press Next; wait 4");
        Assert.Equal((GameOverTurnBased.c_name, 100), (TopPanel, Coins - coins));
    }

    [Fact]
    public void AStoryDuelPaysItsChestAlsoWhenTheGameIsClosedBeforeIt()
    {
        OpenHub();
        var coins = Coins;
        DuelPrize.Give(503);
        Restart();
        OpenHub();
        Assert.InRange(Coins - coins, 60, 120);
        Assert.True(ModelLevelManager.instance.isTurnBasedOver(TypeLevelSpecial.回合游戏503));
        Assert.Equal(504, DuelStart.NextStory);
    }
}
