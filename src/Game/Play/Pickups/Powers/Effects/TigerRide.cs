/*
 * Seats the runner on a tiger for a time, invincible. Take checks whether the ride may start,
 * Began builds the tiger and raises the hero, and Ended undoes both. The pet or slider state is
 * paused and resumed through PlayerSliderCtrl.
 */
namespace Tumbleway.Game;

/// <summary>An invincible ride on the tiger.</summary>
public sealed class TigerRide(SkillControl skills) : TimedEffect(skills, SkillType.RIDE_TIGER)
{
    private const float GraceSeconds = 1;

    /// <summary>A hero sits on the origin, so the ground has to be that much lower.</summary>
    private static readonly Vector3 Saddle = new(0, 1.4f, 0);

    private SceneObject? tiger;

    public override bool IsOn
    {
        get => Character.isDriverTiger;
        protected set => Character.isDriverTiger = value;
    }

    public override PowerSources StartedBy { get; } = new(PropSpawnType.DriverTiger);

    /// <summary>The tiger has a time of its own.</summary>
    public override void Take(float duration)
    {
        // Anyone else's request is dropped silently, as is one made in a ride, a mech or an own
        // pose. The duration passed in is ignored in favour of driverTigerDura.
        if (Runner is PlayerControl { Ways.HasOwnPose: false } && Character is { isRide: false, isChangeToMecha: false })
        {
            Start(Skills.driverTigerDura);
        }
    }

    protected override void Began()
    {
        // Starting again while riding runs Began without Ended, so the earlier tiger must go first
        // or two would remain.
        tiger.OrNull()?.Destroy();
        tiger = AssetManager.instance?.getDriverTiger();
        tiger?.SetParent(Animator?.animator?.Owner ?? Runner.Owner, keepWorldPose: false);
        tiger?.ResetLocalPose();
        Animator?.animator?.Owner.LocalPosition = Saddle;
        Character.isInvicinble = true;
        CameraFollow.Instance?.StartSpeedEffect(Skills.rideDuration);
        Runner.shipsContrl?.PlayerSliderCtrl?.Rest();
        Runner.shipsContrl?.PlayerSliderCtrl?.CarryOnBack();
        Runner.characterModelCtrl?.startDriverTiger();
        Announce("powerUp");
    }

    protected override void Ended()
    {
        tiger.OrNull()?.Destroy();
        Animator?.animator?.Owner.LocalPosition = Vector3.Zero;
        // End has already cleared IsOn, so this ride no longer counts as a reason to stay
        // invincible.
        Skills.ReleaseInvincibility();
        Skills.Protect(GraceSeconds);
        Runner.characterModelCtrl?.OnAnimatorEvent(AnimatorEventType.Run, 0);
        Runner.shipsContrl?.PlayerSliderCtrl?.GoOn();
        Runner.shipsContrl?.PlayerSliderCtrl?.CarryOnBack();
        Announce("powerDown", Skills.FadePrefab);
    }
}
