/*
 * Moves and scales its owner by the values from SetParams and destroys it when the move ends;
 * SetParams must come before Started, which reads them once.
 */
namespace Tumbleway.Game;

/// <summary>A star on its way between a game and its row.</summary>
public sealed class UIFlyStar : Component
{
    private Vector3 targetposition;
    private float movetime = 1;
    private Ease moveType;
    private float delay;
    private Vector3 changescale = Vector3.One;

    public void SetParams(Vector3 position, Ease easing, float time, float delay, Vector3 scale) =>
        (targetposition, moveType, movetime, this.delay, changescale) = (position, easing, time, delay, scale);

    protected override void Started()
    {
        Tweens.Move(Owner, targetposition, movetime).Eased(moveType).After(delay).OnComplete(AnimationEnd);
        // Has no delay: with a delay of 0.5 and a time of 1, scaling ends at 1 but the move at
        // 1.5.
        Tweens.Scale(Owner, changescale, movetime);
    }

    private void AnimationEnd() => Owner.Destroy();
}
