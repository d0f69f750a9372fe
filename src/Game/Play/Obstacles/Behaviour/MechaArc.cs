namespace Tumbleway.Game;

/// <summary>The spinning arc of something that the mecha has punched. The hero's settings tune it.</summary>
public sealed class MechaArc(SceneObject thing, Vector3 centre, PlayerControl hero)
{
    private readonly Vector3 centerLocal = thing.PointToLocal(centre);
    private readonly Vector3 hitForward = hero.Owner.Forward;

    private readonly Vector3 hitFlyDir =
        Rotations.AroundAxis(Vector3.UnitY, Chance.Range(0, 2) == 0 ? hero.hitFlyAngle : -hero.hitFlyAngle) * hero.Owner.Forward;

    private float riseSpeed = MathF.Sqrt(2 * hero.hitGravity * hero.hitHeight);
    private float curHitSpeed = hero.hitSpeed;
    private float curTime;

    /// <returns>False once the arc is over.</returns>
    public bool Advance(float seconds)
    {
        if (curTime >= hero.hitTotalTime)
        {
            return false;
        }

        curTime += seconds;
        var rise = (riseSpeed - hero.hitGravity * seconds / 2) * seconds;
        riseSpeed -= hero.hitGravity * seconds;
        var keepingPace = hitForward * (hero.GetCurrentSpeed() - hero.hitRelativeSpeed) * seconds;
        thing.Position += hitFlyDir * Slide(seconds) + Vector3.UnitY * rise + keepingPace;
        thing.Orbit(thing.PointToWorld(centerLocal), thing.Forward, hero.hitRotateSpeed * seconds);
        return true;
    }

    private float Slide(float seconds)
    {
        if (curHitSpeed <= hero.hitMinSpeed)
        {
            return curHitSpeed * seconds;
        }

        var advance = MathF.Max(0, (curHitSpeed - hero.hitAccerate * seconds / 2) * seconds);
        curHitSpeed = MathF.Max(hero.hitMinSpeed, curHitSpeed - hero.hitAccerate * seconds);
        return advance;
    }
}
