/*
 * Checks how records turn into bytes and back, mostly by comparing bytes or stored keys, so that
 * the records need no equality of their own. `Filled` builds a record from the fields that
 * `RecordLayout` lists, `DataSerializer` writes it, and `KeysOf` or `Read` turns the bytes into a
 * list of keys or a fresh record. Other tests put values into a `DataObject` by hand to see what a
 * record makes of input that doesn't fit it.
 */
using System.Collections;

namespace Tumbleway.Game.Tests;

public class RecordTests : GameTest
{
    /// <summary>
    /// The last number `Filled` handed out. xUnit makes a new instance for each test case, so it
    /// starts from 0 in each.
    /// </summary>
    private int counter;

    /// <summary>
    /// `count` is the number of keys a filled record writes, and `keys` names those from index
    /// `from` on: for `ObstacleGroupData` its four names are compared with keys 16 to 19 of 23. The
    /// space in "PointA " belongs to the key, since `Split` trims nothing.
    /// </summary>
    [Theory]
    [InlineData(typeof(ObstacleGroupData), 23, 16, "defendEnemyObstacle,gamePushItem,turnBasedStop,enemyTurns")]
    [InlineData(typeof(ObstacleComponentFieldInfoData), 80, 56, "resurrectPos,moreDataList,obstacleCurved")]
    [InlineData(typeof(ObstacleContainerFieldInfoData), 21, 15, "PointB,rotationSmooth")]
    [InlineData(typeof(ObstacleMoreData), 6, 0, "state,gapTime,type,Vec,time,str")]
    [InlineData(typeof(EnemyControlData), 54, 35, "PointA ,PointB ,pointA,pointB,Speed ,isLoop ")]
    [InlineData(typeof(DefendEnemyObstacleData), 31, 24, "Rot_localRotation")]
    [InlineData(typeof(PlebData), 27, 0, "localPosition,localRotation,localScale,plebId")]
    [InlineData(typeof(PickupSpawnGroupData), 28, 6, "position,spawnType,spawnID")]
    [InlineData(typeof(CameraParameterRecorderData), 18, 8, "moveType,AutoClose")]
    [InlineData(typeof(DeadTriggerData), 7, 5, "colliderSize,resurrectPosition")]
    [InlineData(typeof(BuildHoleControlData), 5, 0, "buildName,localPosition,localRotation,localScale,hideHolesIndex")]
    [InlineData(typeof(GamePushItemData), 5, 3, "radius,center")]
    [InlineData(typeof(SegmentSequence), 8, 0, "chunks,obstacles,builds,buildLoadType")]
    [InlineData(typeof(TrackChunk), 13, 9, "trackType,position,rotation,keepRoadID")]
    [InlineData(typeof(SidewallMeshGeneratorHill), 2, 0, "sideWallLength,sideWallAngle")]
    public void RecordsWriteTheirKeysInOrder(Type type, int count, int from, string keys)
    {
        string[] written = KeysOf((IDataSerializable)Filled(type));

        Assert.Equal(count, written.Length);
        Assert.Equal(keys.Split(','), written.Skip(from).Take(keys.Split(',').Length));
    }

