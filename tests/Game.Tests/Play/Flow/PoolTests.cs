using System.Runtime.CompilerServices;

namespace Tumbleway.Game.Tests;

public class PoolTests : GameTest
{
    private readonly SpawnManager spawner;

    public PoolTests()
    {
        string[] empty =
        [
            "Obstacle/城市Box", "ObstacleSnow/雪地Box", "Obstacle/Plain", "Build/Shed", "Build/Pole", "Test/Coin",
            "Scene/CoverScene", "Scene/SelectScene",
        ];
        foreach (var path in empty)
        {
            WriteContent(path + ".xml", "<Object />");
        }
        spawner = new SceneObject("Pools").Add<SpawnManager>(pools =>
            (pools.prefabNames, pools.pickups, pools.CoinNum) = (["城市Box", "Plain", "Lost"], [Template.Load("Test/Coin")], 4));
    }

    private CopyPools Pools => spawner.Pools;

    /// <summary>Pools go by the template's name alone.</summary>
    [Fact]
    public void NoTwoThingsOfTheRoadShareAPool()
    {
        var pools = Template.Require("Road/Pools").Root.Require<SpawnManager>();
        Template?[][] tables = [pools.pickups, pools.props, pools.buffProps, pools.bossPrefabs, pools.enemys, pools.defendEnemyObstacles];
        var names = tables.SelectMany(table => table).OfType<Template>().Distinct().Select(template => template.Name)
            .Concat(pools.prefabNames.OfType<string>())
            .Concat(Content.List("Build", ".xml").Select(path => path["Build/".Length..]));

        Assert.Equal([], names.GroupBy(name => name).Where(group => group.Count() > 1).Select(group => group.Key));
    }

    [Fact]
    public void CopiesComeBackOnceAndGoOutInTheirOrder()
    {
        var (first, second) = (spawner.GetBuildObjectByName("Shed")!, spawner.GetBuildObjectByName("Shed")!);
        Assert.True(first is { Active: true, Parent: null, Position.Y: 1000 });
        foreach (var copy in new[] { first, second, first })
        {
            spawner.PutbackSpawnObject(copy);
        }
        Assert.Equal((2, 0), (Pools.SpareCount("Shed"), Pools.LentCount));
        Assert.Same(spawner.Owner, first.Parent);

        Assert.Same(first, spawner.GetBuildObjectByName("Shed"));
        Assert.True(first is { Active: false, Parent: null });
        second.DestroyNow();
        Assert.True(spawner.GetBuildObjectByName("Shed")!.Exists);
    }

    [Fact]
    public void AnEffectThatGoesWithItsBearerIsNoLongerLent()
    {
        var bearer = new SceneObject("Mech");
        PassingEffect.Show(Template.Load("Build/Shed"), bearer, Vector3.Zero);
        Assert.Equal(1, Pools.LentCount);

        bearer.DestroyNow();
        Assert.Equal(0, Pools.LentCount);
    }

    [Fact]
    public void WhateverALifeDidToItsPartsTheNextBeginsLikeTheFirst()
    {
        WriteContent("Build/Tower.xml", """
            <Object>
              <Object name="Top" position="0 3 0"><Object name="Flag" active="false" /></Object>
              <Object name="Door" />
            </Object>
            """);
        var tower = spawner.GetBuildObjectByName("Tower")!;
        tower.Active = true;
        var (top, door) = (tower.Child("Top")!, tower.Child("Door")!);
        tower.LocalScale = Vector3.One / 2;
        top.SetLocalPose(Vector3.One, Rotations.FromEuler(0, 90, 0), Vector3.Zero);
        (top.Active, top.Child("Flag")!.Active) = (false, true);
        door.SetParent(null);
        door.Position = Vector3.UnitX;
        spawner.PutbackSpawnObject(tower);

        Assert.Same(tower, spawner.GetBuildObjectByName("Tower"));
        Assert.Equal(
            (Vector3.One, new Vector3(0, 3, 0), Quaternion.Identity, Vector3.One),
            (tower.LocalScale, top.LocalPosition, top.LocalRotation, top.LocalScale));
        Assert.Equal((true, false), (top.Active, top.Child("Flag")!.Active));
        Assert.Equal(Vector3.UnitX, door.Position); // somebody else has it now
    }

