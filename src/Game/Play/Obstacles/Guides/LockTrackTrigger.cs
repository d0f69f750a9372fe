namespace Tumbleway.Game;

public enum LockTrack { 进入, 离开 }

/// <summary>Begins or ends a stretch on which the hero sits in the middle lane, without control, flights or mechs.</summary>
public sealed class LockTrackTrigger : Component
{
    public LockTrack type;

    /// <summary>What the hero sits in on the stretch.</summary>
    public Template? Vessel;

    protected override void ContactBegan(Shape other)
    {
        // High over the slide, the sky road goes on.
        if (other.Owner.Tag != Tags.Player || PlayerControl.Instance is not { character.isFlyReward: false } hero)
        {
            return;
        }
        hero.Ways.Forget();
        if (type == LockTrack.进入)
        {
            hero.EndChangeToMecha();
            hero.skillControl.EndFly();
            (hero.character.trackId, hero.character.isJumpDouble) = (0, false);
            hero.Ways.Enter(Sit, Vessel);
            hero.Ways.Hold(() => SetLock(hero, false));
        }
        SetLock(hero, type == LockTrack.进入);
    }

    private static void Sit(AnimatorControl figure, bool isOn) => figure.playDriverTiger(isOn);

    private static void SetLock(PlayerControl hero, bool isLocked) =>
        (hero.character.isCanControl, hero.skillControl.isFlyClosed) = (!isLocked, isLocked);
}
