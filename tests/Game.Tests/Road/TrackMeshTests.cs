/*
 * Builds single stretches of road and checks the meshes and colliders that come out: surface,
 * shoulders, walls, caves and water. Most tests go through `Build`, which prepares a chunk, lays
 * its rows 8 units apart and hands it to a `TrackChunkBehavior`; `MeshOf` then fetches the mesh of
 * a named child. Expected vertex counts follow from that spacing, as rows times vertices per row.
 * `HasGround` asks the physics instead, since what is seen and what carries a runner can differ.
 */
namespace Tumbleway.Game.Tests;

public class TrackMeshTests : TrackTest
{
    [Fact]
    public void TheSurfaceFacesUpCarriesRunnersAndRunsItsTileToAndFro()
    {
        Surface.isOpenRoadMaterial = true;
        var built = Build(64, chunk => chunk.trackMeshGenerator = new TrackMeshGeneratorDefault());
        var mesh = MeshOf(built, "Track");

        // A length of 64 in steps of 8 gives 9 rows of 4 vertices. Each of the 8 gaps has 3 quads,
        // which are 6 triangles of 3 indices.
        Assert.Equal((9 * 4, 8 * 6 * 3), (mesh.VertexCount, mesh.Triangles.Length));
        Assert.All(mesh.Normals.ToArray(), normal => AssertNear(Vector3.UnitY, normal));
        Assert.Equal([0, 0.25f, 0.75f, 1], mesh.TextureCoordinates[..4].ToArray().Select(uv => uv.X));
        // The tile reaches its end after 4 rows, or 32 units, and then runs backwards, so no seam
        // shows where it repeats.
        Assert.Equal([0, 0.25f, 0.5f, 0.75f, 1, 0.75f, 0.5f, 0.25f, 0], Offsets(mesh, 4));
        Assert.Equal(("Track", Layer.Ground), (built.trackObj!.Tag, built.trackObj.Layer));
        Assert.True(HasGround(5.9f, 60));
        // The road is 6 wide on each side, and the collider ends there too.
        Assert.False(HasGround(6.1f, 60));
    }

    [Theory]
    [InlineData(0.4f, true)]
    [InlineData(0.6f, false)]
    public void RowsThatLieTooCloseArePaintedRed(float length, bool isRed)
    {
        var mesh = MeshOf(Build(length, chunk => chunk.trackMeshGenerator = new TrackMeshGeneratorDefault()), "Track");
        // Only the last row is marked, being too close to the one before it; the limit lies
        // between 0.4 and 0.6.
        Assert.Equal((Colour.White, isRed ? new Colour(1, 0, 0) : Colour.White), (mesh.Colours[0], mesh.Colours[^1]));
    }

    [Fact]
    public void AnEmptyLaneIsAHole()
    {
        var built = Build(16, chunk => chunk.trackMeshGenerator = new TrackMeshGeneratorDefault { isEmptyMiddle = true });
        Assert.All(MeshOf(built, "Track").Colours.ToArray(), colour => Assert.Equal(Colour.White, colour));
        // The hole reaches from -2 to 2, the middle third of a road 12 wide.
        Assert.Equal([true, false, false, true], new[] { -2.1f, -1.9f, 1.9f, 2.1f }.Select(x => HasGround(x, 5)));
    }

    [Fact]
    public void TubesHangBelowTheLineAndCarryAFlatStrip()
    {
        var mesh = MeshOf(
            Build(8, chunk => chunk.trackMeshGenerator = new TrackMeshGeneratorDefault3D { showRightTrack = true }), "Track");

        // The tube is a closed ring, so its fifth corner repeats the first. Its top lies on the
        // line and it reaches down to -1.
        AssertRow(mesh, new(1.5f, 0), new(2.5f, 0), new(2.5f, -1), new(1.5f, -1), new(1.5f, 0));
        // The strip that carries runners is wider than the tube: it holds at 1.1 and 2.9, while
        // the tube spans 1.5 to 2.5.
        Assert.Equal([false, true, true], new[] { 0.9f, 1.1f, 2.9f }.Select(x => HasGround(x, 4)));
    }

