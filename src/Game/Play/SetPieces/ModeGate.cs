namespace Tumbleway.Game;

/// <summary>
/// An invisible gate at one end of a stretch on which the hero gets along in another way. It acts once each time it is put up.
/// </summary>
public abstract class ModeGate : Component
{
    /// <summary>What the hero sits in from this gate on.</summary>
    public Template? Vessel;

    public bool isEnable { get; private set; }

    /// <summary>The gate stands at the begin of its stretch.</summary>
    public abstract bool IsEntrance { get; }

    /// <summary>
    /// Whether one can jump and roll on the stretch. Where not, the check of the roads lets nothing stand that asks for it.
    /// </summary>
    public abstract bool LetsJump { get; }

    /// <summary>The stretch ends on the piece of road behind this one.</summary>
    public virtual bool LeadsToNextPiece => false;

    /// <summary>Whether a hero who has come down in the midst of the stretch can follow.</summary>
    public virtual bool CanBeJoined(PlayerControl hero) => true;

    /// <summary>Lets the hero begin or end its other way of moving.</summary>
    public void Lead(PlayerControl hero)
    {
        hero.ForceEndMecha();
        Switch(hero);
        if (IsEntrance)
        {
            hero.Ways.Enter(Pose, Vessel, HolderOf(hero));
        }
    }

    protected abstract void Switch(PlayerControl hero);

    /// <summary>Starts or ends the pose that the hero has on the stretch; null if it keeps its own.</summary>
    protected virtual Action<AnimatorControl, bool>? Pose => null;

    /// <summary>The part of the hero with which the vessel moves; null if with the hero as a whole.</summary>
    protected virtual SceneObject? HolderOf(PlayerControl hero) => null;

    protected virtual string LogName => GetType().Name;

    protected override void Activated() => isEnable = true;

    protected override void Deactivated() => isEnable = false;

    protected override void ContactBegan(Shape other)
    {
        if (isEnable && other.IsHeroBody() && PlayerControl.Instance is { } hero)
        {
            Log.d($"{LogName}:{IsEntrance}");
            isEnable = false;
            hero.Ways.Pass(this);
        }
    }
}
