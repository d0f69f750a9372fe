namespace Tumbleway.Game.Tests;

/// <summary>Echo, who runs ahead and throws things until ten bells have come back.</summary>
public class RivalTests : RunTest
{
    private const int EchosLevel = 600;

    private static PlebControl Echo => PlebManager.Instance!.Current!;

    [Fact]
    public void EchoIsBeatenAfterALessonAndTheNextTimeWithoutOne()
    {
        StartServices();
        var (first, lessons) = Beat();
        var (second, more) = Beat();

        // Who steps aside unasked is only told how to jump and roll.
        Assert.Equal(((3, 3), (2, 0)), ((first, second), (lessons, more)));
        Assert.False(CameraFollow.Instance is { cam.Owner.Active: false });

        (int Stars, int Lessons) Beat()
        {
            var (asked, wasPaused) = (0, false);
            var counting = new LevelTrial(() =>
            {
                World.Step();
                var isPaused = PlebManager.Instance?.tutorial is { isPause: true };
                asked += isPaused && !wasPaused ? 1 : 0;
                wasPaused = isPaused;
            });
            return (counting.Play(EchosLevel, BotSettings.Expert, seed: 2)?.Stars ?? 0, asked);
        }
    }

    [Fact]
    public void EachStageBeginsWithAShowDuringWhichNothingHurts()
    {
        MeetEcho();
        Assert.Equal((1, 100), (Echo.m_stateLast, Echo.m_HP));
        Echo.OnHurt(29);
        Assert.Equal(1, Echo.m_state);
        Echo.OnHurt(1);

        // It finds something on the road first, and its show ends on another one.
        Assert.NotNull(World.First<PlebShowOpenning>());
        RunUntil(() => Echo.m_openningShow.IsPlaying, limit: 3);
        Assert.Null(World.First<PlebShowOpenning>());
        Echo.OnHurt(50);
        Assert.Equal((2, 70), (Echo.m_state, Echo.m_HP));
        TapOn();
        Assert.Equal((201, 203), (Road.curGround!.mapID, Road.mapRandom.GetNextMapContent()!.mapID));
        Assert.InRange(Echo.Owner.Position.Z - Hero.Owner.Position.Z, 20, 35);
        Assert.Equal(Echo.Piece, Road.curGround);
        Echo.OnHurt(30);
        RunUntil(() => Echo.m_openningShow.IsPlaying, limit: 3);

        // Who leaves in the middle of a show finds everything in its place in the next run.
        Run(1);
        Gameplay.EndGame();
        LTUIInterface.instance.GotoMenuScene(MenuTarget.HubAfterPause);
        RunUntil(() => UIMain.instance is { IsLive: true });
        StartRun();
        Assert.True(Master.IsGameRun && CameraFollow.Instance!.cam.Owner.IsActiveInWorld && PlebManager.Instance is null);
    }

    [Fact]
    public void ABoardCanBeRiddenBehindEchoEvenBeforeTheFirstLesson()
    {
        MeetEcho();
        Assert.True(TutorialManager.HasLessonsLeft);
        var board = Hero.shipsContrl.PlayerSliderCtrl!;
        board.AddEnergy(board.ActivieEnergy);
        RunUntil(() => GameRunUI.instance!.Skateboard.IsReady, limit: 3);
        GameRunUI.instance!.Skateboard.OnClickBoard();
        RunUntil(() => board.IsSliding, limit: 2);
    }

    [Fact]
    public void AShowWaitsForWhoeverPausesTheMomentItIsDue()
    {
        MeetEcho();
        Echo.OnHurt(100);
        Assert.True(Gameplay.PauseGame());
        Run(1);
        Assert.False(Echo.m_openningShow.IsPlaying);
        Gameplay.ResumeGame();

        // One sees its bar run out first.
        RunUntil(() => PlebManager.Instance!.Overlay is { m_objectHP.IsActiveInWorld: true, m_sliderBlood.Value: < 1 }, limit: 2);
        Assert.False(Echo.m_openningShow.IsPlaying);
        RunUntil(() => Echo.m_openningShow.IsPlaying, limit: 3);
        Assert.Equal(GameState.Pause, Master.GameState);
    }

