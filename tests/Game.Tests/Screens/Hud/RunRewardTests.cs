namespace Tumbleway.Game.Tests;

/// <summary>What a run counts and pays when bonuses are in force, when it is the second in a row, and when an offer is refused.</summary>
public class RunRewardTests : HudTest
{
    private const int FirstRowOfPip = 1001;
    private const int Bo = 102;

    [Fact]
    public void BonusesLengthenPropsAndRaiseThePayOfEveryRun()
    {
        StartEmptyRun();
        var row = AdditionManager.instance.GetAddition(FirstRowOfPip)!;
        (row.coinAdd, row.propTime) = ("50%", "100%");
        row.Init();
        var (coins, usual) = (Coins, VessaUIGameInterface.DurationOf(TypeProp.Magnet));

        Hold((int)TypeProp.Magnet, 1);
        Play("press Magnet");
        Assert.Equal(2 * usual, Overlay.m_propUI.m_listButton[1].m_time, tolerance: 0.5f);
        Assert.Equal(2 * usual, Hero.skillControl.Magnet.TimeLeft, tolerance: 0.5f);

        GameDataManager.setVal(G_DataType.Coin_Collection, 40);
        Play("key Escape; press Home; wait 0.5; press No");
        Assert.Equal(coins + 60, Coins);
    }

    [Fact]
    public void OnlyABetterRunIsTheBest()
    {
        foreach (var (score, best) in ((float, int)[])[(5000, 5000), (300, 5000), (7000, 7000)])
        {
            StartEmptyRun();
            Gameplay.PauseGame();
            DynamicData.RunScore = score;
            RunSettlement.Settle();
            Assert.Equal((best, score == best), (DataController.instance.HighBestScore, RunSettlement.IsRecord));
            ModelLevelUIController.ModelLevelImpl.OnGameOver((int)MenuTarget.HubAfterPause);
        }
    }

    [Fact]
    public void ARunThatIsCutOffByTheEndOfTheProgramPaysOnce()
    {
        StartEmptyRun();
        var coins = Coins;
        Gameplay.PauseGame();
        GameDataManager.setVal(G_DataType.Coin_Collection, 40);
        DynamicData.RunScore = 5000;

        RunSettlement.SettleCutOff();
        RunSettlement.SettleCutOff();
        Assert.Equal((coins + 40, 5000), (Coins, DataController.instance.HighBestScore));

        ModelLevelUIController.ModelLevelImpl.OnGameOver((int)MenuTarget.HubAfterPause);
        GameDataManager.setVal(G_DataType.Coin_Collection, 40);
        RunSettlement.SettleCutOff();
        Assert.Equal(coins + 40, Coins);
    }

    [Fact]
    public void EachRunCountsItsBossesFromTheFirst()
    {
        StartEmptyRun();
        BossPrize.Give();
        Gameplay.EndGame();

        StartEmptyRun();
        GameRunBossUI.instance!.ShowBossTips(null);
        Assert.Equal("", GameRunBossUI.instance.m_textWave.Text);
    }

    [Fact]
    public void AVideoThatIsClosedEarlyRevivesNobody()
    {
        StartEmptyRun();
        Fall();
        Play("press Video; until UIVideoCard; wait 1; key Escape; wait 1");
        Assert.Equal((false, true), (Master.IsGameRun, IsShown(UIResurrection.c_name)));
        Assert.Equal(0, Hero.character.healthy.HealthyValue);
    }

    [Fact]
    public void ADayBringsThreeRelaysAndANewRunHasAllHeroesAgain()
    {
        StartEmptyRun();
        var relays = 0;
        while (RoleManager.instance.isCanRelay())
        {
            Hero.character.healthy.HealthyValue = 0;
            Hero.OnDead(DeathType.Land);
            RunUntil(() => Overlay.m_gameRunRelay.IsLive || IsShown(UIResurrection.c_name));
            relays += Overlay.m_gameRunRelay.IsLive ? 1 : 0;
            Overlay.m_gameRunRelay.OnClose();
            PushUI.Hide(false);
            Overlay.setVisibleForGame(true);
            LTUIInterface.instance.StartRelay(1);
            Run(6);
        }
        Assert.Equal(3, relays);

        RoleManager.instance.Roles[2].isRelay = true;
        Play("key Escape; press Home; wait 0.5; press No; until UIMain; wait 1; press Start; until GameRunPanel");
        Assert.DoesNotContain(RoleManager.instance.Roles, role => role.isRelay);
    }

    /// <summary>Bo begins a run with a shield, but brings none when taking over.</summary>
    [Fact]
    public void AHeroWhoTakesOverKeepsTheCountdownsThatRun()
    {
        StartEmptyRun();
        foreach (var role in RoleManager.instance.Roles)
        {
            role.isRelay = role.itemID != Bo;
        }
        Hero.skillControl.UseMagnet(60, SkillLauncher.PLAYER);
        Overlay.m_propUI.UseProp(TypeProp.Magnet, 60);
        Fall(intoRelay: true);
        Play("press Try; wait 7");

        Assert.Equal(Bo, GameDataManager.getCurrentRoleId());
        Assert.False(Hero.character.isShield);
        Assert.Equal(0, Overlay.m_propUI.m_listButton[0].m_time);
        Assert.Equal(Hero.skillControl.Magnet.TimeLeft, Overlay.m_propUI.m_listButton[1].m_time, tolerance: 1);
    }
}
