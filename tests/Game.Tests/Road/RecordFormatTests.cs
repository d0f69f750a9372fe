namespace Tumbleway.Game.Tests;

public class RecordFormatTests : GameTest
{
    [Theory]
    [InlineData(5, "01100000 01000000 0161 0100 0000 0000 05000000 E703")]
    [InlineData(-2, "01100000 01000000 0161 0100 0000 0000 FEFFFFFF E703")]
    [InlineData(0, "01100000 01000000 0161 0100 6400 0000 E703")]
    [InlineData(1, "01100000 01000000 0161 0100 6500 0000 E703")]
    [InlineData(-1, "01100000 01000000 0161 0100 6600 0000 E703")]
    public void AnIntegerHasItsExactBytes(int value, string expected)
    {
        var root = new DataObject { type = 1 };
        root.SetInt("a", value);

        Assert.Equal(Hex(expected), DataObject.ToBytes(root));
        Assert.Equal(value, DataObject.FromBytes(Hex(expected))!.GetInt("a", 99));
        Assert.Equal(9f, DataObject.FromBytes(Hex(expected))!.GetFloat("a", 9));
    }

    [Fact]
    public void StringsAreListedOnceAndMissingValuesLeaveOnlyTheirKey()
    {
        var root = new DataObject();
        Assert.Equal(Hex("01100000 00000000 0000 E703"), DataObject.ToBytes(root));

        root.SetString("a", null);
        root.SetString("b", "a");
        Assert.Equal(Hex("01100000 02000000 0161 0162 0000 0200 0100 0000 E703"), DataObject.ToBytes(root));
    }

    [Fact]
    public void ARecordWritesEveryKeyUnlessOnlyItsChangesAreAskedFor()
    {
        var record = new BossRewardData { count = 5 };
        Assert.Equal(
            Hex("01100000 02000000 066974656D4944 05636F756E74 0000 6400 0000 0000 0100 05000000 E703"),
            DataSerializer.Serialize(record));
        Assert.Equal(
            Hex("01100000 01000000 05636F756E74 0000 0000 0000 05000000 E703"),
            DataSerializer.SerializeChanges(record, BossRewardFactory.Instance));
    }

    [Fact]
    public void OlderLayoutsAreReadAndNewerOnesAreNot()
    {
        // Wide codes, strings in place, an unknown code, and "chunks" as a plain array.
        var old = DataObject.FromBytes(Hex(
            "00100000 07000000 02000000 0161 026869 F4010000 07000000 066368756E6B73 01000000 03000000 E7030000 E7030000"))!;

        Assert.Equal((7, "hi"), (old.type, old.GetString("a", null)));
        Assert.Equal(3, Assert.Single(Assert.Single(old.GetDataObjectArray2("chunks", null)!)).type);
        Assert.Null(DataSerializer.Deserialize(Hex("02100000"), SegmentFactory.Instance));
    }

    [Fact]
    public void TooManyStringsAndDoubledKeysAreReported()
    {
        var root = new DataObject();
        root.SetStringArray("all", [.. Enumerable.Range(1, 9_999).Select(number => $"{number}")]);
        Assert.Equal("9999", DataObject.FromBytes(DataObject.ToBytes(root))!.GetStringArray("all", null)![^1]);

        root.SetInt("more", 1);
        root.SetInt("more", 2);
        Assert.Empty(DataObject.ToBytes(root));
        Assert.Equal(1, root.GetInt("more", 0));
        ExpectError("TOO MANY KEYS!!!! 10001");
        ExpectError("Duplicated key: more");
    }

    [Theory]
    [InlineData("", "ends too early")]
    [InlineData("01100000 FFFFFF7F", "cannot follow")]
    [InlineData("01100000 01000000 FFFFFFFF7F", "too long")]
    [InlineData("01100000 01000000 0161 0000 0500 0000 FFFFFFFF E703", "cannot follow")]
    [InlineData("01100000 01000000 0161 0000 0700 0000 00000070 E703", "cannot follow")]
    [InlineData("01100000 01000000 0161 0000 6400 0500 E703", "no string 5")]
    public void DamageIsNamed(string bytes, string reason) => AssertRefused(Hex(bytes), reason);

    [Fact]
    public void EndlessNestingAndFloodsOfObjectsAreRefused()
    {
        const string Start = "01100000 01000000 0161 0000";
        AssertRefused(Hex(Start + string.Concat(Enumerable.Repeat("0300 0000 0000", 100_000))), "too deeply");
        AssertRefused(
            Hex(Start + "0700 0000 00000100" + string.Concat(Enumerable.Repeat("0000 E703", 0x10000))), "too many objects");
    }

