/*
 * Gathers into one record the lists that make up an obstacle plan, from obstacles and pickups to
 * enemies, camera triggers and duels. The elements are defined with their own factories elsewhere;
 * here they are only held as nullable arrays, so code that walks a list must allow for null. Clone
 * makes one plan reuse part of another.
 */
namespace Tumbleway.Game;

/// <summary>
/// One obstacle plan of a road piece: all that stands, lies or waits on the road. A missing list is an empty one.
/// </summary>
[DataSerializable(visible = false)]
public class ObstacleGroupData : DataRecord
{
    public bool canUseDriver = true;
    public ObstacleComponentFieldInfoData[]? obstacleInfoList;
    /// <summary>
    /// Obstacles and pickup groups refer to a container by its containerId, not by its index here,
    /// so the array can be reordered.
    /// </summary>
    public ObstacleContainerFieldInfoData[]? obstacleContainerList;
    public PropSpawnInfoData[]? propSpawnInfos;
    public BuffPropInfoData[]? buffPropInfos;
    public PickupSpawnGroupData[]? pickupGroups;
    public CameraParameterRecorderData[]? cameraParameterRecord;
    public EnemyControlData[]? enemys;
    public SwitchRoadModeData[]? roadModes;
    public StoryControlData[]? storyControl;
    public TutorialShowData[]? tutorialShow;
    public UICameraShowData[]? uicameraShow;
    public BossData[]? bossList;
    public PlebData[]? plebs;
    public ShakeCameraTriggerData[]? shakeCameraTriggers;
    public DefendEnemyStopData[]? defendEnemyStop;
    public DefendEnemyObstacleData[]? defendEnemyObstacle;
    public GamePushItemData[]? gamePushItem;
    public TurnBasedStopData[]? turnBasedStop;
    public EnemyTurnBasedControlData[]? enemyTurns;
    public FlyTriggerData[]? flyTriggers;
    public ObstacleSpecialConstantData[]? obstacleSpecials;
    public PropRandomSpawnData[]? propsRandom;

    /// <summary>Shares the other plan's obstacles and props.</summary>
    public void Clone(ObstacleGroupData other)
    {
        canUseDriver = other.canUseDriver;
        // Only the array references are assigned, so editing an element later shows in both plans.
        // Lists not named here, such as enemys, keep what this plan already had.
        obstacleInfoList = other.obstacleInfoList;
        propSpawnInfos = other.propSpawnInfos;
        buffPropInfos = other.buffPropInfos;
    }
}

public class ObstacleGroupFactory : DefaultDataSerializableFactory<ObstacleGroupData>;
