using System.Text.Json;

namespace Tumbleway.Game.Tests;

public sealed class PlanRecordTests : ObstacleTest
{
    private static readonly Vector3 Centre = new(0, 1, 0);
    private static readonly Vector3 Size = new(9, 2, 1);
    private static readonly JsonSerializerOptions Fields = new() { IncludeFields = true, IgnoreReadOnlyProperties = true };

    [Fact]
    public void WhatIsBuiltFromAnObstaclePlanGivesTheSameRecordsBack()
    {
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

    private static T Placed<T>(T record) where T : PlacedRecord => new SceneObject { Position = Ahead(500) }.WritePose(record);

    private static void AssertSameLists(DataRecord given, DataRecord back) => Assert.All(
        given.GetType().GetFields().Where(field => field.GetValue(given) is Array),
        list => Assert.Equal(Text(list.GetValue(given)), Text(list.GetValue(back))));

    private static string Text(object? records) => JsonSerializer.Serialize(records, Fields);
}
