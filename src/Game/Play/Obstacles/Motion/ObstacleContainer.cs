namespace Tumbleway.Game;

/// <summary>Carries a group of a plan's obstacles and moves them together, between two points or along a spline.</summary>
public sealed class ObstacleContainer : Component
{
    private const string ChildName = "Spline_Child";

    public int containerId;
    public int parentContainerId;
    public ObstacleContainerType type;
    public MoveObstacleAttribute moveObstacleAttribute = new();
    public SplineObstacleAttribute splineObstacleAttribute = new();

    /// <summary>Whether it has been activated and moves.</summary>
    public bool enabled { get; private set; }

    /// <summary>The part of a spline container that moves.</summary>
    public SceneObject? Child { get; private set; }

    private PathMotion Motion => type == ObstacleContainerType.曲线移动 ? splineObstacleAttribute : moveObstacleAttribute;

    public void Deserialize(ObstacleContainerFieldInfo obsInfo)
    {
        Owner.SetLocalPose(obsInfo.localPosition, obsInfo.localRotation, obsInfo.localScale);
        Owner.SetTriggerBox(obsInfo.center, obsInfo.size);
        type = (ObstacleContainerType)obsInfo.type;
        if (type == ObstacleContainerType.曲线移动)
        {
            splineObstacleAttribute.Deserialize(obsInfo, Owner);
        }
        else
        {
            moveObstacleAttribute.Deserialize(obsInfo);
        }
    }

    public void Init()
    {
        enabled = false;
        Owner.Get<BoxShape>()?.IsOn = Motion.activeType == ActiveType.触发器激活;
        if (type == ObstacleContainerType.曲线移动)
        {
            AddChildInSplineMode().ResetLocalPose();
            splineObstacleAttribute.Init(Owner, Child);
        }
        else
        {
            moveObstacleAttribute.Init(this);
            moveObstacleAttribute.Reset();
        }
    }

    public SceneObject AddChildInSplineMode() => Child ??= new SceneObject(ChildName, Owner);

    public ObstacleContainerFieldInfo Serialized() => ObstacleContainerFieldInfo.CreateObstacleContainerInfo(this);

    protected override void Step()
    {
        if (!Master.IsGameRun || HeroDistances.HeroOnLevelOf(Owner) is not { } hero)
        {
            return;
        }

        enabled = enabled
            || moveObstacleAttribute.activeType == ActiveType.无条件激活
            || (Motion.activeType == ActiveType.距离激活 && Motion.IsStartedBy(hero, Owner.Position));
        if (enabled)
        {
            Motion.Update(Clock.Delta * GameControl.gameTimeScale);
        }
    }

    protected override void ContactBegan(Shape other)
    {
        if (other.Owner.Tag == Tags.Player)
        {
            Owner.Get<BoxShape>()?.IsOn = false;
            enabled = true;
        }
    }
}
