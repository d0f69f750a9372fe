namespace Tumbleway.Game;

/// <summary>Leads into the water, where one can neither jump nor duck, or out of it.</summary>
public sealed class SwimingTrigger : TaughtGate
{
    public bool isSwiming = true;

    public override bool IsEntrance => isSwiming;
    public override bool LetsJump => false;
    protected override string LessonKey => "isFirstSwim";

    protected override void Switch(PlayerControl hero)
    {
        hero.isRowing = isSwiming;
        GameEventDispatcher.dispatcherEvent(this, new SwimingChangeEvent(isSwiming, hero));
        base.Switch(hero);
    }

    protected override Action<AnimatorControl, bool> Pose => static (figure, isOn) => figure.playSwiming(isOn);
}
