namespace Tumbleway.Game;

/// <summary>Announces a stretch on a snowball, and shows or hides itself with it. The hero runs on as usual.</summary>
public sealed class SnowBallTrigger : TaughtGate
{
    public bool isSnowBall = true;
    public float scaleSize = 2;
    public float rollSpeed = 1;

    public override bool IsEntrance => isSnowBall;
    protected override string LessonKey => "isFirstSnowBall";

    public static void activeChildRender(SceneObject node, bool show)
    {
        foreach (var renderer in node.GetAllInChildren<MeshRenderer>(includeInactive: true))
        {
            (renderer.IsOn, renderer.Owner.Active) = (show, show || renderer.Owner == node);
        }
    }

    protected override void Activated()
    {
        base.Activated();
        activeChildRender(Owner, isSnowBall);
    }

    protected override void Switch(PlayerControl hero)
    {
        GameEventDispatcher.dispatcherEvent(this, new SnowBallChangeEvent(isSnowBall, scaleSize, rollSpeed, hero));
        base.Switch(hero);
    }
}
