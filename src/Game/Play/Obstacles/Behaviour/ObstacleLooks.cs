namespace Tumbleway.Game;

/// <summary>What is seen of an obstacle: itself, its face, the marker of a level's goal, and snow where it has snowed.</summary>
internal sealed class ObstacleLooks(ObstacleComponent obstacle)
{
    private const string TargetMarkerName = "Effect";
    private const string SnowName = "Xue";

    private static readonly List<Renderer> Renderers = [];

    private bool isRendered = true;
    private SceneObject? snow;

    private bool IsGoal => LevelModelManager.Instance is { } level
        && ((level.type == LevelType.CatchNPC && obstacle.triggerResult == TriggerResult.加速)
            || level.CompareTarget(LevelType.GetObstacle, obstacle.obstacleID));

    public void FindParts() => snow = obstacle.Owner.Descendant(SnowName);

    public void Refresh()
    {
        if (obstacle.isRender != isRendered)
        {
            isRendered = obstacle.isRender;
            foreach (var renderer in obstacle.Owner.GetAllInChildren(includeInactive: true, Renderers))
            {
                renderer.IsOn = renderer is QuadRenderer ? renderer.IsOn : isRendered;
            }
            Renderers.Clear();
        }

        obstacle.Owner.Child(TargetMarkerName)?.Active = obstacle.isActiveTargetEffect && IsGoal;
        obstacle.faceTrans?.Active = obstacle.showFace;
        snow?.Active = GroundManager.instance?.PlayerTriggleBuildStyle == BuildStyle.雪地;
        if (snow is { Active: true })
        {
            snow.GetInParents<LightmapData>()?.LoadLightmapData();
        }
    }
}
