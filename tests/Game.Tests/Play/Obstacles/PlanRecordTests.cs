/*
 * Checks that plan records survive being turned into scene objects and back. One route builds a
 * plan from data, copies it into an empty record and compares the lists as text. The other is an
 * author's route: deserializing turns records into objects, the test moves or adds some, and
 * serializing rewrites the plan's own lists from what it finds. Plans and records mostly lie 500
 * ahead, far beyond the show distance, so the hero does not disturb them. The last cases look at
 * the guide points made for enemies and defend obstacles.
 */
using System.Text.Json;

namespace Tumbleway.Game.Tests;

public sealed class PlanRecordTests : ObstacleTest
{
    private static readonly Vector3 Centre = new(0, 1, 0);
    private static readonly Vector3 Size = new(9, 2, 1);
    /// <summary>
    /// The records keep their values in public fields, which the serializer skips by default.
    /// Properties that can only be read are left out, since they hold nothing to restore.
    /// </summary>
    private static readonly JsonSerializerOptions Fields = new() { IncludeFields = true, IgnoreReadOnlyProperties = true };

    [Fact]
    public void WhatIsBuiltFromAnObstaclePlanGivesTheSameRecordsBack()
    {
        // Each list holds one record with values unlike the defaults, so a field forgotten in
        // either direction shows up as a difference in the text.
        var data = new ObstacleGroupData
        {
            obstacleInfoList = [Record("Crate", 500, record => record.activeAnimDis = 12)],
            pickupGroups =
            [
                new()
                {
                    name = "Arc", localRotation = Quaternion.Identity, position = [Centre], spawnID = 2, interval = 0.3f,
                    spawnGroupTriggerType = 2, colliderCenter = Centre, colliderSize = Size,
                },
            ],
            propSpawnInfos = [Placed(new PropSpawnInfoData { spawnID = 3, duration = 7, showRate = 0.5f })],
            storyControl = [Placed(new StoryControlData { center = Centre, size = Size, storyID = 4, time = 2 })],
            uicameraShow = [Placed(new UICameraShowData { center = Centre, radius = 3, showUI = true })],
            shakeCameraTriggers = [Placed(new ShakeCameraTriggerData { colSize = Size, shakeTime = 1, shakeIntensity = 2 })],
            roadModes = [Placed(new SwitchRoadModeData { size = Size, roadType = 1 })],
        };
        var plan = new SceneObject().Add<ObstacleGroup>();
        plan.CreateObstacleGroup(data, isPlaying: true);

        Assert.True(plan.SerializeObstacles());
        var back = new ObstacleGroupData();
        plan.TransObstacleGroupData(back);

        AssertSameLists(data, back);
    }

    [Fact]
    public void SoDoesASceneryPlan()
    {
        // Scenery in buildList stores its rotation as three angles, while pits and road changes
        // store a quaternion, so the two need different conversions on the way there and back.
        var data = new BuildGroupData
        {
            buildList = [new() { buildName = "Tree", localRotation = new(0, 90, 0), buildCompInfo = new() { speed = 3 } }],
            buildHoleControl = [new() { buildName = "Deck", hideHolesIndex = ["0_1"] }],
            deadZone = [new() { name = "Pit", localRotation = Quaternion.Identity, resurrectPosition = Centre }],
            roadChange = [new() { swipeDir = 2, localRotation = Quaternion.Identity, colliderSize = Size }],
        };
        var plan = new SceneObject { Position = Ahead(500) }.Add<BuildGroup>();
        plan.CreateBuildGroup(data);

        var back = new BuildGroupData();
        plan.TransBuildGroupData(back);

        AssertSameLists(data, back);
    }