    [Fact]
    public void AnUnseenSurfaceCanStillBeRunOn()
    {
        var built = Build(8, chunk => chunk.trackMeshGenerator = new TrackMeshGeneratorEmpty { needCollider = true });
        // There is no mesh to draw, so only the collider can answer the probe below.
        Assert.Null(built.trackObj!.Require<MeshRenderer>().Mesh);
        Assert.True(HasGround(0, 4));
    }

    [Fact]
    public void WaterNeedsItsMaterialAndTheOpenSeaIsOneQuad()
    {
        Build(8, chunk => chunk.trackMeshGenerator = new TrackMeshGeneratorWater());
        // No surface of the water kind exists yet, so the build above must log this error.
        ExpectError("Water类型");

        var water = AddSurface<TrackMaterialWater>(TrackMaterialType.Water);
        water.material = Material.Require("Materials/Water");
        var sea = Build(80, chunk =>
        {
            (chunk.trackMeshGenerator, chunk.trackType) = (new TrackMeshGeneratorWater(), TrackMaterialType.Water);
            // At this width the water becomes one quad; ordinary rows over 80 units would give 11
            // rows.
            chunk.waypoints[0].halfWidth = chunk.waypoints[1].halfWidth = 600;
        });
        Run(10);

        Assert.Equal(4, MeshOf(sea, "Track").VertexCount);
        // After 10 seconds the offset is (1, 0.5), so it moves by 0.1 and 0.05 per second.
        AssertNear(new(1, 0.5f, 0), water.material.GetVector("_WaveOffset").AsVector3(), 0.01f);
    }

    [Fact]
    public void AWideningRiverKeepsItsRowsEqualAndWavesOnlyBetweenItsEnds()
    {
        AddSurface<TrackMaterial>(TrackMaterialType.River);
        new SceneObject().Add<WaveCurve>().Curve1 = Curve.Constant(2);
        var built = Build(24, chunk =>
        {
            (chunk.trackMeshGenerator, chunk.trackType) = (new TrackMeshGeneratorDefault(), TrackMaterialType.River);
            chunk.waypoints[1].halfWidth = 9;
        });
        built.AddGroundWave(null);
        var (mesh, wave) = (MeshOf(built, "Track"), built.trackObj!.Require<GroundWave>());
        // A length of 24 gives 4 rows, and each has 10 vertices although the road widens from 6 to
        // 9, so index 30 starts the last row.
        Assert.Equal(4 * 10, mesh.VertexCount);
        Assert.Equal((-6, 6, -9, 9), (mesh.Positions[0].X, mesh.Positions[9].X, mesh.Positions[30].X, mesh.Positions[39].X));

        Run(0.1f);
        // The wave does nothing until it is enabled, even though a curve is there.
        Assert.Equal(0, mesh.Bounds.Max.Y);
        wave.Enabled = true;
        wave.UpdateCurve();
        // The first and last rows stay at 0, so that the river still meets its neighbours. Taking
        // the lowest vertex shows that whole inner rows rise.
        Assert.Equal([0, 2, 2, 0], mesh.Positions.ToArray().Chunk(10).Select(row => row.Min(vertex => vertex.Y)));
        // The probe only reaches from 0.5 down to -0.5, so a hit here means that the collider
        // stayed flat while the mesh rose to 2.
        Assert.True(HasGround(0, 12));
        wave.CalcVerticle(out int start, out int end);
        // Both ends are included: these are the ten vertices of the second row.
        Assert.Equal((10, 19), (start, end));
    }

