namespace Tumbleway.Game;

/// <summary>Travels along the road from where the hero is, for a time, and then switches itself off.</summary>
public class RoadMoveBase : MovementBehaviour
{
    private const float GapUnit = 32;

    public float rightGap = 1;
    public float upGap = 1;
    public float duration = 2;
    public float speed = 40;

    public EnemyTrackInfo trackInfo { get; } = new();

    /// <param name="startOffset">Only its way along the road counts; negative is behind the hero.</param>
    public void Init(float duration, float speed, Vector3 startOffset)
    {
        (this.duration, this.speed) = (duration, speed);
        if (PlayerControl.Instance?.playerTrackInfo is { } place)
        {
            trackInfo.Clone(place);
        }
        Move(startOffset.Z);
        OnInit();
    }

    public void UpdateFire(float time)
    {
        duration -= time;
        if (duration <= 0)
        {
            Owner.Active = false;
        }
        else
        {
            Move(speed * time);
        }
    }

    public void Move(float distance)
    {
        if (distance > 0)
        {
            MoveForward(trackInfo, distance);
        }
        else if (distance < 0)
        {
            MoveBack(trackInfo, -distance);
        }
        if (trackInfo.curGround is not null)
        {
            Owner.Rotation = GetQuaternionLerp(trackInfo);
            Owner.Position = trackInfo.GetCurrentPosition() + (Owner.Right * rightGap + Owner.Up * upGap) * GapUnit;
        }
    }

    protected virtual void OnInit() { }

    protected override void Step() => UpdateFire(Clock.Delta);
}
