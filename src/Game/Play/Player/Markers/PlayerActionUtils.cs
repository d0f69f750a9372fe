namespace Tumbleway.Game;

/// <summary>A marker that pushes every runner into a lane, and starts its own animation as the hero comes near.</summary>
public sealed class PlayerActionUtils : Component
{
    /// <summary>The lane: -1, 0 or 1.</summary>
    public int param;

    public float turnSpeed = 60;
    public float hitAniDistance = 7;

    /// <summary>The key of what is heard as the hero is pushed.</summary>
    public string sound = "";

    private bool ishitAni;

    protected override void Activated() => ishitAni = false;

    protected override void Step()
    {
        if (!ishitAni && PlayerControl.Instance is { } hero && Vector3.Distance(hero.Owner.Position, Owner.Position) <= hitAniDistance)
        {
            ishitAni = true;
            Owner.GetInChildren<StateMachinePlayer>()?.SetTrigger("IsHit");
        }
    }

    protected override void ContactBegan(Shape other)
    {
        other.Owner.Get<CharacterControl>()?.MoveToTargetTrack(param, turnSpeed);
        if (sound != "" && other.Owner.Get<PlayerControl>() is not null)
        {
            MusicManager.PlayOneShotUI(sound);
        }
    }
}
