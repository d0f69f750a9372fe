namespace Tumbleway.Game;

/// <summary>Puts the hero into a boat, in which one neither jumps nor ducks, or lets it out.</summary>
public sealed class RowingChanger : ModeGate
{
    public bool isRowing = true;

    public override bool IsEntrance => isRowing;
    public override bool LetsJump => false;

    protected override string LogName => "RowingChangerTrigger";

    protected override void Switch(PlayerControl hero)
    {
        hero.isRowing = isRowing;
        GameEventDispatcher.dispatcherEvent(this, new RowingChangeEvent(isRowing, hero));
    }

    protected override Action<AnimatorControl, bool> Pose => static (figure, isOn) => figure.playRowing(isOn);
}
