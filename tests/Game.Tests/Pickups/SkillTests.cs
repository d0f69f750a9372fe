namespace Tumbleway.Game.Tests;

public sealed class SkillTests : PickupTest
{
    private const string Push = """
        <Object>
          <Skill skillType="道路推进" speed="100"><pushMove interval="0.5" /></Skill>
          <BoxShape size="9 4 1" isTrigger="true" senses="true" />
        </Object>
        """;

    private static Camera Camera => CameraFollow.Instance!.cam;

    [Fact]
    public void TheStrikeCirclesTheHeroClearsTheRoadAndLeavesAGiantInvincible()
    {
        Powers.GrowUp(20);
        var (crate, layers) = (LayCrate(40, aside: 3), Camera.Layers);
        Assert.True(Skills.UseProp(TypeProp.Clear, 0));
        Assert.False(Skills.UseProp(TypeProp.Clear, 0));
        RunUntil(() => Hero.Owner.PointToLocal(Camera.Owner.Position).Z > 2, limit: 2);
        Assert.Equal((GameState.Pause, (LayerMask)Layer.Player), (Master.GameState, Camera.Layers));

        RunUntil(crate.CheckHitFly, limit: 4);
        Assert.Equal((GameState.Running, layers, true), (Master.GameState, Camera.Layers, Hero.character.isInvicinble));
    }

