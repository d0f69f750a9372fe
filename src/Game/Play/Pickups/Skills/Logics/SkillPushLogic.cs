namespace Tumbleway.Game;

/// <summary>Runs along the road and hits all that it touches. It may hold the hero and show its own camera meanwhile.</summary>
[Inline]
public sealed class SkillPushLogic : SkillLogicBase
{
    private const float WaterLookAhead = 3;

    public float startDistance;

    /// <summary>Length of the probes for the next piece of road.</summary>
    public float rayDistance = 3;

    /// <summary>Moves only the object's shape, and leaves its look in place.</summary>
    public bool isMoveCollider;

    /// <summary>Seconds between two launches.</summary>
    public float interval = 0.2f;

    /// <summary>Looks that take turns from launch to launch.</summary>
    public List<SceneObject> skillObjs = [];

    public float startShakeTime;
    public float moveDelayTime;
    public bool useCameraMode;
    public SceneObject? camObj;

    /// <summary>Seconds after which the camera closes; 0 keeps it to the end.</summary>
    public float closeCameraTime;

    private readonly PushTrack track = new();
    private float curDistance;
    private float delayLeft;
    private float movingTime;

    private bool ShowsCamera => useCameraMode && camObj is { Active: true };

    /// <param name="aside">Where the hero's lane is: looks that have a lane each take their turns from there outwards.</param>
    public void ShowSkillObjs(int index, float aside = 0)
    {
        var next = skillObjs.OrderBy(look => MathF.Abs(look.LocalPosition.X - aside)).ElementAtOrDefault(index);
        skillObjs.ForEach(look => look.Active = look == next);
    }

    public override void Start(PlayerControl hero)
    {
        (curDistance, delayLeft, movingTime) = (0, moveDelayTime, 0);
        var isMechSkill = SkillManager.Instance is { isMechSkill: true };
        var facesBack = isRunAfterLevel && !(isMechSkill && hero.isStopRun);
        Self.Children.FirstOrDefault()?.LocalEuler = new Vector3(0, facesBack ? 180 : 0, 0);

        var place = hero.playerTrackInfo is { curGround: not null } onRoad ? onRoad : null;
        var goesStraight = place is null || SkillManager.Instance is { isSkillPush: true } || (isRunAfterLevel && hero.isStopRun);
        var turn = goesStraight ? Aim(hero, isMechSkill) : MovementBehaviour.GetQuaternionLerp(place!);
        Self.SetPose(place?.GetCurrentPosition() ?? hero.Owner.Position, turn);
        ChangeMoveTarget();
        var goesBack = !goesStraight && isRunAfterLevel;
        track.Begin(Self, goesStraight ? null : place, hero.character.trackId, goesBack, rayDistance);
        if (!goesStraight)
        {
            track.Advance(startDistance);
            OpenCamera(hero);
        }
    }

    public override bool Logic(PlayerControl hero)
    {
        if (delayLeft > 0)
        {
            delayLeft -= Clock.Delta;
            return false;
        }
        if (ShowsCamera && Probe.Ray(Self.Position, Heading, out _, WaterLookAhead, Layer.Water))
        {
            return true;
        }
        if (movingTime < startShakeTime && movingTime + Clock.Delta >= startShakeTime)
        {
            ShakeCamera();
        }
        movingTime += Clock.Delta;
        if (closeCameraTime != 0 && movingTime >= closeCameraTime)
        {
            Stop(hero);
        }
        track.Advance(skill.speed * Clock.Delta);
        return (curDistance += skill.speed * Clock.Delta) >= distance;
    }

    public override void Stop(PlayerControl hero)
    {
        if (ShowsCamera)
        {
            camObj!.Active = false;
            HeroHold.End(hero);
        }
    }

    private static Quaternion Aim(PlayerControl hero, bool isMechSkill)
    {
        var eye = CameraFollow.Instance?.Owner ?? hero.Owner;
        var view = isMechSkill ? SkillManager.Instance!.Shows.startMechCameraRot : eye.Rotation;
        return Rotations.Look((view * Vector3.UnitZ).Flat);
    }

    private void ChangeMoveTarget()
    {
        if (isMoveCollider && Self.GetInChildren<Shape>()?.Owner is { } body)
        {
            body.SetPose(Self.Position, Self.Rotation);
            Self = body;
        }
    }

    private void OpenCamera(PlayerControl hero)
    {
        if (useCameraMode)
        {
            camObj?.Active = !hero.isDefendEnemyStop;
        }
        if (ShowsCamera)
        {
            HeroHold.Begin(hero);
        }
    }
}
