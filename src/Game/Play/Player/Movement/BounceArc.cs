namespace Tumbleway.Game;

/// <summary>The parabola on which a trampoline throws a runner to a landing point.</summary>
public sealed class BounceArc(Running state)
{
    private const float SlowestBounce = 5;
    private const float CatchUpDamp = 6;
    private const float CaughtUp = 0.01f;

    private static readonly string[] FallClips = ["HighJump_Fall1", "HighJump_Fall2"];

    private float bounceGravity;
    private float bounceSpeedY;
    private float bounceTotalTime;
    private float bounceFallTime;
    private float curBounceTime;
    private bool isBounceFall;
    private bool isCatchingUp;

    public Vector3 Target { get; set; }

    /// <summary>Metres a second over the ground.</summary>
    public float Speed { get; set; }

    internal Vector3 Direction { get; private set; }

    /// <summary>A bounce that starts after the step's move must not end on the pad itself.</summary>
    internal bool HasLeftPad => curBounceTime > 0;

    private Character Character => state.character;
    private CharacterControl Runner => state.playerCtrl;

    /// <summary>The upward speed with which the arc meets the target; 0 for a bounce that is too slow or goes nowhere.</summary>
    public static float GetBounceSpeedY(Vector3 start, Vector3 target, float speed, float gravity) =>
        speed >= SlowestBounce && (target - start).Flat.Length() / speed is > 0 and var seconds
            ? (target.Y - start.Y) / seconds + seconds * gravity / 2
            : 0;

    internal void Start(Vector3 start, Vector3 target, float speed, float gravity)
    {
        PutOnPad(start);
        state.Lanes.Stop();
        (Target, Speed, Direction) = (target, speed, (target - start).Flat.Normalized);
        (bounceGravity, bounceSpeedY) = (gravity, GetBounceSpeedY(start, target, speed, gravity));
        bounceTotalTime = speed >= SlowestBounce ? (target - start).Flat.Length() / speed : bounceTotalTime;
        (curBounceTime, isBounceFall) = (0, false);
        (Character.isBounce, Character.IsJump, Character.isJumpDouble) = (true, false, false);

        var id = Chance.Range(0, FallClips.Length);
        bounceFallTime = bounceTotalTime - (PlayerControl.Instance?.HeroAnimation?.GetAnimatorClipLength(FallClips[id]) ?? 0);
        Runner.OnBounceJump(id);
    }

    /// <summary>Lets the models glide after a runner who was put on a pad.</summary>
    internal void CatchUp(float dt)
    {
        isCatchingUp &= !Character.isClimp;
        if (isCatchingUp && Runner.shipsContrl?.Owner is { } models)
        {
            var left = Vectors.Blend(models.LocalPosition, Vector3.Zero, CatchUpDamp * dt);
            isCatchingUp = left.Length() > CaughtUp;
            models.LocalPosition = isCatchingUp ? left : Vector3.Zero;
        }
    }

    internal void Advance(float dt)
    {
        var timeLeft = bounceTotalTime - curBounceTime;
        var arrives = timeLeft > 0 && timeLeft <= dt;
        curBounceTime += dt;
        if (!isBounceFall && curBounceTime >= bounceFallTime)
        {
            isBounceFall = true;
            ShowFall();
        }

        // Half the pull before the move and half after keeps the steps on the true parabola.
        var step = arrives ? timeLeft : dt;
        state.moveDir = Direction * Speed + Vector3.UnitY * (bounceSpeedY - step * bounceGravity / 2);
        bounceSpeedY -= step * bounceGravity;
        state.characterController.Move(state.moveDir * step + state.Lanes.PendingStep);
        if (arrives)
        {
            state.characterController.Move(Vector3.UnitY * (Target.Y - state.Owner.Position.Y));
        }
    }

    internal void EndBounce()
    {
        // Who has just turned to another lane goes on there. Others are told in which one the arc has put them.
        var isOnTheWay = Character is { isCanShift: true, isShiftMove: true };
        (Character.isBounce, Character.isCanShift) = (false, true);
        ShowFall();
        if (!isOnTheWay && LevelModelManager.Instance is not { IsEnemyLevel: true })
        {
            state.Lanes.TakeLaneFromPosition();
        }
        state.RestoreCamera();
        state.CheckGroundPath(Runner, ignoreShift: true);
    }

    /// <summary>Unseen: the models and the camera stay where they are, and follow.</summary>
    private void PutOnPad(Vector3 start)
    {
        var models = Runner.shipsContrl?.Owner;
        var eye = Runner.IsPlayer() ? CameraFollow.Instance?.target : null;
        var (seenAt, seenFrom) = (models?.Position ?? start, eye?.Position ?? start);
        state.characterController.Relocate(start);
        models?.Position = seenAt;
        eye?.Position = seenFrom;
        isCatchingUp = true;
    }

    private void ShowFall() => Runner.HeroAnimation?.playHighJumpFall();
}
