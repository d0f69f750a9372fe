/*
 * Drives whole runs through the calls the menus use: start, pause, resume and end, with the intro
 * between the loading and the run. Most tests then check the game state, since a pause, an intro
 * or a late callback could otherwise leave it wrong. The last two look at smaller parts of that
 * flow, the wait for a panel's answer and the flags kept for a run.
 */
namespace Tumbleway.Game.Tests;

public class RunFlowTests : RunTest
{
    [Fact]
    public void TheMenusStartPauseResumeAndEndRunAfterRun()
    {
        OpenMainScene();
        for (var run = 1; run <= 3; run++)
        {
            // Without a run there is nothing to pause, which the call reports by returning false.
            // From the second round on, this also proves that the run before has really ended.
            Assert.False(Gameplay.PauseGame());
            StartRun();
            Run(2);
            Assert.InRange(DynamicData.RunDistance, 10, 45);
            Assert.NotEqual(0, Material.Globals.GetNumber("_CurvatureY"));

            Assert.True(Gameplay.PauseGame());
            var place = Hero.Owner.Position;
            Run(1);
            Assert.Equal(place, Hero.Owner.Position);
            Gameplay.ResumeGame();
            Run(4);
            Assert.NotSame(Road.firstGround, Road.curGround);

            Gameplay.EndGame();
            // No pooled object may still be lent out once a run has ended, or the pools would
            // drain from run to run. The count of games goes up by one for each.
            Assert.Equal((GameState.Start, 0, run), (Master.GameState, Pools.LentCount, PlayerFlags.instance!.PlayGameNum));
            Assert.Empty(World.All<Ground>());
            ShowHubStage();
            Run(1);
        }
    }

    [Fact]
    public void NestedPausesEndWhereTheyBegan()
    {
        Master.GameState = GameState.Running;
        Gameplay.SaveGameStateAndPause();
        Gameplay.SaveGameStateAndPause();
        // Two saves need two restores: the first only leads back to the pause that the second save
        // found, the next to the running game.
        Gameplay.ReverseGameState();
        Assert.True(Gameplay.IsGamePause());
        Gameplay.ReverseGameState();
        Assert.True(Gameplay.IsGameRunState());
    }

    [Fact]
    public void APauseOfAnEndedRunDoesNotBringItBack()
    {
        StartBareRun();
        Gameplay.SaveGameStateAndPause();
        Gameplay.EndGame();
        // The saved state is Running, but restoring it after the end would revive a closed run, so
        // the state has to stay at Start.
        Gameplay.ReverseGameState();
        Assert.Equal(GameState.Start, Master.GameState);
    }

    [Theory]
    [InlineData("<GameNormal roleStartPos='.' />")]
    [InlineData("<GameRunAfter RunAfterInSide_roleStartPos='.' delay='1' roleOpendelay='1' />")]
    [InlineData("<GameBossFight />")]
    public void AnIntroHandsOverEvenIfTheHeroLacksItsAnimations(string intro)
    {
        // The intro is read from this content, so it must be written before the run starts.
        WriteContent("Openning/AerolinOpening.xml", $"<Object>{intro}</Object>");
        StartRun();
        Assert.True(CameraFollow.Instance!.cam.IsOn);
    }

    [Fact]
    public void AnIntroOfASingleClipStartsTheRunToo()
    {
        OpenMainScene();
        new SceneObject().Add<StartCGCtrl>().StartCG();
        Assert.False(CameraFollow.Instance!.cam.IsOn);
        RunUntil(() => Master.IsGameRun);
        Assert.True(CameraFollow.Instance.cam.IsOn && GameRunUI.instance!.Owner.Active);
    }

    [Fact]
    public void TheGameplayAnswersBeyondTheMenusInterface()
    {
        OpenMainScene();
        var gameplay = new VessaUIGameInterface();
        gameplay.SetGameOverResultScActive(true);
        Assert.True(SpawnManager.instance!.MenuScenes.GameOverResultSc!.Active);
        Assert.True(gameplay.UseDriver(-1));

        var camera = new SceneObject().Add<CameraFollowSc>().Owner.Add<Camera>();
        var scene = new VessaUIInterfaceImpl();
        Assert.Equal((camera, ItemManager.instance.GetItem((int)ItemID.Coin).Count), (scene.GetMainCamera(), scene.GetCoinNum()));
    }

    [Fact]
    public void ARunClosedDuringItsIntroDoesNotStartLater()
    {
        WriteContent("Openning/AerolinOpening.xml", "<Object><GameNormal roleStartPos='.' /></Object>");
        OpenMainScene();
        GameControl.instance!.StartLoadGame();
        Run(1);
        Gameplay.EndGame();
        // Twenty seconds give a pending intro time to finish and, if the end had not cancelled it,
        // to start the run.
        Run(20);
        Assert.Equal(GameState.Start, Master.GameState);
    }

    [Fact]
    public void AWaitForAPanelEndsWithItsAnswerOrWithThePatience()
    {
        List<float> ends = [];
        var waiter = new SceneObject().Add<Cutscenes>();
        waiter.StartRoutine(WaitFor(done => waiter.CallAfter(1, done)));
        // This panel drops its callback, so only the patience can end the wait. Ten seconds of
        // running have to outlast it.
        waiter.StartRoutine(WaitFor(_ => { }));
        Run(10);
        // The times are rounded because a wait ends on a step of the clock, not exactly on the
        // second.
        Assert.Equal([1, Answer.Patience], ends.Select(end => MathF.Round(end)));

        IEnumerator<Wait> WaitFor(Action<Action> panel)
        {
            yield return Answer.To(panel);
            ends.Add(Clock.Time);
        }
    }

    [Fact]
    public void ARunsFlagsStartAfreshButItsCountIsKept()
    {
        StartServices();
        var flags = new SceneObject().Add<PlayerFlags>();
        flags.AddCostItem(ItemID.Coin, 2);
        flags.AddCostItem(ItemID.Coin, 3);
        // Costs of the same item are added up in one entry, 2 + 3 = 5; Single would throw if there
        // were two.
        Assert.Equal(5, flags.costItems.Single().Value.Count);

        (flags.singleRoundCoin, flags.isDoubleCoin, flags.PlayGameNum) = (9, true, 3);
        // The count of 3 games is set before Init, and a player with games behind them must not
        // come out as a newbie.
        flags.Init();
        Assert.True(flags is { singleRoundCoin: 0, isDoubleCoin: false, costItems.Count: 0, isNewbie: false });
    }
}
