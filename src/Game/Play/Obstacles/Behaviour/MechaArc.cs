namespace Tumbleway.Game;

/// <summary>The spinning arc of something that the mecha has punched. The hero's settings tune it.</summary>
public sealed class MechaArc(SceneObject thing, Vector3 centre, PlayerControl hero, Vector3 ahead) : IKnockArc
{
    private readonly Vector3 centerLocal = thing.PointToLocal(centre);
    private readonly Vector3 hitFlyDir =
        Rotations.AroundAxis(Vector3.UnitY, (Chance.Range(0, 2) == 0 ? 1 : -1) * hero.Blow.hitFlyAngle) * ahead;

    private float riseSpeed = MathF.Sqrt(2 * hero.Blow.hitGravity * hero.Blow.hitHeight);
    private float curHitSpeed = hero.Blow.hitSpeed;
    private float curTime;

    public bool Advance(float seconds)
    {
        if (curTime >= hero.Blow.hitTotalTime)
        {
            return false;
        }

        curTime += seconds;
        var rise = (riseSpeed - hero.Blow.hitGravity * seconds / 2) * seconds;
        riseSpeed -= hero.Blow.hitGravity * seconds;
        var keepingPace = ahead * (hero.GetCurrentSpeed() - hero.Blow.hitRelativeSpeed) * seconds;
        thing.Position += hitFlyDir * Slide(seconds) + Vector3.UnitY * rise + keepingPace;
        thing.Orbit(thing.PointToWorld(centerLocal), thing.Forward, hero.Blow.hitRotateSpeed * seconds);
        return true;
    }

    private float Slide(float seconds)
    {
        if (curHitSpeed <= hero.Blow.hitMinSpeed)
        {
            return curHitSpeed * seconds;
        }

        var advance = MathF.Max(0, (curHitSpeed - hero.Blow.hitAccerate * seconds / 2) * seconds);
        curHitSpeed = MathF.Max(hero.Blow.hitMinSpeed, curHitSpeed - hero.Blow.hitAccerate * seconds);
        return advance;
    }
}