    /// <summary>
    /// Both directions are called twice in a row. Repeating one must neither double the objects or
    /// records nor lose the author's changes.
    /// </summary>
    [Fact]
    public void AnAuthorCanMoveAndAddThingsBetweenTheTwoDirections()
    {
        var plan = new SceneObject { Position = Ahead(500) }.Add<ObstacleGroup>();
        plan.CreateObstacleGroup(new() { obstacleInfoList = [Record("Crate", 0)], propSpawnInfos = [new() { spawnID = 3 }] }, false);
        plan.DeserializeObstacles();
        plan.DeserializeObstacles();
        plan.Owner.GetInChildren<ObstacleComponent>()!.Owner.LocalPosition = Centre;
        // This object has no record behind it, so serializing has to find it by looking through
        // the plan's children.
        new SceneObject("Story", plan.Owner).Add<StoryControl>();

        plan.SerializeObstacles();
        plan.SerializeObstacles();

        Assert.Equal(Centre, Assert.Single(plan.obstacleInfoList).localPosition);
        Assert.Equal(3, Assert.Single(plan.propSpawnInfos).spawnID);
        // The crate and the prop have become records again and their objects are gone. The story
        // control stays in the scene, and the plan's list refers to that same object.
        Assert.Equal(Assert.Single(plan.storyControl).Owner, Assert.Single(plan.Owner.Children));
    }

    [Fact]
    public void TheBoxesOfARaceAreMovedAndCoinsFollowTheirCurve()
    {
        var plan = new SceneObject { Position = Ahead(500) }.Add<ObstacleGroup>();
        // Only the length of position matters here, as the number of coins; the five zero places
        // are worked out again from the curve.
        var (box, row) = (new BuffPropInfoData { spawnID = 1, localScale = Vector3.One, colliderSize = Vector3.One }, new PickupSpawnGroupData
        {
            spawnID = 1,
            localScale = Vector3.One,
            spawnGroupType = (int)SpawnGroupType.曲线,
            position = new Vector3[5],
            splinePointsPos = [Vector3.Zero, new(0, 0, 10)],
        });
        plan.CreateObstacleGroup(new() { buffPropInfos = [box], pickupGroups = [row] }, false);
        plan.DeserializeObstacles();
        plan.Owner.GetInChildren<BaseBuffProp>()!.Owner.LocalPosition = Centre;
        // Moving the second curve point from 10 to 20 must stretch the row: the count stays at
        // five and the last coin lands at 20.
        plan.pickupGroups[0].Owner.Require<SpawnCreater>().GetSplinePoints()[1].LocalPosition = new(0, 0, 20);
        plan.SerializeObstacles();

        Assert.Equal((1, Centre), (Assert.Single(plan.buffPropInfos).spawnID, plan.buffPropInfos[0].localPosition));
        Assert.Equal(5, plan.pickupGroups[0].position.Length);
        Assert.Equal(20, plan.pickupGroups[0].position[^1].Z, 0.1f);
        Assert.Equal(20, plan.pickupGroups[0].splinePointsPos![1].Z, 0.1f);
    }

    [Fact]
    public void SceneryIsWrittenDownByItsKindAndPitsStay()
    {
        var plan = new SceneObject { Position = Ahead(500) }.Add<BuildGroup>();
        plan.CreateBuildGroup(new() { buildList = [new() { buildName = "Tree" }, new() { buildName = "Bench" }], deadZone = [new()] });
        plan.DeserializeBulids();
        plan.Owner.Child("Tree")!.LocalPosition = Centre;
        // The component found on an object decides its list when it is written down. Bench came
        // from buildList but now carries a path choice, so it must move to buildPathSelect and not
        // appear in both.
        plan.Owner.Child("Bench")!.Add<BuildPathSelect>().pathId = 2;

        plan.SerializeBuilds();

        Assert.Equal([("Tree", Centre)], plan.buildList.Select(record => (record.buildName, record.localPosition)));
        Assert.Equal([("Bench", 2)], plan.buildPathSelect.Select(record => (record.buildName, record.pathId)));
        // Tree and Bench have gone into records, so the one child left is the pit, which stays an
        // object.
        Assert.Equal((false, 1), (plan.CheckBuilds(), plan.Owner.Children.Count));
    }