    [Fact]
    public void EveryRecordComesBackAsItWasWritten()
    {
        // Found by reflection, so a new concrete record is tested without being listed here. It
        // needs a parameterless constructor.
        var types = typeof(DataRecord).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(DataRecord)) && !type.IsAbstract);
        Assert.All(types, type =>
        {
            var record = (IDataSerializable)Filled(type);
            byte[] bytes = DataSerializer.Serialize(record);
            var read = (IDataSerializable)Activator.CreateInstance(type)!;
            DataSerializer.Deserialize(read, bytes);
            // A field lost in reading would have its default again and make the second writing
            // differ.
            Assert.Equal(bytes, DataSerializer.Serialize(read));
        });
    }

    [Fact]
    public void LeavingOutDefaultsLosesNothing()
    {
        var segment = (SegmentSequence)Filled(typeof(SegmentSequence));
        segment.obstacles![0].obstacleInfoList = [new(), new() { upSpeed = 0, isRender = false, obstacleCurved = { distance = 7 } }];
        // `Filled` creates the declared type of a field, so a more specific kind has to be put in
        // by hand. The bytes match at the end only if the factory makes a wall again.
        segment.chunks![0][0].sidewallMeshGenerator = new SidewallMeshGeneratorWall();
        byte[] changes = DataSerializer.SerializeChanges(segment, SegmentFactory.Instance);
        byte[] whole = DataSerializer.Serialize(segment, SegmentFactory.Instance);

        // Without this, a `SerializeChanges` that left nothing out would pass as well.
        Assert.True(changes.Length < whole.Length);
        var read = DataSerializer.Deserialize(changes, SegmentFactory.Instance)!;
        Assert.Equal(whole, DataSerializer.Serialize(read, SegmentFactory.Instance));
    }

    [Fact]
    public void AFieldReadBeforeChoosesTheKeys()
    {
        var enemy = new EnemyControlData { crossType = 4, staticEnemy = new(), meetEnemy = new() };
        // Both enemies are set, but with `crossType` 4 only one of them is written. `isPushEnemy`
        // merely happens to end the same way.
        Assert.Equal(["staticEnemy"], KeysOf(enemy).Where(key => key.EndsWith("Enemy") && key != "isPushEnemy"));
        enemy.crossType = 7;
        Assert.DoesNotContain("staticEnemy", KeysOf(enemy));

        var camera = new CameraParameterRecorderData { name = "", distance = 3, startSpeed = 4 };
        // With `useSpline` off there are 30 keys; the filled record in the theory above has it on
        // and writes 18.
        Assert.Equal(30, KeysOf(camera).Length);
        camera.useSpline = true;
        var read = Read<CameraParameterRecorderData>(DataSerializer.Serialize(camera));
        // `distance` was 3 but is not carried while `useSpline` is on, so it reads as 0, whereas
        // `startSpeed` survives.
        Assert.Equal((0, 4), (read.distance, read.startSpeed));
    }

    [Fact]
    public void MissingAndMisshapenValuesLeaveTheDefaults()
    {
        var stored = new DataObject();
        stored.SetInt("upSpeed", 3);
        stored.SetFloatArray("colliderSize", [1, 2]);
        stored.SetFloatArray("splineNodePos", [1, 2, 3, 4, 5, 6, 7]);
        stored.SetIntArray("trackColor", [300, 20, 30, 255]);
        byte[] bytes = DataObject.ToBytes(stored);

        var obstacle = Read<ObstacleComponentFieldInfoData>(bytes);
        // The int stored for `upSpeed` and the two floats for a three-part `colliderSize` are
        // passed over, and `localRotation` was not stored at all.
        Assert.Equal((15, new Vector3(3, 3, 1), default), (obstacle.upSpeed, obstacle.colliderSize, obstacle.localRotation));
        // Seven floats make two whole vectors; the seventh is dropped.
        Assert.Equal([new(1, 2, 3), new(4, 5, 6)], obstacle.splineNodePos!);
        var waypoint = Read<TrackWaypoint>(bytes);
        Assert.Equal((5, 17), (waypoint.halfWidth, waypoint.height));
        // Colour parts wrap at 256, so 300 becomes 44.
        Assert.Equal((new Colour32(44, 20, 30, 255), Colour32.White), (waypoint.trackColor, waypoint.sidewallColor));
    }

    [Fact]
    public void AFailedReadLeavesTheSerializerUsableAndArraysBelongToTheirRecords()
    {
        var stored = new DataObject();
        stored.SetString("debuffType", "1");
        Assert.Throws<InvalidDataException>(() => Read<ObstacleComponentDebuffVO>(DataObject.ToBytes(stored)));
        // Both failures come first on purpose: the reads and writes below must work in spite of
        // them.
        Assert.Throws<InvalidOperationException>(() => DataSerializer.Serialize(new BossData { itemList = [null!] }));

        var first = Read<MeetEnemyBaseData>(DataSerializer.Serialize(new MeetEnemyBaseData { backDistance = [1, 2] }));
        Read<MeetEnemyBaseData>(DataSerializer.Serialize(new MeetEnemyBaseData { backDistance = [3, 4] }));
        // The second read must not write into the array that the first record holds.
        Assert.Equal([1, 2], first.backDistance);
    }

    [Fact]
    public void FamiliesMapKindsAndFallBackOnTheirBase()
    {
        var walls = SidewallMeshGeneratorFactory.Instance;
        // The order counts here: kind 2 is listed before kind 1.
        Assert.Equal([0, 2, 1, 3, 4], walls.GetTypes().Keys);
        Assert.All(walls.GetTypes().Keys, id => Assert.Equal(id, walls.GetSerializableType(walls.GetInstance(id))));
        // Kind 7 is not in the list, so the base class itself is made; `IsType` accepts no
        // subclass.
        Assert.Equal(SidewallMeshGeneratorType.None, Assert.IsType<SidewallMeshGenerator>(walls.GetInstance(7)).type);
        Assert.IsType<SwicthRoadModeFactory>(RecordFactories.For(typeof(SwitchRoadModeData)));
        Assert.Null(RecordFactories.Named("System.IO.FileStream"));
    }

    [Fact]
    public void CopiesShareOnlyWhatTheyShould()
    {
        var (boss, rival) = ((BossData)Filled(typeof(BossData)), (PlebData)Filled(typeof(PlebData)));
        var (bossCopy, rivalCopy) = (new BossData(), new PlebData());
        bossCopy.SetData(boss);
        rivalCopy.SetData(rival);

        Assert.Equal(DataSerializer.Serialize(boss), DataSerializer.Serialize(bossCopy));
        Assert.Equal(DataSerializer.Serialize(rival), DataSerializer.Serialize(rivalCopy));
        Assert.NotSame(boss.itemList[0].itemList[0], bossCopy.itemList[0].itemList[0]);
        Assert.NotSame(rival.selfSpawnDataList[0], rivalCopy.selfSpawnDataList[0]);
        Assert.NotSame(rival.hitSpawnIdList, rivalCopy.hitSpawnIdList);
        // The one array here that stays shared: changing a point through the copy changes the
        // source too.
        Assert.Same(rival.points, rivalCopy.points);
    }

    private static T Read<T>(byte[] bytes) where T : IDataSerializable, new() =>
        (T)DataSerializer.Deserialize(bytes, DefaultDataSerializableFactory<T>.Instance)!;

    private static string[] KeysOf(IDataSerializable record) =>
        [.. DataObject.FromBytes(DataSerializer.Serialize(record))!.data.Select(entry => entry.key)];

    /// <summary>A value of the type in which no stored field has its default.</summary>
    private object Filled(Type type)
    {
        // Jagged arrays come back here for each level, so a field of type `TrackChunk[][]` gets
        // two tracks of two chunks.
        if (type.GetElementType() is { } element)
        {
            IList array = Array.CreateInstance(element, 2);
            (array[0], array[1]) = (Filled(element), Filled(element));
            return array;
        }

        if (!type.IsAssignableTo(typeof(IDataSerializable)))
        {
            // Enums take their highest value. Numbers start at 2, since the counter is raised
            // before 1 is added, which avoids 0 and 1 and gives each field a different one.
            return type.IsEnum ? Enum.GetValues(type).Cast<object>().Last() : TextValues.Parse(type, type.Name switch
            {
                nameof(Boolean) => "true",
                nameof(Colour32) => "#102030",
                _ => $"{++counter + 1}",
            });
        }

        object record = Activator.CreateInstance(type)!;
        foreach (var field in RecordLayout.Of(type).Fields)
        {
            // `crossType` decides which keys `EnemyControlData` writes, so it is fixed at 5; a
            // running number would make the key count in the theory depend on the order of the
            // fields.
            field.SetValue(record, field.Name == nameof(EnemyControlData.crossType) ? 5 : Filled(field.FieldType));
        }

        return record;
    }
}
