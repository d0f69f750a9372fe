namespace Tumbleway.Game;

/// <summary>Carries the hero who touches it along a line through its nodes, which lie ahead.</summary>
public sealed class RoadSplineTrigger : Component
{
    private const int FewestNodes = 2;

    // The hero glides onto the line from wherever it touched the trigger.
    private const float JoinSeconds = 0.25f;

    public SplineObstacleInterpolator? mSplineInterp;
    public SceneObject[] mTransforms = [];

    /// <summary>The line's own time from end to end, of which <see cref="speed"/> passes in a second.</summary>
    public float Duration = 10;

    public float speed = 1;

    /// <summary>The lane in which the line ends.</summary>
    public int trackId;

    private Vector3 offset;

    public float updateTime { get; private set; }

    /// <summary>The hero is being carried.</summary>
    public bool enabled { get; private set; }

    public Vector3 getPointAtTime(float time) => mSplineInterp!.GetHermiteAtTime(time);

    public void Deserialize(RoadSplineData data, SceneObject parent)
    {
        Owner.SetParent(parent);
        Owner.Place(data);
        Array.ForEach(mTransforms, node => node.DestroyNow());
        mSplineInterp ??= Owner.GetOrAdd<SplineObstacleInterpolator>();
        mTransforms = [.. (data.splineNodesPos ?? []).Select((place, index) => new SceneObject($"pivot{index + 1:D2}", Owner)
        {
            LocalPosition = place,
            LocalRotation = data.splineNodesRot?.ElementAtOrDefault(index) ?? Quaternion.Identity,
        })];
        if (Owner.Get<BoxShape>() is null)
        {
            Owner.Layer = Layer.Obstacle;
            Owner.SetTriggerBox(data.colliderCenter, data.colliderSize);
        }
        (speed, trackId) = (data.speed, data.trackId);
        if (mTransforms.Length < FewestNodes)
        {
            Log.ErrorOnce($"A guide line of {parent.Parent?.TemplateName} has no two nodes, and carries nobody.");
        }
    }

    public RoadSplineData Serialize() => Owner.WritePose(new RoadSplineData
    {
        speed = speed,
        trackId = trackId,
        splineNodesPos = Array.ConvertAll(mTransforms, node => node.LocalPosition),
        splineNodesRot = Array.TrueForAll(mTransforms, node => node.LocalRotation.IsIdentity)
            ? null : Array.ConvertAll(mTransforms, node => node.LocalRotation),
        colliderCenter = Owner.Require<BoxShape>().Centre,
        colliderSize = Owner.Require<BoxShape>().Size,
    });

    protected override void Activated() => (updateTime, enabled) = (0, false);

    protected override void ContactBegan(Shape other)
    {
        if (!enabled && updateTime == 0 && other.IsHeroBody() && PlayerControl.Instance is { } hero && TryBuildLine())
        {
            (enabled, hero.isRoadSpline) = (true, true);
            offset = hero.Owner.Position - getPointAtTime(0);
        }
    }

    protected override void Step()
    {
        if (!enabled || !Master.IsGameRun || PlayerControl.Instance is not { } hero)
        {
            return;
        }
        if (!hero.isRoadSpline)
        {
            enabled = false;
            return;
        }
        var left = 1 - Math.Clamp(updateTime / (speed * JoinSeconds), 0, 1);
        hero.Owner.Position = getPointAtTime(MathF.Min(updateTime, Duration)) + offset * left;
        updateTime += Clock.Delta * speed;
        if (updateTime >= Duration)
        {
            (hero.character.trackId, hero.isRoadSpline, enabled) = (trackId, false, false);
        }
        else if (hero.character.IsJump)
        {
            Jump(hero);
        }
    }

    /// <summary>Its piece of road may have been laid anywhere since the last time.</summary>
    internal bool TryBuildLine()
    {
        mSplineInterp ??= Owner.Get<SplineObstacleInterpolator>();
        if (mSplineInterp is null || mTransforms.Length < FewestNodes)
        {
            return false;
        }
        mSplineInterp.Reset();
        var rotation = Quaternion.Identity;
        for (var i = 0; i < mTransforms.Length; i++)
        {
            rotation = i + 1 < mTransforms.Length
                ? Rotations.Look(mTransforms[i + 1].Position - mTransforms[i].Position, mTransforms[i].Up)
                : rotation;
            mSplineInterp.AddPoint(mTransforms[i].Position, rotation, Duration / (mTransforms.Length - 1) * i, new(0, 1));
        }
        mSplineInterp.StartInterpolation(true, ObstacleWrapMode.ONCE);
        return true;
    }

    private static void Jump(PlayerControl hero)
    {
        var time = hero.character.jumpTime += Clock.Delta;
        var height = hero.curVerticalSpeed * time - 0.5f * hero.gravity * time * time;
        if (height <= 0)
        {
            hero.character.IsJump = false;
            hero.OnGround();
            height = 0;
        }
        hero.Owner.Position += hero.Owner.Up * height;
    }
}