    [Fact]
    public void AMarkerSendsARivalAlongAPathOffTheRoadAndBringsItBackUntilItIsBeaten()
    {
        MeetEcho();
        var echo = Echo;
        Meet(new() { isSpline = true, isOut = true, points = [new(0, 3, 10), new(0, 3, 20)], splineTime = 0.5f, isHitSpawn = true, hitSpawnIdList = [4] });
        Assert.True(echo.IsPathRun() && echo.Owner.Active);
        Assert.True(echo.Pickups.CheckHitSpawn(4, []) && !echo.Pickups.CheckHitSpawn(1, []));
        RunUntil(() => !echo.Owner.Active, limit: 2);

        Meet(new() { isIn = true });
        Assert.True(echo.Owner.Active && echo.IsRuning() && Echo == echo);

        // One marker sends it towards the hero, and the next lets it run ahead again.
        foreach (var way in new[] { PlebRunState.逆向行走, PlebRunState.正常行走 })
        {
            Meet(new() { runState = way });
            var place = echo.Owner.Position.Z;
            Run(0.5f);
            Assert.Equal(way == PlebRunState.逆向行走, echo.Owner.Position.Z < place);
        }

        // An obstacle's meter that has run its time sends it away, too.
        echo.characterData.debuffInfo.HitDebuff(new() { debuffLifeTime = 0.2f });
        RunUntil(() => !echo.Owner.Active, limit: 1);
        Meet(new() { isIn = true });

        // A path whose points all lie in one place is none, so it leaves at once.
        Meet(new() { isSpline = true, isOut = true, points = [Vector3.Zero, Vector3.Zero] });
        Assert.False(echo.Owner.Active);
        echo.OnHurt(100);
        Meet(new() { isIn = true });
        Assert.False(echo.Owner.Active);
    }

    [Fact]
    public void ARivalCarriesTakesAndDropsThingsUntilItIsKnockedOffTheRoad()
    {
        MeetEcho();
        var echo = Echo;
        Meet(new()
        {
            isSelfProp = true,
            selfSpawnDataList = [new() { type = PlebDataPickupType.金币, num = 5 }],
            isHitSpawn = true,
            hitSpawnIdList = [(int)PickupId.Coin],
            isDropProp = true,
            dropPropId = [(int)PickupId.Coin],
            dropPropGapTime = 0.5f,
            dropPropCountTotal = 2,
        });
        echo.Pickups.Begin();
        var coin = PickupSpawn.LayCoin(echo.Owner.Position + Vector3.UnitY, Quaternion.Identity)!;
        Step();
        Step();
        Assert.False(coin.IsLive);
        Assert.Equal(6, echo.Pickups.pickList[LocalPickUpType.Coin]);

        var dropped = 0;
        for (var i = 0; i < 120; i++)
        {
            Step();
            dropped = Math.Max(dropped, World.All<PickupSpawn>().Count(pickup => pickup.isNpcDrop));
        }
        Assert.Equal((2, false), (dropped, echo.Pickups.isDropProp));

        echo.Away.HitFly();
        Assert.False(echo.Pickups.CheckHitSpawn((int)PickupId.Coin, []));
        for (var i = 0; i < 250 && echo.Owner.Active; i++)
        {
            echo.Away.MoveHitFly();
            Step();
        }
        Assert.False(echo.Owner.Active);
    }

    [Fact]
    public void WhatEchoHadPickedUpIsTheHerosOnceHeIsBeaten()
    {
        MeetEcho();
        Echo.Pickups.AddPickupData([new() { type = LocalPickUpType.Coin, num = 40 }]);
        var coins = GameDataManager.getVali(G_DataType.Coin_Collection) + Echo.Pickups.pickList[LocalPickUpType.Coin];

        Echo.OnHurt(100);
        RunUntil(() => LevelModelManager.Instance!.Outcome is not null, limit: 1);
        Assert.Equal(coins, GameDataManager.getVali(G_DataType.Coin_Collection));
    }

