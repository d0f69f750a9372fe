namespace Tumbleway.Game;

/// <summary>Scenery that slides or turns, and plays its clips, once the hero comes near.</summary>
public sealed class BuildComponent : Component
{
    public enum MoveType { TwoPoints, Rotation, Static }

    public enum RotateType { X, Y, Z }

    /// <summary>No clip; one that waits on its first frame; or an idle loop and then the active clip.</summary>
    public enum AnimType { None, PlayOnce, IdleThenActive }

    public MoveType moveType;
    public RotateType rotateType;
    public AnimType animType;

    /// <summary>The end point, as an offset in the world's axes.</summary>
    public Vector3 target;

    /// <summary>Metres or degrees a second.</summary>
    public float speed;

    public float acceration;
    public float activeDis;
    public ClipPlayer[] anim = [];
    public ObstacleAnimClipData? animClip;
    public ObstacleAnimClipData? activeAnimClip;

    private bool showEffect;
    private bool isMoveEnd;
    private bool isPlayAnim;
    private Vector3 direction;
    private Vector3 endPoint;
    private float currentSpeed;

    public void Deserialize(BuildComponentInfo info)
    {
        (moveType, rotateType, target) = ((MoveType)info.moveType, (RotateType)info.rotateType, info.target);
        (speed, acceration, activeDis) = (info.speed, info.acceration, info.activeDis);
        (animClip, activeAnimClip) = (info.animClip, info.activeAnimClip);
    }

    public void Serialize(BuildComponentInfo info)
    {
        (info.moveType, info.rotateType, info.target) = ((int)moveType, (int)rotateType, target);
        (info.speed, info.acceration, info.activeDis) = (speed, acceration, activeDis);
        (info.animClip, info.activeAnimClip) = (animClip, activeAnimClip);
    }

    protected override void Activated() => InitAnim();

    protected override void Deactivated() => (showEffect, isMoveEnd) = (false, false);

    protected override void Step()
    {
        if (moveType == MoveType.Static || isMoveEnd || HeroDistances.HeroOnLevelOf(Owner) is not { } hero)
        {
            return;
        }

        if (!showEffect)
        {
            showEffect = hero.LeadOf(Owner.Position) <= activeDis;
            Init();
            return;
        }

        if (moveType == MoveType.Rotation)
        {
            Owner.LocalRotation *= Rotations.AroundAxis(direction, speed * Clock.Delta);
        }
        else
        {
            UpdateMoveTowards();
        }
        UpdateAnim();
    }

    private void Init()
    {
        (currentSpeed, endPoint) = (speed, Owner.Position + target);
        direction = moveType == MoveType.TwoPoints ? target.Normalized : rotateType switch
        {
            RotateType.X => Owner.Right,
            RotateType.Y => Owner.Up,
            _ => Owner.Forward,
        };
    }

    private void UpdateMoveTowards()
    {
        var next = Owner.Position + direction * (currentSpeed + acceration * Clock.Delta / 2) * Clock.Delta;
        currentSpeed += acceration * Clock.Delta;
        isMoveEnd = Vector3.Dot(direction, endPoint - next) <= 0;
        Owner.Position = isMoveEnd ? endPoint : next;
    }

    private void InitAnim()
    {
        isPlayAnim = false;
        if (animType != AnimType.None)
        {
            Play(animClip, animType == AnimType.PlayOnce ? 0 : 1);
        }
    }

    private void UpdateAnim()
    {
        if (!isPlayAnim && animType != AnimType.None)
        {
            isPlayAnim = true;
            Play(animType == AnimType.PlayOnce ? animClip : activeAnimClip, 1);
        }
    }

    private void Play(ObstacleAnimClipData? clip, float pace)
    {
        foreach (var player in anim)
        {
            if (clip is { name.Length: > 0 } && player?[clip.name] is { } state)
            {
                state.Speed = clip.speed * pace;
                state.Wrap = animType == AnimType.PlayOnce ? WrapMode.Once : state.Wrap;
                player.Restart(clip.name);
            }
        }
    }
}
