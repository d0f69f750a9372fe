namespace Tumbleway.Game;

/// <summary>Announces a stretch on a snowball, and shows or hides itself with it. The hero runs on as usual.</summary>
public sealed class SnowBallTrigger : TaughtGate
{
    /// <summary>Metres before the hero.</summary>
    private const float PlaceOfBall = 3.4f;

    public bool isSnowBall = true;
    public float scaleSize = 2;
    public float rollSpeed = 1;

    /// <summary>What is left of the ball where its stretch ends.</summary>
    public Template? burst;

    public override bool IsEntrance => isSnowBall;
    public override bool LetsJump => true;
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
        PassingEffect.Show(burst, parent: null, hero.Owner.Position + hero.Owner.Forward * PlaceOfBall + Vector3.UnitY);
        base.Switch(hero);
    }
}
