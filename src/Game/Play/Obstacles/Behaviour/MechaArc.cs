namespace Tumbleway.Game;

/// <summary>The spinning arc of something that the mecha has punched.</summary>
/// <param name="hero">Who runs after it, and sees it keep some of the pace; null on a stage.</param>
public sealed class MechaArc(SceneObject thing, Vector3 centre, Vector3 ahead, MechaBlow blow, PlayerControl? hero) : IKnockArc
{
    private readonly Vector3 centerLocal = thing.PointToLocal(centre);
    private readonly Vector3 hitFlyDir =
        Rotations.AroundAxis(Vector3.UnitY, (Chance.Range(0, 2) == 0 ? 1 : -1) * blow.hitFlyAngle) * ahead;

    private float riseSpeed = MathF.Sqrt(2 * blow.hitGravity * blow.hitHeight);
    private float curHitSpeed = blow.hitSpeed;
    private float curTime;

    public bool Advance(float seconds)
    {
        if (curTime >= blow.hitTotalTime)
        {
            return false;
        }

        curTime += seconds;
        var rise = (riseSpeed - blow.hitGravity * seconds / 2) * seconds;
        riseSpeed -= blow.hitGravity * seconds;
        var keepingPace = ahead * (hero is null ? 0 : hero.GetCurrentSpeed() - blow.hitRelativeSpeed) * seconds;
        thing.Position += hitFlyDir * Slide(seconds) + Vector3.UnitY * rise + keepingPace;
        thing.Orbit(thing.PointToWorld(centerLocal), thing.Forward, blow.hitRotateSpeed * seconds);
        return true;
    }

    private float Slide(float seconds)
    {
        if (curHitSpeed <= blow.hitMinSpeed)
        {
            return curHitSpeed * seconds;
        }

        var advance = MathF.Max(0, (curHitSpeed - blow.hitAccerate * seconds / 2) * seconds);
        curHitSpeed = MathF.Max(blow.hitMinSpeed, curHitSpeed - blow.hitAccerate * seconds);
        return advance;
    }
}
