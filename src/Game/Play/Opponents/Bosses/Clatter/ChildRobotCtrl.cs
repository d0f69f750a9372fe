namespace Tumbleway.Game;

/// <summary>
/// A tin sailor or missile that comes down a lane. It hurts; but a green one that the hero runs into flies back at the captain.
/// </summary>
public sealed class ChildRobotCtrl : Component
{
    private const float GoneBehind = 10;
    private const float LaneEasing = 3;
    private const float LessonPace = 0.55f;
    private const float FlightSeconds = 0.7f;

    /// <summary>Nearer than this it stays in its lane, so that one can always get out of its way.</summary>
    private const float LastTurn = 7;

    // Of the leap of a green one: it begins so far before the hero.
    private const float LeapHeight = 1.8f;
    private const float LeapReach = 8;

    /// <summary>It can be kicked back.</summary>
    public bool isBomb;

    /// <summary>Metres a second towards the hero.</summary>
    public float speed = 5;

    /// <summary>
    /// If it isn't 0, it hops backwards before the hero and comes nearer by so many metres a second: there is time to see it and to go
    /// for it.
    /// </summary>
    public float approach;

    /// <summary>How high it is over the road, by the seconds since it was thrown.</summary>
    public Curve animCurve = Curve.Constant(0);
    public float height = 3;

    public ClipPlayer? animation;

    /// <summary>What leaps at the hero's foot, or it would be hidden behind them just when it is to be kicked.</summary>
    public SceneObject? Leaper;

    /// <summary>Shows that one should run into it.</summary>
    public SceneObject? bombHint;

    /// <summary>Colours the lane before one that hurts, from the moment it is thrown.</summary>
    public SceneObject? Warning;

    public Template? leaveEffect;

    private static readonly CharacterGetHurtEvent Blow = new(1);

    private RobotBossCtrl? captain;
    private Vector3 tempPosition;
    private Vector3 bornPosition;
    private Vector3 top;
    private float roadHeight;
    private float upTime;
    private float moveDistance;
    private float flown;
    private float closing;
    private bool isMove;
    private bool fly2Boss;
    private bool seeksHero;

    public int trackID { get; private set; }

    public Vector3 SetOutFrom { get; private set; }

    /// <summary>It comes at the hero.</summary>
    public bool IsOnItsWay => isMove && !fly2Boss;

    /// <summary>Waits on the deck until it is thrown.</summary>
    public void Hold(RobotBossCtrl captain)
    {
        (this.captain, isMove, fly2Boss, upTime, moveDistance, flown) = (captain, false, false, 0, 0, 0);
        bombHint?.Active = false;
        Warning?.Active = false;
        Leaper?.LocalPosition = Vector3.Zero;
        animation?.Restart("wait");
    }

    /// <summary>The one from which one learns the trick: slow, and the first thing in the hero's way.</summary>
    public void Teach(int lane)
    {
        EnableMove(lane);
        closing *= LessonPace;
    }

    /// <summary>It changes its lane with the hero.</summary>
    public void SeekHero() => seeksHero = true;

    public void EnableMove(int lane)
    {
        (closing, seeksHero) = (isBomb ? approach : approach * captain!.haste, false);
        trackID = lane;
        tempPosition = Owner.Position;
        bornPosition = SetOutFrom = captain!.PlaceOn(trackID);
        roadHeight = PlayerControl.Instance?.playerTrackInfo?.curGround?.StartPoint.Position.Y ?? 0;
        isMove = true;
        bombHint?.Active = isBomb;
        Warning?.Active = !isBomb;
        animation?.Play("march");
    }

    public void Leave()
    {
        PassingEffect.Show(leaveEffect, parent: null, Owner.Position + Vector3.UnitY);
        PutBack();
    }

    protected override void Step()
    {
        if (!isMove || !Master.IsGameRun || PlayerControl.Instance?.Owner is not { } hero)
        {
            return;
        }
        if (fly2Boss)
        {
            FlyBack();
            return;
        }
        upTime += Clock.Delta;
        if (seeksHero && hero.LeadOf(Owner.Position) > LastTurn && PlayerControl.Instance.character.trackId is var lane && lane != trackID)
        {
            bornPosition += captain!.PlaceOn(lane) - captain.PlaceOn(trackID);
            trackID = lane;
        }
        tempPosition = Vector3.Lerp(tempPosition, bornPosition, Maths.Clamp01(Clock.Delta * LaneEasing));
        moveDistance += (closing > 0 ? closing - PlayerControl.Instance.GetCurrentSpeed() : speed) * Clock.Delta;
        var place = tempPosition - Owner.Forward * moveDistance;
        Owner.Position = place with { Y = roadHeight + animCurve.Evaluate(upTime) * height };
        Warning?.Position = place with { Y = roadHeight };
        var lead = hero.LeadOf(Owner.Position);
        if (isBomb)
        {
            Leaper?.LocalPosition = Vector3.UnitY * Maths.SmoothStep(LeapHeight, 0, MathF.Abs(lead) / LeapReach);
        }
        if (lead < -GoneBehind)
        {
            if (isBomb)
            {
                captain!.Remind();
            }
            PutBack();
        }
    }

    protected override void ContactBegan(Shape other)
    {
        if (!isMove || fly2Boss || !other.IsHeroBody())
        {
            return;
        }
        if (!isBomb)
        {
            GameEventDispatcher.dispatcherEvent(this, Blow);
            Leave();
            return;
        }
        if (Leaper is not null)
        {
            (Owner.Position, Leaper.LocalPosition) = (Leaper.Position, Vector3.Zero);
        }
        (fly2Boss, flown, tempPosition) = (true, 0, Owner.Position);
        top = Vector3.Lerp(Owner.Position, captain!.HurtPoint, Chance.Range(0.3f, 0.5f)) + Vector3.UnitY * Chance.Range(4, 7.6f);
        bombHint?.Active = false;
        animation?.Restart("fly");
        MusicManager.instance?.PlayKillEnemy(4);
    }

    /// <summary>In an arc to the captain, wherever he is by then.</summary>
    private void FlyBack()
    {
        if (captain is not { Exists: true, Owner.IsActiveInWorld: true })
        {
            Leave();
            return;
        }
        flown += Clock.Delta / FlightSeconds;
        var goal = captain.HurtPoint;
        var t = MathF.Min(flown, 1);
        Owner.Position = Vector3.Lerp(Vector3.Lerp(tempPosition, top, t), Vector3.Lerp(top, goal, t), t);
        if (flown >= 1)
        {
            Leave();
            captain.GetHurt();
        }
    }

    private void PutBack()
    {
        (isMove, fly2Boss) = (false, false);
        captain?.Forget(this);
        SpawnManager.Instance?.PutbackSpawnObject(Owner);
    }
}
