namespace Tumbleway.Game.Tests;

/// <summary>A road that an author has taken apart into objects.</summary>
public class AuthoringTests : TrackTest
{
    private readonly SegmentGeneratorEditorBehavior editor;

    public AuthoringTests()
    {
        editor = new SceneObject("Road_9_9").Add<SegmentGeneratorEditorBehavior>();
        var bend = Straight(20);
        bend.waypoints[1] = At(0, 20, 30);
        editor.SetDataSerializable(new SegmentSequence { chunks = [[Straight(30), bend, Straight(10)]] });
        foreach (var chunk in Sequence.chunks![0])
        {
            (chunk.trackType, chunk.waypointInterpolatorType) = (TrackMaterialType.Snow, WaypointInterpolatorType.直线);
        }
        editor.CreateProxyGameObjects();
    }

    private SegmentSequence Sequence => (SegmentSequence)editor.GetDataSerializable()!;
    private DataSerializableArrayBehavior Chunks =>
        editor.GetArrayBehavior("chunks")!.Owner.Children[0].Require<DataSerializableArrayBehavior>();

    [Fact]
    public void PartsAreNamedAsAnAuthorReadsThem()
    {
        Assert.Equal(["Chunks", "Obstacles", "Builds"], editor.Owner.Children.Select(child => child.Name));
        Assert.Equal(["Waypoints", "Start Position"], Chunks.GetSortedProxies()[0].Owner.Children.Select(child => child.Name));
        Assert.Equal("1-TrackWaypoint", Point(0, 1).Owner.Name);
    }

    /// <summary>The three middle numbers are the angles given to the waypoint, and the last three those that it keeps.</summary>
    [Theory]
    [InlineData(0, 0, 0, 40, 0, 0, 0, 0)]
    [InlineData(2, 1, 10, 90, 15, 0, 90, 0)]
    [InlineData(1, 1, 10, 90, 0, 0, 90, 0)]
    [InlineData(1, 1, 0, 90, 15, 0, 90, 15)]
    [InlineData(1, 0, 5, 5, 5, 0, 0, 0)]
    public void WaypointsSnapToWhatCanBeJoined(int chunk, int number, float x, float y, float z, float keptX, float keptY, float keptZ)
    {
        var point = Point(chunk, number);
        point.Owner.LocalEuler = new(x, y, z);
        point.Owner.LocalPosition += Vector3.UnitX;
        Assert.True(editor.EditUpdate());
        AssertNear(new(keptX, keptY, keptZ), Rotations.ToEuler(point.Owner.LocalRotation), 0.01f);
        Assert.Equal(number == 0 ? 0 : 1, point.Owner.LocalPosition.X, 0.001f);
        Assert.Equal(point.Owner.LocalPosition, Sequence.chunks![0][chunk].waypoints[number].position);
    }

    [Fact]
    public void AMovedBendCarriesTheRestAlongAndTheTextRemembersAll()
    {
        List<string> told = [];
        DataSerializableBehavior.editorEvent = changed => told.Add(changed.SaveEncodedData());
        Assert.False(editor.EditUpdate());
        Point(1, 1).Owner.LocalPosition = new(5, 0, 25);
        Assert.True(editor.EditUpdate());
        AssertNear(new(5, 0, 55), Chunks.GetSortedProxies()[2].Owner.LocalPosition);

        var added = Chunks.GetSortedProxies()[0].GetArrayBehavior("waypoints")!.AddEmptyProxy();
        added.Owner.LocalPosition = new(0, 0, 50);
        editor.EditUpdate();
        Assert.Equal([30, 50], Sequence.chunks![0][0].waypoints[1..].Select(point => point.position.Z));
        Point(1, 1).Owner.Parent!.Parent!.DestroyNow();
        editor.EditUpdate();

        var again = new SceneObject().Add<SegmentGeneratorEditorBehavior>(made => made.encodedData = told[^1]);
        var stored = ((SegmentSequence)again.GetDataSerializable()!).chunks![0];
        Assert.Equal([3, 2], stored.Select(chunk => chunk.waypoints.Length));

        again.LoadEncodedData("what?");
        Assert.Null(again.GetDataSerializable());
        ExpectError("holds no sound record");
    }

    [Fact]
    public void BakedLightIsTakenFromPreparedPiecesAndGivenBack()
    {
        var baking = new SceneObject("Baking").Add<RoadBakingReceiver>();
        foreach (var plan in new[] { 0, 1, 1 })
        {
            var road = new SceneObject("Road_9_9", baking.Owner);
            road.Add<RoadBakingTools>().buildId = plan;
            new SceneObject("Mesh", new SceneObject("model", road)).Add<MeshRenderer>().LightmapIndex = 4 + plan;
        }
        baking.SaveData();

        ExpectError("第1个装饰已存在，忽略");
        Assert.Equal([0, 1], baking.roadBakingDic["Road_9_9"].Select(record => record.buildId));
        Assert.Null(baking.GetRoadBakingData("Road_9_9", 2));
        var shown = new SceneObject("Road_9_9");
        var mesh = new SceneObject("Mesh", new SceneObject("model", shown)).Add<MeshRenderer>();
        RoadBakingReceiver.Apply(RoadBakingReceiver.Instance!.GetRoadBakingData("Road_9_9", 1), shown);
        Assert.Equal(5, mesh.LightmapIndex);
        RoadBakingReceiver.Apply(null, shown);
        Assert.Equal(-1, mesh.LightmapIndex);
    }

    [Fact]
    public void ASeedGivesTheSameEndlessRoadAgain()
    {
        new SceneObject().Add<TrackChunkBehaviorPool>();
        var road = new SceneObject().Add<Shuffled>(made => made.Choice = [Sequence, new() { id = "S", chunks = [[Straight(16)]] }]);
        road.Choice[1].chunks![0][0].trackType = TrackMaterialType.Snow;
        string[] Names()
        {
            road.SetRandomSeed(1);
            road.Reset(12);
            TrackChunk? last = null;
            return [.. Enumerable.Range(0, 20).Select(_ =>
            {
                var made = road.GetNextChunk(last, 0)!;
                last = made.chunk;
                return made.Owner.Name;
            })];
        }

        var names = Names();
        Assert.StartsWith("12-", names[0]);
        Assert.Contains(names, name => name.EndsWith("-S"));
        Assert.Equal(names, Names());
        Assert.InRange(road.DistanceCounter, 200, 800);
    }

    private DataSerializableProxyBehavior Point(int chunk, int number) =>
        Chunks.GetSortedProxies()[chunk].GetArrayBehavior("waypoints")!.GetSortedProxies()[number];

    private sealed class Shuffled : TrackGenerator
    {
        public SegmentSequence[] Choice = [];

        protected override Segment SelectSegmentGenerator() => Choice[rndMisc.Range(0, Choice.Length)];
    }
}
