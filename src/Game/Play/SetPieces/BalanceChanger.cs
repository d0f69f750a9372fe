/*
 * Switches the hero's balance mode at a gate: Switch copies isBalance to the hero, sends a
 * BalanceChangeEvent and, at an exit, moves the hero to track 0, the same track that CanBeJoined
 * demands.
 */
namespace Tumbleway.Game;

/// <summary>Leads onto a beam, on which the hero is steered freely, or off it.</summary>
public sealed class BalanceChanger : ModeGate
{
    private const float BackToLaneSpeed = 60;

    public bool isBalance = true;

    public override bool IsEntrance => isBalance;
    public override bool LetsJump => false;

    protected override string LogName => "balanceChangerTrigger";

    public override bool CanBeJoined(PlayerControl hero) => hero.character.trackId == 0;

    protected override void Switch(PlayerControl hero)
    {
        hero.isBalanceShift = isBalance;
        GameEventDispatcher.dispatcherEvent(this, new BalanceChangeEvent(isBalance, hero));
        if (!isBalance)
        {
            // The flag is already cleared and the event sent, so the way back to the lane begins
            // with balance mode off.
            hero.MoveToTargetTrack(0, BackToLaneSpeed);
        }
    }

    protected override Action<AnimatorControl, bool> Pose => static (figure, isOn) => figure.playBalance(isOn);
}
