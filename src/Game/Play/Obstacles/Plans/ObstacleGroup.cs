namespace Tumbleway.Game;

/// <summary>
/// One obstacle plan of a road piece. It keeps records rather than objects, lends the objects from the pools as the hero comes, and
/// gives each back exactly once.
/// </summary>
public sealed class ObstacleGroup : Component
{
    public static float ShowDistance = 180;
    public static float HideDistance = 30;

    public bool canUseDriver = true;

    public ObstacleComponentFieldInfo[] obstacleInfoList = [];
    public ObstacleContainerFieldInfo[] obstacleContainerList = [];
    public ObstacleContainer[] obstacleContainers = [];

    public PropSpawnInfo[] propSpawnInfos = [];
    public PropRandomSpawn[] propsRandomSpawn = [];
    public BuffPropInfo[] buffPropInfos = [];
    public PickupSpawnGroup[] pickupGroups = [];

    public CameraParameterRecorder[] cameraParmRecord = [];
    public SwitchRoadMode[] roadModes = [];
    public StoryControl[] storyControl = [];
    public TutorialShow[] tutorialShow = [];
    public UICameraShow[] uicameraShow = [];
    public ShakeCameraTrigger[] shakeCameraTriggers = [];
    public GamePushItem[] gamePushItem = [];
    public FlyTrigger[] flyTriggers = [];
    public ObstacleSpecialConstant[] obstacleSpecials = [];

    public EnemyControl[] enemys = [];
    public BossObstacle[] bossList = [];
    public PlebObstacle[] plebs = [];
    public DefendEnemyStop[] defendEnemyStop = [];
    public TurnBasedStop[] turnBasedStop = [];
    public EnemyTurnBasedControl[] enemyTurns = [];
    public DefendEnemyObstacleData[] defendEnemyObstacleData = [];

    private readonly PlannedObstacles obstacles;
    private readonly PlannedPickups pickups;
    private readonly PlannedProps props;
    private readonly PlanDrops drops = new();
    private bool startShow;
    private bool showAllContainer;

    public ObstacleGroup() => (obstacles, pickups, props) = (new(this), new(), new(this));

    public BuildStyle curbuildStyle { get; private set; }

    /// <summary>For tools: its records stand under it as objects, which an author may move about or remove.</summary>
    public bool IsLaidOut { get; internal set; }

    /// <summary>By record: the obstacle that is out for it, if any.</summary>
    public IReadOnlyList<ObstacleComponent?> obstacleComps => obstacles.Lent;

    public IReadOnlyList<DefendEnemyObstacle> defendEnemyObstacle => props.DefendObstacles;

    public void CreateObstacleGroup(ObstacleGroupData? data, bool isPlaying)
    {
        if (data is not null)
        {
            ObstaclePlanBuilder.Build(this, data, isPlaying);
            obstacles.Begin();
            Owner.ExpectChildren(obstacleInfoList.Length + propSpawnInfos.Length);
        }
    }

    public void ShowObstacles(BuildStyle buildStyle, bool onlyCoinsShow)
    {
        if (startShow)
        {
            PutbackObstacles();
        }

        (curbuildStyle, showAllContainer, startShow) = (buildStyle, true, true);
        obstacles.Begin();
        pickups.Begin(pickupGroups, Owner.GetInParents<Ground>()?.DefaultStartPoint.Position ?? Owner.Position, onlyCoinsShow);
        props.Show();
        Array.ForEach(enemys, static enemy => enemy.Init());
        Array.ForEach(bossList, static boss => boss.OnShowObstacles());
        Array.ForEach(plebs, static pleb => pleb.OnShowObstacles());
        Array.ForEach(gamePushItem, static item => item.Init());
        Array.ForEach(obstacleSpecials, static spot => spot.Show());
    }

    public void PutbackObstacles()
    {
        startShow = false;
        Array.ForEach(gamePushItem, static item => item.Recycle());
        Array.ForEach(obstacleSpecials, static spot => spot.Clear());
        drops.PutBack();
        obstacles.PutBack();
        pickups.PutBack();
        props.PutBack();
    }

    public void AddDropItem(PickupSpawn spawn) => drops.Add(spawn);

    public void AddDropObstacles(ObstacleComponent obj) => drops.Add(obj);

    /// <summary>Looks after a pickup that a skill has made, until it is collected or the piece goes.</summary>
    public void addPickupSpawnToList(SceneObject spawn, bool isSetParent)
    {
        if (isSetParent)
        {
            spawn.SetParent(Owner);
        }
        drops.AddMade(spawn);
    }

    /// <summary>Where the things of a container hang; null for id 0. An id that no container has is reported.</summary>
    public SceneObject? GetObstacleContainerTrans(int id, bool isPlaying)
    {
        if (id <= 0)
        {
            return null;
        }

        foreach (var container in obstacleContainers)
        {
            if (container.containerId == id)
            {
                var hasMovingChild = isPlaying && container.type == ObstacleContainerType.曲线移动;
                return hasMovingChild ? container.AddChildInSplineMode() : container.Owner;
            }
        }
        Log.ErrorOnce($"The plan '{Owner.Parent?.TemplateName}/{Owner.Name}' has no container {id}.");
        return null;
    }

    protected override void Step()
    {
        if (!startShow || Master.GameState == GameState.Pause || HeroDistances.HeroOnLevelOf(Owner) is not { } hero)
        {
            return;
        }

        if (showAllContainer)
        {
            showAllContainer = false;
            for (var i = 0; i < obstacleContainers.Length; i++)
            {
                obstacleContainers[i].Deserialize(obstacleContainerList[i]);
                obstacleContainers[i].Init();
            }
        }
        obstacles.Step(hero);
        pickups.Step(hero);
    }
}