    [Fact]
    public void SeamsAreSmoothedBetweenTwins()
    {
        var builder = new MeshBuilder();
        RoadVertex[] slopes = [new(new(-2, 1, 0)), new(new(-1, 0, 0)), new(new(1, 0, 0)), new(new(2, 1, 0))];
        builder.AddRow(RowKind.SidewallHill, starts: true, slopes);
        builder.AddQuadNCT(slopes[0], slopes[1], slopes[2], slopes[3], MeshBuilder.TriangleOrder.Clockwise);
        AssertNear(Vector3.UnitX, builder.Tangents[1].AsVector3());

        builder.SmoothSidewallTangents();
        // The cosine and sine of 22.5 degrees, halfway between the level middle and the side that
        // climbs at 45 degrees from (1, 0) to (2, 1).
        AssertNear(new(0.924f, 0.383f, 0), builder.Tangents[1].AsVector3());
        Assert.Equal(builder.Tangents[1], builder.Tangents[2]);

        // Starts an empty mesh, so vertex numbers begin at 0 again.
        builder.CreateNewMesh();
        builder.AddRow(RowKind.SidewallHill, starts: true, slopes);
        RoadVertex[] wider = [.. slopes.Select(slope => new RoadVertex(slope.Position * 2 + Vector3.UnitZ))];
        builder.AddRow(RowKind.SidewallHill, starts: false, wider);
        var mesh = builder.GetMesh();
        builder.MergeSidewallNormals(mesh);
        // With 4 vertices in a row, 5 and 6 are the next row's counterparts of 1 and 2.
        Assert.Equal((mesh.Normals[1], mesh.Normals[2]), (mesh.Normals[5], mesh.Normals[6]));
    }

    [Fact]
    public void ShouldersStackOutwardsAndTheWallsStandOnTheirEnds()
    {
        (Surface.TextureWidth, Surface.TextureHeight) = (4, 4);
        var strip = new RoadShoulderTextureAttribute { textureRect = new(0, 0, 5, 5), textureLen = 16, shoulderWidth = 1 };
        Surface.leftRoadShoulder = [strip, new() { shoulderWidth = 2, angle = 90 }];
        Surface.rightRoadShoulder = [strip];
        var built = Build(32, chunk =>
        {
            chunk.roadShoulderMeshGenerator = new RoadShoulderMeshGeneratorDefult { needMeshCollider = true };
            chunk.sidewallMeshGenerator = new SidewallMeshGeneratorWall { sideWallHeight = 50 };
        });

        var strips = MeshOf(built, "RoadShoulder");
        // Rows 8 apart on a tile of 16 step by a half. The row at 16 is laid twice, once as 1 and
        // once as 0, so that the tile can start again without running backwards.
        Assert.Equal([0, 0.5f, 1, 0, 0.5f, 1], Offsets(strips, 2).Take(6));
        // On the left, the second strip stands upright from the outer end of the first, from (-7,
        // 0) to (-7, 2). The right has only its flat strip.
        Vector2[] starts = [new(-7, 0), new(-6, 0), new(-7, 2), new(-7, 0), new(6, 0), new(7, 0)];
        Assert.Equal(
            starts, strips.Positions.ToArray().Where(corner => corner.Z == 0).Select(corner => Vector2.Round(new(corner.X, corner.Y))));
        // Each wall hangs 50 down from the outer end of its shoulders, so the left one starts at 2
        // and the right one at 0.
        AssertRow(MeshOf(built, "Sidewall"), new(-7, -48), new(-7, 2), new(7, 0), new(7, -50));
        Assert.True(HasGround(6.5f, 10));

        built.chunk!.sidewallMeshGenerator = new SidewallMeshGeneratorEmpty();
        // Building again on the same object must switch off the wall left from the first time and
        // keep the shoulders.
        built.Init(built.chunk, new TrackPointGeneratorDefault(), null, null);
        Assert.False(built.Owner.Child("Sidewall")!.Active);
        Assert.True(built.Owner.Child("RoadShoulder")!.IsActiveInWorld);
    }