    [Fact]
    public void WhatEchoThrowsLandsInALaneAlsoWhileHeLeapsFromOneToAnother()
    {
        MeetEcho();
        var (middle, leapt) = (Hero.Owner.Position.X, false);
        for (var i = 0; i < 10 / Clock.StepLength; i++)
        {
            Step();
            leapt |= Echo.IsPathRun();
            Assert.All(Echo.Throws.Thrown, thrown => Assert.InRange(MathF.Abs(thrown.Landing.X - middle), 0, Hero.roadWidth + 0.1f));
        }
        Assert.True(leapt);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhoeverStandsInTheWaySeesItComeAndHasTimeToBreathe(int stage)
    {
        MeetEcho();
        while (Echo.m_stateLast < stage)
        {
            var next = Echo.m_stateLast + 1;
            Echo.OnHurt(30);
            RunUntil(() => Echo.m_stateLast == next, limit: 10);
            TapOn();
        }
        var (hits, lying) = (new List<float>(), new Dictionary<EnemyThrowFromBoss, float>());
        var hearts = Hero.character.healthy.HealthyValue;
        while (hits.Count < 2)
        {
            foreach (var thing in Echo.Throws.Thrown.Where(static thing => thing.Owner.Position.Y < 0.1f))
            {
                lying.TryAdd(thing, Clock.Time);
            }
            Step();
            if (Hero.character.healthy.HealthyValue < hearts)
            {
                hearts--;
                hits.Add(Clock.Time);
                Assert.True(Clock.Time - lying.Values.Max() > 1.3f);
                lying.Clear();
            }
        }
        Assert.True(hits[1] - hits[0] > 4);
    }

    [Fact]
    public void RubbingOverARivalCostsItStrengthAndHoldsNobodyLong()
    {
        MeetEcho();
        var scuffle = Echo.Scuffle;
        scuffle.OnHurtByPlayer(10);
        Run(1);
        var place = Hero.Owner.Position;
        scuffle.callback_slide();
        scuffle.callback_slide();
        Run(1);
        Assert.Equal((80, place, true), (Echo.m_HP, Hero.Owner.Position, Hero.m_isSlide));
        Run(4);
        Assert.True(!Hero.m_isSlide && Hero.Owner.Position.Z > place.Z + 5);
        scuffle.OnQTE(true, 5);
        scuffle.OnQTE(false, 5);
        scuffle.OnQTE(true, 5);
        Assert.Equal(65, Echo.m_HP);
    }

    private static void Meet(PlebData plan)
    {
        var hero = PlayerControl.Instance!.Owner;
        (plan.plebId, plan.isHitPlayer, plan.hitDistance) = (Echo?.plebId ?? 0, true, 60);
        (plan.localPosition, plan.localScale) = (hero.Position + hero.Forward * 20, Vector3.One);
        var marker = new SceneObject("Marker").Add<PlebObstacle>();
        marker.SetData(plan);
        marker.OnShowObstacles();
        Step();
        Step();
    }

    [Fact]
    public void WhoLeavesWhileALessonWaitsRunsFreelyTheNextTime()
    {
        MeetEcho(isFirstTime: true);
        RunUntil(() => Hero.m_isToturailPause, limit: 20);
        Hero.HandleSwipe(SwipeDir.Up);
        Run(0.5f);
        Assert.True(Hero.m_isToturailPause);
        Assert.True(Hero.HeroAnimation!.IsInState("Halt") && Echo.HeroAnimation!.IsInState("Halt"));

        // A mech's entrance would never end, as the hero stands still.
        Assert.Equal(SkillRefusals.MechOnThisStretch, SkillManager.Instance!.CanUseSkill(new() { skillTypeV2 = SkillTypeV2.Mech }));
        Hero.HandleSwipe(SwipeDir.Left);
        Run(1);
        Assert.Equal((false, -1, 22), (Hero.m_isToturailPause, Hero.character.trackId, Hero.currentSpeed));
        RunUntil(() => Hero.m_isToturailPause, limit: 20);
        Gameplay.EndGame();
        LTUIInterface.instance.GotoMenuScene(MenuTarget.HubAfterPause);
        RunUntil(() => UIMain.instance is { IsLive: true });
        TutorialManager.instance!.IsTutorial = false;
        StartRun();
        var place = Hero.Owner.Position.Z;
        Run(1);
        Hero.HandleSwipe(SwipeDir.Left);
        Assert.Equal((-1, false), (Hero.character.trackId, Hero.m_isToturailPause));
        Assert.True(Hero.Owner.Position.Z > place + 5 && TutorialManager.instance is { isShowUI: false });
    }

    [Fact]
    public void TheHeroSteersWhateverALessonAsksFor()
    {
        MeetEcho(isFirstTime: true);
        Move(SwipeDir.Right, lane: 1);
        Move(SwipeDir.Left, lane: 0);
        RunUntil(() => Hero.m_isToturailPause, limit: 20);

        // It asks for the left, but any way out will do.
        Move(SwipeDir.Right, lane: 1);
        Assert.False(Hero.m_isToturailPause);
        RunUntil(() => Hero.m_isToturailPause, limit: 20);
        Move(SwipeDir.Left, lane: 0);

        RunUntil(() => Hero.m_isToturailPause, limit: 20);
        var place = Hero.Owner.Position.Z;
        Move(SwipeDir.Left, lane: -1);
        Assert.Equal((true, place), (Hero.m_isToturailPause, Hero.Owner.Position.Z));

        // It asks for a jump. Who rolls gets past as well, and is asked for the jump the next time.
        Hero.HandleSwipe(SwipeDir.Down);
        Run(1);
        Assert.Equal((false, 3), (Hero.m_isToturailPause, Hero.character.healthy.HealthyValue));
        RunUntil(() => Hero.m_isToturailPause, limit: 20);
        Assert.Equal(Gesture.Up, PlebManager.Instance!.tutorial!.AwaitedGesture);

        static void Move(SwipeDir way, int lane)
        {
            Hero.HandleSwipe(way);
            Run(0.4f);
            Assert.Equal(lane, Hero.character.trackId);
        }
    }

    private static void MeetEcho(bool isFirstTime = false)
    {
        StartServices();
        PlayerUtils.Save("plebTutorial", isFirstTime);
        Assert.True(LTUIInterface.instance.GoToLevel(EchosLevel));
        RunUntil(() => PlebManager.Instance is { Current.m_stateLast: > 0 }, limit: 60);
        TapOn();
    }

    private static void TapOn()
    {
        while (!Master.IsGameRun)
        {
            UISpeak.instance.OrNull()?.OnClickNextStep();
            Step();
        }
    }
}
