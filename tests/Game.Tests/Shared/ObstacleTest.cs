namespace Tumbleway.Game.Tests;

/// <summary>A hero who runs along +Z on an empty straight road, and the means to put things in the way.</summary>
public abstract class ObstacleTest : RunTest
{
    protected const float Speed = 20;
    protected const int Hearts = 3;

    protected ObstacleTest()
    {
        StartBareRun();
        LayRoad(Piece(0, speed: Speed));
        Hero.SetMoveSpeed(Speed);
        RunUntil(() => Hero.GetCurrentSpeed() > Speed - 0.5f);
        Hero.character.healthy.HealthyValue = Hearts;
    }

    protected static int HeartsLeft => Hero.character.healthy.HealthyValue;
    protected static Vector3 Place => Hero.Owner.Position;

    /// <summary>A point on the road, seen from where the hero is now.</summary>
    protected static Vector3 Ahead(float metres, float aside = 0) => new(aside, 0, Place.Z + metres);

    protected static ObstacleComponentFieldInfoData Record(
        string name, float ahead, Action<ObstacleComponentFieldInfoData>? fill = null)
    {
        var record = new ObstacleComponentFieldInfoData
        {
            obstacleID = Array.IndexOf(SpawnManager.instance!.prefabNames, name) + 1,
            localPosition = Ahead(ahead),
            localScale = Vector3.One,
        };
        fill?.Invoke(record);
        return record;
    }

    protected static ObstacleGroup Show(params ObstacleComponentFieldInfoData[] records) =>
        Show(new ObstacleGroupData { obstacleInfoList = records });

    protected static ObstacleGroup Show(ObstacleGroupData data)
    {
        var plan = new SceneObject("Plan").Add<ObstacleGroup>();
        plan.CreateObstacleGroup(data, isPlaying: true);
        plan.ShowObstacles(BuildStyle.普通, onlyCoinsShow: false);
        Step();
        return plan;
    }

    protected static ObstacleComponent Put(string name, float ahead, Action<ObstacleComponentFieldInfoData>? fill = null) =>
        Show(Record(name, ahead, fill)).obstacleComps[0]!;

    protected static void RunTo(float z) => RunUntil(() => Place.Z >= z);

    protected static void RunPast(ObstacleComponent obstacle) => RunTo(obstacle.Record!.localPosition.Z + 4);

    /// <summary>Stops the hero, so that a test can move it by hand, while the run goes on.</summary>
    protected static void HoldHero()
    {
        Hero.IsOn = false;
        Hero.Owner.Get<CapsuleMover>()?.IsOn = false;
    }

    /// <summary>Adds a template to the pools: a box on a body, with these settings and inner elements of its component.</summary>
    protected string Define(string settings, string elements = "", string body = "")
    {
        var pools = SpawnManager.instance!;
        var name = $"Sample{pools.prefabNames.Length}";
        WriteContent($"Obstacle/{name}.xml", $"""
            <Object tag="Obstacle" layer="Obstacle">
              <ObstacleComponent obstacleTrans="Body" {settings}>{elements}</ObstacleComponent>
              <Object name="Body" tag="Obstacle"><BoxShape isTrigger="true" centre="0 1 0" size="2 2 1" />{body}</Object>
            </Object>
            """);
        pools.prefabNames = [.. pools.prefabNames, name];
        return name;
    }
}