    [Fact]
    public void ARoadCanBeShownWithoutAPiece()
    {
        Surface.isOpenRoadMaterial = true;
        var (bend, wasted) = (Straight(20), Straight(0));
        bend.waypoints[1] = At(0, 20, 90);
        var segment = new SegmentSequence { chunks = [[Straight(30), bend, Straight(10)], [Straight(40), wasted, Straight(40)]] };
        Assert.All(segment.chunks.SelectMany(track => track), chunk =>
        {
            (chunk.trackType, chunk.trackMeshGenerator) = (TrackMaterialType.Snow, new TrackMeshGeneratorDefault());
            chunk.waypointInterpolatorType = WaypointInterpolatorType.直线;
        });

        var stage = new SceneObject { Position = new(100, 0, 0) };
        RoadBakingTools.CreateSegments(segment, stage);

        Assert.Equal(["track1", "track2"], stage.Children.Select(track => track.Name));
        Assert.Equal(["chunk1", "chunk2", "chunk3"], stage.Child("track1")!.Children.Select(chunk => chunk.Name));
        AssertNear(new(0, 0, 30), stage.Child("track1/chunk2")!.LocalPosition);
        // Each stretch starts where the one before it ends: 30, then 30 + 20.
        AssertNear(new(0, 0, 50), stage.Child("track1/chunk3")!.LocalPosition);
        // The stage stands at 100, so a last stretch that went straight on would end at 106 on
        // this side; only one that turned right reaches 108.
        Assert.True(HasGround(108, 50), "The last stretch leads to the right, as the bend does");
        // The stretch without length logs the error below, and neither it nor the one after it is
        // made.
        Assert.Equal("chunk1", Assert.Single(stage.Child("track2")!.Children).Name);
        ExpectError("Chunk waypoints length < 2");
    }

    [Theory]
    [InlineData(200, 0)]
    [InlineData(100, 6)]
    public void WallsOfDifferentHeightsAreCapped(float height, int caps)
    {
        var last = new TrackChunk { sidewallMeshGenerator = new SidewallMeshGeneratorWall() };
        var built = Build(
            8, chunk => chunk.sidewallMeshGenerator = new SidewallMeshGeneratorWall { sideWallHeight = height }, last);
        // Two rows of 4 make 8 vertices. A height equal to the previous wall's adds nothing, while
        // a different one adds 6 caps of 4 vertices, 32 in all.
        Assert.Equal(8 + 4 * caps, MeshOf(built, "Sidewall").VertexCount);
    }

    [Fact]
    public void CavesAreSeenFromInsideAndLitAtIntervals()
    {
        var built = Build(40, chunk =>
        {
            chunk.sidewallMeshGenerator = new SidewallMeshGeneratorCave { roofWidthPercent = 0.5f };
            chunk.extraSidewallMeshGenerator = new ExtraSidewallMeshGeneratorBigCave();
            chunk.waypointModifier = new WaypointModifierCaveLighting();
        });
        var (cave, cavern) = (MeshOf(built, "Sidewall"), MeshOf(built, "Extra Sidewall"));

        // The roof edges stand at 3, half of the road's 6, as `roofWidthPercent` says.
        AssertRow(cave, new(6, 0), new(3, 10), new(0, 15), new(-3, 10), new(-6, 0));
        // The wall on the right faces left and the roof faces down, so both turn towards the
        // runner.
        Assert.True(cave.Normals[0].X < 0 && cave.Normals[2].Y < 0);
        // Rows 0 and 3 are lit, one in every three, which is 24 units apart.
        Assert.Equal(
            [true, false, false, true, false, false], cave.Colours.ToArray().Chunk(5).Select(row => row[0] == Colour.White));
        AssertRow(cavern, new(200, -370), new(200, 30), new(0, 130), new(-200, 30), new(-200, -370));
        // The cavern has only 3 rows, although the road itself is laid in 6.
        Assert.Equal(3 * 5, cavern.VertexCount);
    }

