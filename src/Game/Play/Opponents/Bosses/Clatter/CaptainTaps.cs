namespace Tumbleway.Game;

/// <summary>
/// Another way to fight the captain, which nothing starts: time almost stands still while the player taps his sailors away, or
/// the captain himself, who is out of breath.
/// </summary>
internal sealed class CaptainTaps(RobotBossCtrl captain)
{
    public enum State { None, MoveToPlayer, WaitTap, Recover }

    private const float SlowingSeconds = 1.5f;
    private const float SlowScale = 0.1f;
    private const float StillScale = 0.01f;
    private const float SlowingPerSecond = 3;
    private const float TapReach = 100;
    private const float CaptainRadius = 3;

    private static readonly LayerMask Sailors = LayerMask.Of(Layer.Enemy);

    private readonly BossAction[] bossActions = [BossAction.Parse("3_3_3"), BossAction.Parse("4_3_3")];
    private int actionID;

    /// <summary>Real time without pauses.</summary>
    private float seconds;

    public State Current { get; private set; }
    public BossAction curAction => bossActions[actionID];

    private static bool IsTapped => Input.WasPointerPressed && Camera.Main is not null;
    private static Ray Tap => Camera.Main!.RayThrough(Input.PointerPosition);

    public void Enter(State state)
    {
        (Current, seconds) = (state, 0);
        if (state == State.WaitTap)
        {
            Clock.Scale = StillScale;
            foreach (var sailor in captain.Thrown)
            {
                LTUIInterface.instance.CreateClickItem(sailor.Owner.Position + Vector3.UnitY, IdOf(sailor), captain.PlayerAttackTime);
            }
        }
    }

    /// <summary>Time goes on as usual.</summary>
    public void End()
    {
        if (Current is State.MoveToPlayer or State.WaitTap)
        {
            Clock.Scale = 1;
        }
        Current = State.None;
    }

    public void Step()
    {
        seconds += Clock.StepLength;
        switch (Current)
        {
            case State.MoveToPlayer when seconds >= SlowingSeconds:
                Enter(State.WaitTap);
                break;
            case State.MoveToPlayer:
                Clock.Scale = Maths.Blend(Clock.Scale, SlowScale, SlowingPerSecond * Clock.StepLength);
                break;
            case State.WaitTap:
                TapSailor();
                if (seconds >= captain.PlayerAttackTime || captain.Thrown.Count == 0)
                {
                    End();
                }
                break;
            case State.Recover:
                if (IsTapped && DistanceOf(Tap, captain.HurtPoint) < CaptainRadius)
                {
                    captain.GetHurt();
                }
                if (seconds >= curAction.recoverTime)
                {
                    actionID = (actionID + 1) % bossActions.Length;
                    End();
                    captain.StartRound(curAction);
                }
                break;
        }
    }

    private static int IdOf(ChildRobotCtrl sailor) => 1 - sailor.trackID;

    private static float DistanceOf(Ray ray, Vector3 point) =>
        Vector3.Distance(point, ray.PointAt(MathF.Max(0, Vector3.Dot(point - ray.Origin, ray.Direction))));

    private static void TapSailor()
    {
        if (IsTapped && Tap is var ray && Probe.Ray(ray.Origin, ray.Direction, out var hit, TapReach, Sailors)
            && hit.Owner.GetInParents<ChildRobotCtrl>() is { IsOnItsWay: true } sailor)
        {
            LTUIInterface.instance.TapClickItem(IdOf(sailor));
            sailor.Leave();
        }
    }
}