    [Fact]
    public void ARunThatEndsDuringTheStrikeGetsItsCameraBack()
    {
        var layers = Camera.Layers;
        Skills.UseProp(TypeProp.Clear, 0);
        RunUntil(() => Camera.Layers != layers, limit: 2);
        Gameplay.EndGame();
        Run(5);

        Assert.Equal((GameState.Start, layers), (Master.GameState, Camera.Layers));
        Assert.False(Skills.isYiJiBiSha || Hero.character.isInvicinble);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheMechSkillLeavesTheHeroAsItFoundIt(bool wasStopped)
    {
        if (wasStopped)
        {
            Hero.StopRun();
        }
        Assert.True(Skills.UseMechSkill(new SkillV2()));
        RunUntil(() => !Skills.isMechSkill, limit: 6);

        Assert.Equal((GameState.Running, wasStopped, true), (Master.GameState, Hero.isStopRun, Hero.EnableInput));
    }

    [Fact]
    public void DoubleAttackIsNotExtendedAndRestsInAPause()
    {
        Assert.True(Skills.UseProp(TypeProp.Double, 2));
        Run(1);
        Assert.False(Skills.UseProp(TypeProp.Double, 10));
        Gameplay.PauseGame();
        Run(5);
        Assert.True(Skills.isDoubleAttack);
        Gameplay.ResumeGame();
        Run(1.1f);
        Assert.False(Skills.isDoubleAttack);
    }

    [Fact]
    public void APetSkillLaunchesItsObjectsInTurnAndThenLetsTheHeroClimb()
    {
        var lent = Pools.LentCount;
        UsePetSkill(Push, count: 3, distance: 150);
        Assert.Equal("技能正在恢复中！", Skills.UsePetSkill(new SkillV2()));
        Assert.Single(Launched());
        Run(1.2f);
        Assert.Equal(3, Launched().Count);

        RunUntil(() => !Skills.playPetSkill, limit: 2);
        Assert.Equal((true, lent), (SkillManager.isCanClimb, Pools.LentCount));
        Gameplay.PauseGame();
        Run(100.1f);
        Assert.False(SkillManager.isCanClimb);
    }

    [Fact]
    public void APetOnAnErrandIsNotBesideTheHeroEvenAfterARevival()
    {
        var pet = new SceneObject("Pet");
        Hero.shipsContrl.petModelCtrl = pet.Add<PetModelController>();
        Skills.Pet.Start(Record(count: 1, distance: 150), PetSkillCadence.ObjectOf(4));
        Assert.False(pet.Active);

        Hero.OnDead(DeathType.Land);
        Hero.Resurrection(isAddResurrectCount: false, isPlayer: true);
        Assert.Equal((1, false), (Launched().Count, pet.Active));
        RunUntil(() => Launched().Count == 0, limit: 10);
        Assert.True(pet.Active);
    }

    [Fact]
    public void APushFollowsTheRoadFromPieceToPiece()
    {
        UsePetSkill(Push, count: 1, distance: 400);
        var push = Launched()[0];
        var expected = new EnemyTrackInfo();
        expected.Clone(Hero.playerTrackInfo!);
        MovementBehaviour.MoveForward(expected, 300);
        Run(3);

        AssertNear(expected.GetCurrentPosition(), push.Owner.Position, tolerance: 2);
    }

    [Theory]
    [InlineData(1, 0, 1, 1)]
    [InlineData(-1, 0, 1, 0)]
    [InlineData(0, -1, 1, 1)]
    [InlineData(-1, 1, 9, null)]
    public void AtAForkAPushTakesItsOwnBranchOrOneOfTwoOthers(int lane, int oneBranch, int otherBranch, int? lanesFromMiddle)
    {
        const float Apart = 80;
        const float Raised = 0.5f;
        LayRoad(Piece(0));
        Run(2);
        Gameplay.PauseGame();
        var (stem, place) = (Road.curGround!, Hero.playerTrackInfo!);
        var fork = stem.nextGround!.Owner.Position;
        stem.roadWidth = Apart;
        stem.nextGround.Owner.Position = fork + new Vector3(oneBranch * Apart, Raised, 0);
        stem.nextGround.nextGround!.Owner.Position = fork + new Vector3(otherBranch * Apart, Raised, 0);
        Step();
        var (push, track) = (new SceneObject(), new PushTrack());

        track.Begin(push, place, lane, isBackwards: false, probeLength: 3);
        track.Advance(place.GetLastDistance() + 10);

        var reached = push.Position with { X = MathF.Abs(push.Position.X), Z = 0 };
        AssertNear(lanesFromMiddle is { } lanes ? new(lanes * Apart, Raised, 0) : Vector3.Zero, reached, tolerance: 0.1f);
    }

    [Fact]
    public void AHerosOwnSkillLaunchesWhatWasLoadedForItAndCanBeEnded()
    {
        WriteContent("Skill/Skill3_2.xml", Push.Replace("<pushMove", "<pushMove useCameraMode='true'"));
        Skills.InitSkillPrefab(2);
        var (lent, made) = (Pools.LentCount, Pools.MadeOnDemand);

        Skills.Role.Start(Record(count: 3, distance: 500));
        Assert.Equal(made, Pools.MadeOnDemand);
        Run(0.6f);
        Assert.Equal((2, true), (Launched().Count, Skills.IsPushSkillUseCamera()));
        Skills.EndSkill();

        Assert.Equal((false, false, lent), (Skills.playSkill, SkillManager.isCanClimb, Pools.LentCount));
    }

    [Fact]
    public void AnObjectThatEndsInAPauseIsNotGivenBackAgainWithTheRun()
    {
        UsePetSkill(Push, count: 1, distance: 50);
        Gameplay.PauseGame();
        Run(1);
        Skills.Reset();

        Assert.Equal(0, Pools.ReturnedTwice);
    }

    [Fact]
    public void TheStrikeAndTheCoinRowsCanBeSentWithoutAShow()
    {
        var crate = LayCrate(30);
        Skills.coinEffect = Template.Parse("<Object><SkillCoin moveSpeed='40' coinMinDistance='10' coinDeltaDistance='5' /></Object>");

        Skills.CreateClearSkill();
        Skills.CreateSkillCoin(Record(count: 1, distance: 0));

        RunUntil(crate.CheckHitFly, limit: 1);
        RunUntil(() => Coins >= 9, limit: 3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWeaponsShowEndsInTimeOrWithAllSkills(bool isCutShort)
    {
        var show = new SceneObject().Add<EquipSkill>(show => (show.target, show.timeOut) = (Hero.Owner, 0.5f));
        var hasEnded = false;
        (Hero.character.isSkillEquip, Hero.character.isInvicinble, Powers.curSkillEvt) = (true, true, () => hasEnded = true);
        Powers.StartRoutine(Powers.playSkillEquipAni(2));
        Run(1.7f);
        Assert.Equal((true, false), (show.startGame, show.isRotateIn));

        if (isCutShort)
        {
            Powers.endAllSkill();
        }
        Run(0.5f);

        Assert.Equal((false, false, !isCutShort), (show.startGame, Hero.character.isInvicinble, hasEnded));
    }

    [Fact]
    public void AWeaponsShowSwingsHalfRoundItsTargetWhileTheRunWaits()
    {
        var lens = Camera.Main!.FieldOfView;
        var target = new SceneObject { Position = new(0, 1, 50) };
        var show = new SceneObject().Add<EquipSkill>(show =>
            (show.target, show.height, show.radius, show.timeIn, show.timeOut, show.fieldOfView) = (target, 2, 5, 1, 0.5f, 30));
        show.OnClose();
        Assert.Equal(lens, Camera.Main!.FieldOfView);

        show.RotateIn();
        Assert.Equal((GameState.Pause, 30), (Master.GameState, Camera.Main!.FieldOfView));
        AssertNear(new(0, 3, 55), show.GetCameraPosition(), 0.01f);
        Run(1.1f);
        AssertNear(new(0, 3, 45), show.GetCameraPosition(), 0.01f);

        show.RotateOut();
        Run(0.6f);
        AssertNear(new(0, 3, 55), show.GetCameraPosition(), 0.01f);
        show.OnClose();
        Assert.Equal((GameState.Running, lens), (Master.GameState, Camera.Main!.FieldOfView));
    }

    [Fact]
    public void ARabbitKnocksItsTargetAwayOrFliesItsDistance()
    {
        var crate = LayCrate(40, aside: 3);
        SkillRabbit[] rabbits = [.. Enumerable.Range(0, 2).Select(_ => new SceneObject { Position = Ahead(0) }.Add<SkillRabbit>())];
        rabbits[0].Init(crate.Owner.GetInChildren<Shape>()!);
        rabbits[1].Init(Vector3.UnitY, 75);

        Run(0.4f);
        Assert.Equal((true, false, true), (crate.CheckHitFly(), rabbits[0].Exists, rabbits[1].Exists));
        Run(0.2f);
        Assert.False(rabbits[1].Exists);
    }

    [Fact]
    public void AShieldSkillGivesItsObjectBack()
    {
        var lent = Pools.LentCount;
        UsePetSkill("""<Object><Skill skillType="护盾" /></Object>""", count: 1, distance: 0);
        Step(2);

        Assert.Equal((true, false, lent), (Hero.character.isShield, Skills.playPetSkill, Pools.LentCount));
    }

    [Fact]
    public void FallingObjectsTakeATargetEach()
    {
        ObstacleComponent[] crates = [LayCrate(45, aside: -3), LayCrate(55, aside: 3)];
        HashSet<ObstacleComponent> hit = [];
        UsePetSkill("""
            <Object><Skill skillType="高空坠落" speed="80">
              <fallTrace><rangeShift min="-40" max="40" /><rangeDistance min="20" max="30" /></fallTrace>
            </Skill></Object>
            """, count: 3, distance: 80);
        RunUntil(() =>
        {
            hit.UnionWith(crates.Where(crate => crate.CheckHitFly()));
            return !Skills.playPetSkill;
        }, limit: 4);

        Assert.Equal(2, hit.Count);
    }

    [Fact]
    public void ACoinSkillLaysRowsOnlyWhereThereIsGroundAndTakesTheRestBack()
    {
        var lent = Pools.LentCount;
        const string CoinRows = """
            <Object><Skill skillType="铺金币" speed="60">
              <spreadCoin startDistance="20" coinMinDistance="5" coinDeltaDistance="10" />
            </Skill></Object>
            """;
        UsePetSkill(CoinRows, count: 1, distance: 30);
        RunUntil(() => !Skills.playPetSkill, limit: 1);
        Assert.Equal(9, Pools.LentCount - lent);
        Run(11);
        Assert.Equal(lent, Pools.LentCount);

        Road.curGround!.roadWidth = 500;
        UsePetSkill(CoinRows, count: 1, distance: 30);
        RunUntil(() => !Skills.playPetSkill, limit: 1);
        Assert.Equal(3, Pools.LentCount - lent);
    }

    private static List<Skill> Launched() => [.. World.All<Skill>().Where(skill => skill.playSkill)];

    private static void UsePetSkill(string template, int count, int distance) =>
        Skills.Pet.Start(Record(count, distance), Template.Parse(template));

    private static SkillV2 Record(int count, int distance)
    {
        var record = new SkillV2 { countStr = $"{count}", distanceStr = $"{distance}", durationStr = "5" };
        record.Init();
        record.initByLevel(1);
        return record;
    }
}
