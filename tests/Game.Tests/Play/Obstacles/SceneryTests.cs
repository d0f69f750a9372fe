namespace Tumbleway.Game.Tests;

public sealed class SceneryTests : ObstacleTest
{
    public SceneryTests()
    {
        HoldHero();
        WriteContent("Build/Deck.xml", """
            <Object>
              <BuildPathSelect /><BuildHoleControl />
              <Object name="Normal"><Object name="Plank" /><Object name="LoosePlank" /></Object>
              <Object name="Xue" active="false" />
            </Object>
            """);
        WriteContent("Build/Cart.xml", "<Object><BuildComponent /></Object>");
    }

    [Theory]
    [InlineData(190, false, true, false)]
    [InlineData(170, false, true, true)]
    [InlineData(190, true, false, false)]
    [InlineData(45, true, true, true)]
    [InlineData(-25, false, true, true)]
    [InlineData(-35, false, true, false)]
    [InlineData(-60, false, false, false)]
    [InlineData(-60, true, true, false)]
    public void SceneryComesAndGoesByDistance(float ahead, bool isChase, bool hasTree, bool hasDeck)
    {
        if (isChase)
        {
            new SceneObject().Add<LevelModelManager>().type = LevelType.RunAfter;
        }

        var (tree, deck) = (At<BuildInfoData>("Tree", ahead), At<BuildPathSelectData>("Deck", ahead));
        var plan = Plan(new() { buildList = [tree], buildPathSelect = [deck] });
        Step(2);

        Assert.Equal([hasDeck, hasTree], plan.builds.Select(build => build is { Active: true }));
    }

    [Fact]
    public void AReusedPlanGivesBackWhatIsBehindAsAtFirst()
    {
        var (plan, start) = (Plan(new() { buildList = [At<BuildInfoData>("Tree", 10)] }), Place);
        for (var use = 0; use < 2; use++)
        {
            (plan.Owner.Active, Hero.Owner.Position) = (true, start);
            plan.Init(BuildLoadType.允许动态加载);
            Step();
            Assert.NotNull(plan.builds[0]);
            Hero.Owner.Position = Ahead(70);
            Step();
            Assert.Null(plan.builds[0]);
            plan.DestroyBuild();
        }
    }

    [Fact]
    public void AStaticPlanShowsAllAtOnceWithPathsHolesAndSnow()
    {
        var (path, holes) = (At<BuildPathSelectData>("Deck", 500), At<BuildHoleControlData>("Deck", 500));
        (path.pathId, holes.hideHolesIndex, Road.PlayerTriggleBuildStyle) = (2, ["0_1", "5", "0_0"], BuildStyle.雪地);
        var plan = Plan(new()
        {
            buildList = [At<BuildInfoData>("Castle", 0), At<BuildInfoData>("Castle", 9), At<BuildInfoData>("Tree", -500)],
            buildPathSelect = [path],
            buildHoleControl = [holes],
        });
        var lentBefore = Pools.LentCount;

        plan.Init(BuildLoadType.仅允许静态加载);
        plan.ShowBuild();

        Assert.Contains("Castle", Assert.Single(TakeErrors()));
        Assert.Equal(2, plan.builds[0]!.Require<BuildPathSelect>().pathId);
        Assert.Equal(["Normal", "LoosePlank"], plan.builds[1]!.Tree().Where(part => !part.Active).Select(part => part.Name));
        Assert.Equal(["0_1", "", ""], plan.builds[1]!.Require<BuildHoleControl>().GetHideHolesIndex());
        plan.DestroyBuildExcept(plan.builds[4]);
        Assert.Equal(lentBefore + 1, Pools.LentCount);
    }

    [Theory]
    [InlineData(40, 0, 1, 5)]
    [InlineData(40, 0, 3, 10)]
    [InlineData(40, 4, 1, 7)]
    [InlineData(20, 0, 1, 0)]
    public void ACartRollsToItsEndOnceTheHeroIsNear(float activeDis, float acceleration, float seconds, float rolled)
    {
        var cart = At<BuildInfoData>("Cart", 30);
        cart.buildCompInfo = new() { target = new(0, 0, 10), speed = 5, acceration = acceleration, activeDis = activeDis };
        var plan = Plan(new() { buildList = [cart] });

        Run(seconds);

        AssertNear(Ahead(30 + rolled), plan.builds[0]!.Position, 0.4f);
    }

    [Fact]
    public void ATurntableTurnsOnAndOn()
    {
        var table = At<BuildInfoData>("Cart", 30);
        table.buildCompInfo = new() { moveType = 1, rotateType = 1, speed = 90, activeDis = 40 };
        var plan = Plan(new() { buildList = [table] });
        Run(2);
        Assert.Equal(180, plan.builds[0]!.Euler.Y, 5f);
    }

    private static T At<T>(string name, float ahead) where T : SceneryRecord, new() =>
        new() { buildName = name, localPosition = Ahead(ahead), localScale = Vector3.One };

    private static BuildGroup Plan(BuildGroupData data)
    {
        var plan = new SceneObject("Scenery").Add<BuildGroup>();
        plan.CreateBuildGroup(data);
        plan.Init(BuildLoadType.允许动态加载);
        return plan;
    }
}