    [Theory]
    [InlineData(1e9f, 5, "too long")]
    [InlineData(float.NaN, 5, "too long")]
    [InlineData(100, 1e9f, "too wide")]
    [InlineData(5000, 1000, "river is too large")]
    public void ARoadThatWouldNeverBeBuiltIsRefused(float length, float halfWidth, string reason)
    {
        var segment = SegmentSequence.GenerateStraightSegment(length, null);
        segment.chunks![0][0].trackType = TrackMaterialType.River;
        segment.chunks[0][0].waypoints[1].halfWidth = halfWidth;
        AssertRefused(SegmentFile.Write(segment), reason);
    }

    [Fact]
    public void AHairpinWhoseMitreHasNoEndIsRefused()
    {
        var segment = SegmentSequence.GenerateStraightSegment(100, null);
        var chunk = segment.chunks![0][0];
        (chunk.trackType, chunk.waypointInterpolatorType) = (TrackMaterialType.River, WaypointInterpolatorType.直线);
        chunk.waypoints = [.. chunk.waypoints, chunk.waypoints[0] with { position = new(17.01f, 0, 0), halfWidth = 0 }];
        AssertRefused(SegmentFile.Write(segment), "It is too");
    }

    [Fact]
    public void APieceWhoseObstaclesHaveLostTheirPlacesIsRefused()
    {
        var bytes = Content.ReadBytes("Segments/Road_1_1314", SegmentFile.Extension)!;
        bytes[bytes.AsSpan().IndexOf("localPosition"u8)] ^= 1;
        AssertRefused(bytes, "heap");
    }

    [Theory]
    [InlineData(WaypointInterpolatorType.圆弧曲线, 100)]
    [InlineData(WaypointInterpolatorType.三次插值样条曲线, 0)]
    public void AChunkThatGivesNoRoadIsReported(WaypointInterpolatorType interpolator, float length)
    {
        Template.Require("Road/Surfaces").Copy();
        var segment = SegmentSequence.GenerateStraightSegment(length, null);
        segment.chunks![0][0].waypointInterpolatorType = interpolator;
        WriteContent("Segments/Road_9_9.bytes", SegmentFile.Write(segment));
        Assert.Null(AssetManager.GetRoadSystemObj("Road_9_9"));
        ExpectError("Chunk waypoints length < 2");
    }

    [Fact]
    public void AFileMayNameAnyKindOfSurface()
    {
        Template.Require("Road/Surfaces").Copy();
        Assert.All(Enum.GetValues<TrackMaterialType>(), surface =>
        {
            var segment = SegmentSequence.GenerateStraightSegment(40, null);
            segment.chunks![0][0].trackType = surface;
            var piece = new SceneObject();
            RoadModelConfig.CreateChunkFromSegmentGenerators(segment, piece, new SceneObject("model", piece));
            Assert.True(Probe.Down(new(0, 5, 20), out _, 10, Layer.Ground));
            piece.DestroyNow();
        });
    }

    [Fact]
    public void AMangledFileIsRefusedOrBuiltButNeverTakesMuch()
    {
        Template.Require("Road/Surfaces").Copy();
        var sound = SegmentFile.Read("piece", Content.ReadBytes("Segments/Road_1_19", SegmentFile.Extension)!) as SegmentSequence;
        sound!.builds![0].buildList = sound.builds[0].buildList![..3];
        sound.builds = sound.builds[..1];
        sound.obstacles = sound.obstacles![..1];
        byte[] original = SegmentFile.Write(sound);
        var (chance, refused) = (new Random(1), 0);
        for (int round = 0; round < 1500; round++)
        {
            byte[] bytes = original[..(round % 10 == 0 ? chance.Next(1, original.Length) : original.Length)];
            for (int change = chance.Next(4); change >= 0; change--)
            {
                bytes[chance.Next(bytes.Length)] = (byte)(chance.Next(2) == 0 ? 0x7F : chance.Next(256));
            }

            long before = GC.GetAllocatedBytesForCurrentThread();
            try
            {
                Build(SegmentFile.Read("piece", bytes));
            }
            catch (InvalidDataException)
            {
                refused++;
            }

            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 200_000_000);
        }

        Assert.InRange(refused, 200, 1300);
        Assert.All(TakeErrors(), error => Assert.Matches("^Duplicated key|Water类型|Chunk waypoints", error));
    }

    private static void Build(Segment? segment)
    {
        var root = new SceneObject();
        if (segment is not null)
        {
            RoadModelConfig.CreateChunkFromSegmentGenerators(segment, root, new SceneObject("model", root));
        }

        root.DestroyNow();
    }

    private static void AssertRefused(byte[] bytes, string reason)
    {
        string message = Assert.Throws<InvalidDataException>(() => SegmentFile.Read("Road_9_9", bytes)).Message;
        Assert.Contains("Road_9_9", message);
        Assert.Contains(reason, message);
    }

    private static byte[] Hex(string text) => Convert.FromHexString(text.Replace(" ", ""));
}
