namespace Tumbleway.Game;

/// <summary>Falls from high above onto a target or, without one, onto the road ahead.</summary>
[Inline]
public sealed class SkillFallTraceLogic : SkillTrackBase
{
    private const float ProbeLength = 100;

    /// <summary>Seconds between two launches.</summary>
    public float interval = 0.2f;

    /// <summary>
    /// Where it lands without a target, to the side and ahead. The width to the side is also the angle of the search.
    /// </summary>
    public FloatRange rangeShift = new();

    public FloatRange rangeDistance = new();

    /// <summary>Degrees by which the fall leans sideways.</summary>
    public FloatRange fallAngle = new();

    public SceneObject? hitEffect;
    public float hitEffectShowTime = 1;
    public float StartHeight = 30;
    public float gravity = 10;

    /// <summary>The landing point in the hero's frame: it moves along with the hero.</summary>
    private Vector3 localEndPoint;

    private float curSpeed;

    /// <summary>Null until it has landed.</summary>
    private float? hitEffectTimer;

    public override void Start(PlayerControl hero)
    {
        FindTarget(hero, rangeShift.max - rangeShift.min);
        var upwards = Rotations.AroundAxis(hero.Owner.Forward, fallAngle.GetValue()) * hero.Owner.Up;
        var endPoint = target?.Owner.Position ?? SomewhereAhead(hero);
        var startPoint = endPoint + upwards * StartHeight;
        if (target is null)
        {
            var meetsGround = Probe.Ray(startPoint, -upwards, out var hit, ProbeLength, Layer.Ground);
            endPoint = meetsGround ? hit.Point : startPoint - upwards * ProbeLength;
        }
        (localEndPoint, curSpeed, hitEffectTimer) = (hero.Owner.PointToLocal(endPoint), skill.speed, null);
        Self.SetPose(startPoint, Rotations.Look(-upwards, hero.Owner.Forward));
        hitEffect?.Active = false;
    }

    public override bool Logic(PlayerControl hero)
    {
        if (hitEffectTimer is not null)
        {
            return (hitEffectTimer -= Clock.Delta) <= 0;
        }
        var victim = target is null ? null : VictimOf(target);
        target = victim is null ? null : target;
        if (FallTowards(target?.Owner.Position ?? hero.Owner.PointToWorld(localEndPoint), hero))
        {
            hitEffect?.Active = true;
            hitEffectTimer = hitEffectShowTime;
            ShakeCamera();
            if (victim is not null)
            {
                RecycleTarget(victim);
            }
        }
        return false;
    }

    private Vector3 SomewhereAhead(PlayerControl hero)
    {
        var eye = CameraFollow.Instance?.cam.Owner ?? hero.Owner;
        return hero.Owner.Position + eye.Forward.Flat.Normalized * rangeDistance.GetValue() + eye.Right * rangeShift.GetValue();
    }

    /// <returns>True on landing.</returns>
    private bool FallTowards(Vector3 goal, PlayerControl hero)
    {
        curSpeed += gravity * Clock.Delta;
        var way = goal - Self.Position;
        var lands = way.Length() - curSpeed * Clock.Delta < 1;
        var next = lands ? goal : Self.Position + way.Normalized * curSpeed * Clock.Delta;
        Self.SetPose(next, Rotations.Look(way, hero.Owner.Forward));
        return lands;
    }
}