    [Fact]
    public void HillsGrowFromThoseBefore()
    {
        var last = new TrackChunk { sidewallMeshGenerator = new SidewallMeshGeneratorHill { sidewallLength = 100 } };
        var hills = new SidewallMeshGeneratorHill { sidewallAngle = 30 };
        var mesh = MeshOf(Build(16, chunk => chunk.sidewallMeshGenerator = hills, last), "Sidewall");
        // At 30 degrees the height is half the length, so the previous hill's 100 gives 50 in the
        // first row, and the hill grows evenly from there over the 3 rows.
        Assert.Equal([50, 75, 100], mesh.Positions.ToArray().Chunk(4).Take(3).Select(row => MathF.Round(row[0].Y)));
    }

    [Fact]
    public void TheFirstMaterialOfAKindWins()
    {
        AddSurface<TrackMaterial>(TrackMaterialType.Snow);
        // The base class already set up a Snow surface; the second one is reported and ignored. A
        // kind without a surface gives null.
        Assert.Same(Surface, TrackMaterialFactory.Instance!.GetMaterial(TrackMaterialType.Snow));
        Assert.Null(TrackMaterialFactory.Instance.GetMaterial(TrackMaterialType.River));
        ExpectError("Duplicated track material type 'Snow'");
    }

    /// <summary>One that is rebuilt keeps its meshes to itself.</summary>
    [Fact]
    public void LastingRoadsThatAreAlikeShareTheirMeshes()
    {
        Mesh[] meshes = [MeshOfRoad(16, true), MeshOfRoad(16, true), MeshOfRoad(32, true), MeshOfRoad(16, false)];
        Assert.Same(meshes[0], meshes[1]);
        // The two equal lasting roads count as one; the longer road and the one that is not
        // lasting have meshes of their own.
        Assert.Equal(3, meshes.Distinct().Count());
        Assert.True(meshes[0].IsLike(meshes[3]));

        static Mesh MeshOfRoad(float length, bool isLasting) => MeshOf(
            Build(length, chunk => chunk.trackMeshGenerator = new TrackMeshGeneratorDefault(), isLasting: isLasting), "Track");
    }

    /// <summary>
    /// `prepare` runs before the chunk is initialised, and `IsLasting` is set before the behavior
    /// is, because both must be known when the meshes are made. `last` is the stretch before this
    /// one, which walls and hills join on to.
    /// </summary>
    private static TrackChunkBehavior Build(float length, Action<TrackChunk> prepare, TrackChunk? last = null, bool isLasting = false)
    {
        var chunk = Straight(length);
        prepare(chunk);
        chunk.Init(8, false);
        var behavior = new SceneObject().Add<TrackChunkBehavior>(road => road.IsLasting = isLasting);
        behavior.Init(chunk, new TrackPointGeneratorDefault(), last, null);
        return behavior;
    }

    private static Mesh MeshOf(TrackChunkBehavior built, string path) => built.Owner.Child(path)!.Require<MeshRenderer>().Mesh!;

    /// <summary>
    /// How far along the tile each row lies, taken from its first vertex. `rowWidth` must be the
    /// mesh's real number of vertices per row, or the values come from the wrong ones.
    /// </summary>
    private static IEnumerable<float> Offsets(Mesh mesh, int rowWidth) =>
        mesh.TextureCoordinates.ToArray().Chunk(rowWidth).Select(row => 1 - row[0].Y);

    /// <summary>
    /// Compares only the first vertices of the mesh, which must lie at z = 0.
    /// </summary>
    private static void AssertRow(Mesh mesh, params Vector2[] firstRow) =>
        Assert.All(firstRow.Index(), corner => AssertNear(new(corner.Item, 0), mesh.Positions[corner.Index]));

    /// <summary>
    /// Looks 1 unit down from a height of 0.5, so it finds only ground between 0.5 and -0.5.
    /// </summary>
    private static bool HasGround(float x, float z) => Probe.Ray(new(x, 0.5f, z), -Vector3.UnitY, out _, 1, Layer.Ground);
}
