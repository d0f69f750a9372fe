namespace Tumbleway.Game;

/// <summary>A part of an obstacle that flies at the screen when it is dodged, and slides down it.</summary>
public sealed class OnCollideCamera : Component
{
    public string rollClip = "roll";
    public string fallClip = "fall";
    public float speed = 20;

    private ClipPlayer? anim;
    private ObstacleComponent? obstacle;
    private SceneObject? target;
    private Shape? body;
    private Vector3 initPos;
    private float curTime;
    private float totalTime;

    public bool showEffect { get; private set; }
    public bool isFall { get; private set; }

    private static SceneObject? Hero => PlayerControl.Instance?.Owner;

    public float GetMoveTotalTime() => Hero is { } hero && target is not null
        ? Vector3.Dot(hero.Forward, Owner.Position - target.Position) / (PlayerControl.Instance!.currentSpeed + speed)
        : 0;

    public float GetRightDistance() => Vector3.Dot(Owner.Right, Owner.Position - target!.Position);

    public float GetUpDistance() => Vector3.Dot(Owner.Up, Owner.Position - target!.Position);

    public bool CheckCollideScreen(Vector3 position) =>
        Hero is { } hero && Vector3.Dot(hero.Forward, position - target!.Position) <= 0;

    public void StartCollide()
    {
        if (obstacle is null || Hero is not { } hero || CameraFollow.Instance?.collidePoints is not { Length: > 0 } points)
        {
            return;
        }
        anim?.Restart(rollClip);
        (target, showEffect, obstacle.isPause) = (Chance.Pick(points), true, true);
        body?.IsOn = false;
        (totalTime, initPos, curTime) = (GetMoveTotalTime(), Owner.Position, 0);
        obstacle.Owner.Rotation = Rotations.Look(-hero.Forward);
    }

    protected override void Activated()
    {
        body = Owner.Get<Shape>();
        body?.IsOn = true;
        (anim, obstacle) = (Owner.GetInChildren<ClipPlayer>(), Owner.GetInParents<ObstacleComponent>());
        (showEffect, isFall, Owner.LocalPosition) = (false, false, Vector3.Zero);
    }

    protected override void LateStep()
    {
        if (!showEffect || target is null)
        {
            return;
        }
        if (isFall)
        {
            Owner.Position = target.Position;
            if (anim is not { Current: not null })
            {
                showEffect = false;
                obstacle!.isRecycle = true;
            }
            return;
        }
        curTime = MathF.Min(curTime + Clock.Delta, totalTime);
        if (totalTime > 0)
        {
            var share = curTime / totalTime;
            Owner.Position = initPos + Owner.Forward * curTime * speed - Owner.Right * GetRightDistance() * share - Owner.Up * GetUpDistance() * share;
        }
        if (totalTime <= 0 || CheckCollideScreen(Owner.Position))
        {
            isFall = true;
            anim?.Restart(fallClip);
            Owner.Position = target.Position;
        }
    }
}