    [Theory]
    [InlineData(1, BuildStyle.普通, "城市Box")]
    [InlineData(1, BuildStyle.雪地, "雪地Box")]
    [InlineData(2, BuildStyle.雪地, "Plain")]
    public void AnObstacleComesInItsStyleIfItHasOne(int id, BuildStyle style, string name) =>
        Assert.Equal(name, spawner.GetSpawnObject(id, style)!.Name);

    [Fact]
    public void WhatIsNotInTheTablesGivesNothing()
    {
        Assert.NotNull(spawner.GetSpawnObject(SpawnType.收集物, 1));
        Assert.All([(SpawnType.收集物, 0), (SpawnType.收集物, 2), (SpawnType.Fish, 1), (SpawnType.道具, 1)],
            ((SpawnType Type, int Id) take) => Assert.Null(spawner.GetSpawnObject(take.Type, take.Id)));
        Assert.Null(spawner.GetBuildObjectByName("Palace"));
        Assert.Null(spawner.GetSpawnObject(3, BuildStyle.普通));
        ExpectError("ID: 3");
    }

    [Fact]
    public void TheTableStocksThePoolsWhileTheBarFills()
    {
        var bar = new SceneObject().Add<AssetManager>();
        var isDone = false;
        spawner.Init(Table(("Shed", 3), ("Palace", 1), ("Pole", 1)), () => isDone = true);
        Assert.InRange(bar.loadedAssetPercent, 0.7f, 0.99f);
        RunUntil(() => isDone);

        Assert.Equal(1, bar.loadedAssetPercent);
        Assert.Equal([3, 2, 4], new[] { "Shed", "Plain", "Coin" }.Select(Pools.SpareCount));
        ExpectError("Build: Palace");
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 4)]
    public void ASceneChangeDiscardsPoolsButNeverTemplates(bool isLow, int shedsKept)
    {
        QualityManager.isLow = isLow;
        spawner.Init(Table(("Shed", 4)), null);
        Run(1);
        spawner.LoadSceneObject(2, Table(("Pole", 70)), null);
        Assert.InRange(Pools.SpareCount("Pole"), 1, 69);
        Run(1);
        Assert.Equal((shedsKept, 70), (Pools.SpareCount("Shed"), Pools.SpareCount("Pole")));

        spawner.LoadSceneObject(1, null, null);
        Run(1);
        Assert.NotNull(spawner.GetBuildObjectByName("Shed"));
        Assert.NotNull(spawner.GetSpawnObject(1, BuildStyle.普通));
    }

    [Fact]
    public void OnlyTheCountryOfTheRunIsKept()
    {
        new SceneObject().Add<MapRandom>();
        var road = World.First<MapRandom>()!.Owner.Add<GroundManager>();
        var table = Table(("Shed", 8), ("Pole", 30), ("Plain", 2));
        WriteContent("Build/Plain.xml", "<Object />");
        (table.buildDataList[0].countries, table.buildDataList[1].countries) = ([0, 2], [1]);
        spawner.Init(table, null);
        Run(1);
        Assert.Equal([8, 0, 4], new[] { "Shed", "Pole", "Plain" }.Select(Pools.SpareCount));
        var shed = spawner.GetBuildObjectByName("Shed")!;
        var template = WeakTemplate("Shed");

        spawner.Country.Enter(1);
        Step();
        Assert.InRange(Pools.SpareCount("Pole"), 0, 10);
        Run(1);
        spawner.PutbackSpawnObject(shed);
        Run(1.1f);

        Assert.Equal([0, 30, 4], new[] { "Shed", "Pole", "Plain" }.Select(Pools.SpareCount));
        Assert.False(shed.Exists);
        GC.Collect();
        Assert.False(template.IsAlive);

        spawner.Country.Enter(2);
        Step(6);
        spawner.Country.Enter(1);
        Step(6);
        spawner.Country.Enter(2);
        Run(1);
        Assert.Equal([8, 0, 4], new[] { "Shed", "Pole", "Plain" }.Select(Pools.SpareCount));
    }

    [Fact]
    public void APlaceBehindAGateHasItsSceneryUntilTheRunEnds()
    {
        new SceneObject().Add<MapRandom>();
        World.First<MapRandom>()!.Owner.Add<GroundManager>();
        WriteContent("Build/Buoy.xml", "<Object />");
        var table = Table(("Shed", 8));
        table.buildDataList[0].countries = [0];
        table.placeDataList = [new(), new() { buildDataList = [.. Table(("Shed", 9), ("Buoy", 40), ("Pole", 5)).buildDataList] }];
        spawner.Init(table, null);
        Run(1);

        spawner.Country.Visit(1);
        RunUntil(() =>
        {
            Thread.Sleep(1); // it is read on another thread
            return Pools.SpareCount("Pole") == 5;
        });
        Assert.Equal(9, Pools.SpareCount("Shed"));
        spawner.Country.Enter(0);
        Run(1);
        Assert.Equal((9, 0), (Pools.SpareCount("Shed"), Pools.SpareCount("Pole")));

        // What it has many of waits for the next visit.
        Assert.Equal(40, Pools.SpareCount("Buoy"));
        spawner.Country.Visit(1);
        RunUntil(() =>
        {
            Thread.Sleep(1);
            return Pools.SpareCount("Pole") == 5;
        });
        Assert.Equal(40, Pools.SpareCount("Buoy"));
    }

    [Fact]
    public void SparklesComeAtMostTenTimesASecond()
    {
        var assets = new SceneObject().Add<AssetManager>(manager => manager.pickUpParticle = Template.Load("Test/Coin"));
        Assert.NotNull(assets.getPickupParticle(false));
        Run(0.05f);
        Assert.Null(assets.getPickupParticle(false));
        Run(0.1f);
        Assert.NotNull(assets.getPickupParticle(false));
    }

    [Fact]
    public void AMarkerBorrowsItsCopiesStepByStepAndReturnsThem()
    {
        var marker = new SceneObject().Add<ObjectSpawn>(spawn =>
            (spawn.type, spawn.objPosition) = ((SpawnType)1, [Vector3.Zero, Vector3.UnitX]));
        marker.CreateObject();
        Assert.Single(marker.Owner.Children);
        Step();
        Assert.True(marker.Owner.Children[1] is { Name: "Plain", LocalPosition.X: 1, LocalScale.Y: 1 });
        marker.DestroySpawn();
        Step(2);
        Assert.Equal(2, Pools.SpareCount("Plain"));
    }

    [Fact]
    public void AMotorSwingsItsChildBetweenItsEndsAndRestsOutOfSight()
    {
        var motor = new SceneObject().Add<ObstacleMotorCS>();
        var child = motor.child = new SceneObject("Child", motor.Owner);
        RunUntil(() => motor.A_B, 1);
        Assert.InRange(child.Position.Z, -2, -1.8f);
        RunUntil(() => !motor.A_B, 1);
        Run(0.3f);
        motor.Enabled = false;
        Step();
        Assert.Equal(Vector3.Zero, child.Position);
    }

    [Fact]
    public void TheCoinToolLaysItsCoinsFromEndToEndOfItsSpline()
    {
        var tool = new SceneObject().Add<SpawnCreater>(creater =>
            (creater.goldNum, creater.splinePointsPos) = (7, [Vector3.Zero, new(0, 3, 5), new(0, 0, 10)]));
        tool.ShowSpineController();
        Assert.True(tool.CreateSpawn());
        AssertNear(new Vector3(0, 3, 5), tool.GetGolds()[3].Position);
        AssertNear(new Vector3(0, 0, 10), tool.GetGolds()[6].Position);
        tool.Clear();
        Assert.Empty(tool.Owner.Children);
    }

    // Inlined, it would leave the template on the test's own stack.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference WeakTemplate(string build) => new(spawner.GetBuildPrefab(build));

    private static PreloadingData Table(params (string Name, int Count)[] builds) => new()
    {
        buildDataList = [.. builds.Select(build => new PreloadingBuildData { buildName = build.Name, count = build.Count })],
        obstacleDataList = [new() { obstacleID = 2, count = 2 }],
    };
}