    /// <summary>
    /// crossType decides which guide points an enemy gets and which object its curve hangs on. The
    /// second curve point, pivot02, shows where the curve was attached.
    /// </summary>
    [Theory]
    [InlineData(1, "怪物", "跑动引导点-2")]
    [InlineData(2, "end", "初始引导点-2")]
    [InlineData(4, "start", "初始引导点-1")]
    [InlineData(5, "怪物", "runEnd")]
    public void AnEnemysWaysBecomePointsAndComeBack(int crossType, string curveAnchor, string point)
    {
        Vector3[] way = [Centre, Size];
        var record = new EnemyControlData
        {
            crossType = crossType,
            HP = 7,
            endPos = Size,
            bezierPointsPos = way,
            movePathType = 2,
            splineNodePos = way,
            Speed = 3,
            dontMeetEnemy = new() { moveType = DontMeetEnemyMoveType.空中落地移动, runBezierPointsPos = way },
            defendEnemy = new() { moveType = DefendEnemyMoveType.曲线移动不攻击, runEndPos = Size },
        };
        var plan = new SceneObject().Add<ObstacleGroup>();
        plan.CreateObstacleGroup(new() { enemys = [record] }, isPlaying: true);
        var enemy = plan.enemys[0];
        Assert.NotNull(enemy.Owner.Child(point));
        Assert.Equal(curveAnchor, enemy.Owner.Descendant("pivot02")?.Parent?.Name);

        // The end point is moved after building, so the capture must read the scene object and not
        // the old record. The record itself has to keep its Size, which is checked below.
        enemy.end!.LocalPosition = Centre;
        var back = new ObstacleGroupData();
        plan.TransObstacleGroupData(back);

        var captured = back.enemys![0];
        Assert.Equal((7, 3, Centre, Size), (captured.HP, captured.Speed, captured.endPos, record.endPos));
        // The same two points went into three separate paths; each must come back complete and in
        // order, whatever object its points were hung on.
        Assert.All([captured.bezierPointsPos, captured.splineNodePos, captured.dontMeetEnemy!.runBezierPointsPos], points =>
            Assert.Equal(way, points));
    }

    [Fact]
    public void AReusedDefendObstacleHasOnlyThePointsOfItsRecord()
    {
        var obstacle = Template.Parse("<Object><DefendEnemyObstacle stopPoint='Stop' /><Object name='Stop' /></Object>")
            .Copy().Require<DefendEnemyObstacle>();

        // The first record leaves two run points on the obstacle. The second has none, so they
        // must be gone afterwards, leaving the template's own Stop, the turning axis and a single
        // hit point.
        ObstacleGroupTransition.TransDefendEnemyObstacle(obstacle, new() { runBezierPointsPos = [Centre, Size] });
        ObstacleGroupTransition.TransDefendEnemyObstacle(
            obstacle, new() { stopPointPos = Size, RotWhenHited = true, hitBezierPointsPos = [Centre] });

        Assert.Equal(["Stop", "旋转轴", "击飞引导点_1"], obstacle.Owner.Children.Select(child => child.Name));
        var back = ObstaclePlanCapture.TransDefendEnemyObstacleData(obstacle);
        Assert.Equal((Size, Centre), (back.stopPointPos, Assert.Single(back.hitBezierPointsPos!)));
    }

    /// <summary>
    /// The object only lends its pose: WritePose copies it into the record and hands the record
    /// back, so it can be used inside a list.
    /// </summary>
    private static T Placed<T>(T record) where T : PlacedRecord => new SceneObject { Position = Ahead(500) }.WritePose(record);

    /// <summary>
    /// Walks the public fields of the given data by reflection, so a newly added list is covered as
    /// soon as a test fills it. Lists left null in the given data are not compared.
    /// </summary>
    private static void AssertSameLists(DataRecord given, DataRecord back) => Assert.All(
        given.GetType().GetFields().Where(field => field.GetValue(given) is Array),
        list => Assert.Equal(Text(list.GetValue(given)), Text(list.GetValue(back))));

    /// <summary>
    /// Arrays are equal only when they are the same object, so nested records are compared through
    /// their text.
    /// </summary>
    private static string Text(object? records) => JsonSerializer.Serialize(records, Fields);
}
