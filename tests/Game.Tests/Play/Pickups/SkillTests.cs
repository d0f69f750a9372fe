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

    private static void UsePetSkill(string template, int count, int distance)
    {
        var record = new SkillV2 { countStr = $"{count}", distanceStr = $"{distance}", durationStr = "5" };
        record.Init();
        record.initByLevel(1);
        Skills.Pet.Start(record, Template.Parse(template));
    }
}
