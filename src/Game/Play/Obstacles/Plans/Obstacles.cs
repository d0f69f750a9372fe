namespace Tumbleway.Game;

/// <summary>Switches between the obstacle plans and the scenery plans of a road piece.</summary>
public sealed class Obstacles : Component
{
    public SceneObject[] obstacle = [];
    public SceneObject[] build = [];

    /// <summary>Set while plans are chosen but not shown yet; a routine in its place would allocate for every piece.</summary>
    private long? chosenInStep;

    private bool isSceneryShown;

    /// <summary>The road itself, once some quarter of a town has paved it in its own way.</summary>
    private List<MeshRenderer>? surfaces;

    public int sceneID { get; private set; }
    public int mapID { get; private set; }

    // The chosen plans, from 0; anything out of range means none.
    public int obstacleID { get; private set; } = -1;
    public int buildID { get; private set; } = -1;

    public BuildLoadType buildLoadType { get; private set; }
    public bool onlyCoinsShow { get; private set; }

    // The plans that are shown now.
    public ObstacleGroup? obstacleGroup { get; private set; }
    public BuildGroup? buildGroup { get; private set; }

    /// <summary>Whether the piece has gone back to its pool since plans were last chosen.</summary>
    public bool isInDisable { get; private set; }

    private SceneObject? ChosenObstacles => obstacle.ElementAtOrDefault(obstacleID);
    private SceneObject? ChosenScenery => build.ElementAtOrDefault(buildID);

    /// <summary>Chooses the plans that show from the next step on. Their ids count from 1; 0 means none.</summary>
    public void SetObstacleID(int sceneID, int mapID, int obstacleID, int buildID, BuildLoadType buildLoadType, bool onlyCoinsShow)
    {
        PutBackPlans();
        (this.sceneID, this.mapID, this.obstacleID, this.buildID) = (sceneID, mapID, obstacleID - 1, buildID - 1);
        (this.buildLoadType, this.onlyCoinsShow, isInDisable) = (buildLoadType, onlyCoinsShow, false);
        DeactivateAllBut(obstacle, ChosenObstacles);
        DeactivateAllBut(build, ChosenScenery);
        chosenInStep = Clock.StepCount;
    }

    /// <summary>For a piece that is in the picture as soon as it is laid. Otherwise its scenery comes a step or two later.</summary>
    public void ShowSceneryAtOnce()
    {
        ShowChosenScenery();
        buildGroup?.FollowHero();
    }

    /// <summary>Gives back all that the plans have out, and then the piece itself.</summary>
    public void OnDisableObstacle()
    {
        if (!isInDisable)
        {
            isInDisable = true;
            PutBackPlans();
            OnPutbackObstaclesObstacleOver();
        }
    }

    public void AddDropItem(PickupSpawn spawn) => obstacleGroup?.AddDropItem(spawn);

    public void AddObstacles(ObstacleComponent obj) => obstacleGroup?.AddDropObstacles(obj);

    public string GetObstacleName() => Owner.Name + ChosenObstacles?.Name;

    /// <summary>For tools: writes every obstacle plan's objects back into its records, and hides it.</summary>
    public void HideObstacles()
    {
        Array.ForEach(obstacle, plan => plan.Get<ObstacleGroup>()?.SerializeObstacles());
        DeactivateAllBut(obstacle, chosen: null);
    }

    public void HideBuilds() => DeactivateAllBut(build, chosen: null);

    protected override void Step()
    {
        if (chosenInStep is null || chosenInStep >= Clock.StepCount)
        {
            return;
        }
        if (!isSceneryShown)
        {
            // Both in one step would be felt.
            ShowChosenScenery();
            return;
        }
        chosenInStep = null;
        ShowChosenObstacles();
    }

    protected override void Deactivated() => chosenInStep = null;

    private static void DeactivateAllBut(SceneObject[] plans, SceneObject? chosen)
    {
        foreach (var plan in plans)
        {
            plan.Active &= plan == chosen;
        }
    }

    private void ShowChosenScenery()
    {
        isSceneryShown = true;
        ChosenScenery?.Active = true;
        buildGroup = ChosenScenery?.Get<BuildGroup>();
        buildGroup?.Init(buildLoadType);
        Pave(buildGroup?.QuarterSky);
        if (buildGroup?.IsBuildLoadStatic() == true)
        {
            if (RoadBakingReceiver.Instance is { } light)
            {
                RoadBakingReceiver.Apply(light.GetRoadBakingData(Owner.Name, buildID), Owner);
            }
            buildGroup.ShowBuild();
        }
    }

    private void Pave(Material? quarterSky)
    {
        if (quarterSky is not null)
        {
            surfaces ??= Owner.Child(RoadModelConfig.ModelName)?.GetAllInChildren<MeshRenderer>(includeInactive: true);
        }
        surfaces?.ForEach(surface => surface.OwnSky = quarterSky);
    }

    private void ShowChosenObstacles()
    {
        ChosenObstacles?.Active = true;
        obstacleGroup = ChosenObstacles?.Get<ObstacleGroup>();
        if (PlayerControl.Instance is not null && Master.GameState != GameState.LevelComplete)
        {
            obstacleGroup?.ShowObstacles(buildGroup?.curBuildSyle ?? BuildStyle.普通, onlyCoinsShow);
        }
    }

    private void PutBackPlans()
    {
        buildGroup?.DestroyBuild();
        obstacleGroup?.PutbackObstacles();
        (buildGroup, obstacleGroup, isSceneryShown) = (null, null, false);
    }

    private void OnPutbackObstaclesObstacleOver()
    {
        ChosenObstacles?.Active = false;
        AssetManager.instance?.addObject(Owner, sceneID, mapID, false);
    }
}
