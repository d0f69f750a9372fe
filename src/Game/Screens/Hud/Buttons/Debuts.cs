namespace Tumbleway.Game;

/// <summary>Brings the buttons of a run to a new player one at a time, each with a hand and a line. The first of all is the lesson about props.</summary>
public sealed class Debuts : Component
{
    private const float SecondsToFirst = 8;
    private const float SecondsBetween = 60;
    private const float HandSeconds = 4.5f;

    /// <summary>Even what doesn't wait for its turn leaves the run so long to itself after another lesson.</summary>
    private const float Breath = 6;

    /// <summary>After a flight the camera is far behind, and one looks for the hero first.</summary>
    private const float SecondsToLand = 2.5f;

    /// <summary>Metres that even a quick hero runs while one reads.</summary>
    private const float WayOfLine = 90;

    /// <summary>Metres of the own lane in which nothing may stand, so that one can try out what was taught.</summary>
    private const float FreeWay = 35;

    /// <summary>Metres within which something must stand there for a power that clears the way.</summary>
    private const float ReachOfPower = 70;

    // The lesson about props holds the run, and shows from near what the rainbow sweeps away.
    private const float FreeWayOfProps = 16;
    private const float ReachOfProps = 30;

    /// <summary>Calm seconds for which a lesson waits for such a place. Some streets have none.</summary>
    private const float Patience = 15;

    private static readonly List<Hit> Ahead = [];

    public SceneObject Hand = null!;
    public GameRunPropUI Props = null!;
    public KeyLesson Keys = null!;

    private Debut? current;
    private float nextAt;
    private float handUntil;
    private float landingEndsAt;
    private float waited;
    private bool isWaiting;

    /// <summary>
    /// Nobody reads two lines at once on a road: the second waits until its thing comes again. A level's goal, a lesson and a rival have their
    /// words there, too, and a boss his face. Before the scene that ends a level nothing is worth a line any more.
    /// </summary>
    public static bool HasRoom => UIManager.instance.Tips.IsQuiet && GameRunBossUI.instance.OrNull() is not { IsAdvising: true }
        && GameRunUI.instance.OrNull() is not ({ Target.IsAnnouncing: true } or { Debuts.Keys.IsShown: true })
        && TutorialManager.instance.OrNull() is not { IsShowingGesture: true }
        && PlebManager.Instance is not { IsAnnouncing: true } && !IsArriving && GameSpecialScene.Ahead is null
        && !BossManager.IsBossInSight;

    /// <summary>
    /// Who is in the air must see where they land, and would hang behind the words. Who sits in a mech can neither call one nor use much else.
    /// </summary>
    private static bool IsCalm =>
        Master.IsGameRun && !IsFighting && PlayerControl.Instance is { charCtrl.IsGrounded: true, character.isChangeToMecha: false }
        && SkillManager.Instance?.CantUseSkill() == false
        && GameRunUI.instance is { m_objectPause.Active: true } overlay && overlay.isVisibleForGame() && HasRoom;

    /// <summary>How one steers, or what a rival wants.</summary>
    private static bool IsLearning =>
        LTUIInterface.instance.mInf?.isInTurial() == true || PlebManager.Instance is { tutorial.IsFirst: true };

    private static bool IsWayFree(float metres) => PlayerControl.Instance is { Owner: var hero } && !Probe.BoxCast(
        hero.Position + Vector3.UnitY, new(0.8f, 0.5f, 0.1f), hero.Rotation, hero.Forward, Ahead, metres, SkillHits.Targets)
        .Exists(static hit => hit.Owner.Layer == Layer.Enemy || hit.Owner.GetInParents<ObstacleComponent>()?.CheckPlayerHurt() == true);

    /// <summary>
    /// One looks at whoever strikes, and whatever points elsewhere misleads. So it does while one has yet to find out how to strike back.
    /// </summary>
    private static bool IsFighting => BossManager.IsBossInPlay || BossManager.instance.OrNull()?.activeBoss is not null
        || GameSpecialScene.Ahead is not null || DefendEnemyStop.Current is not null || PlayerControl.Instance is { Slash.Hint.IsDue: true };

    /// <summary>The line would still stand there when the hero is through the finish.</summary>
    private static bool IsArriving => GroundManager.instance?.curGround is { } road && (HasFinish(road)
        || (HasFinish(road.nextGround) && PlayerControl.Instance is { } hero && hero.Owner.LeadOf(road.nextGround!.StartPoint.Position) < WayOfLine));

    private static bool HasFinish(Ground? road) => road?.mapID is GameOver.FinishPiece or GameOver.NearFinishPiece;

    public void Begin() => (current, nextAt, landingEndsAt) = (null, Clock.Time + SecondsToFirst, 0);

    /// <summary>Whether a button may show. One that the player doesn't know waits for its turn, and is known from then on.</summary>
    public bool Admit(SceneObject button)
    {
        // Nobody explains what the player doesn't own.
        if (button.Get<Debut>() is not { IsOver: false } debut || button.Get<GameRunSkillButton>()?.isGet() == false)
        {
            return true;
        }
        var isBehindRival = debut.IsCarried && PlebManager.Instance is { Current: not null };
        if (DataController.IsRace || isBehindRival)
        {
            // There nothing waits for its line, and only what belongs there has one. A rival would never leave the way free for it.
            var belongsThere = debut.IsCarried || debut.Owner == GameRunUI.instance?.Energy.FullEnergy;
            if (belongsThere && Clock.Time >= nextAt && IsCalm && IsWayFree(FreeWay))
            {
                nextAt = Clock.Time + SecondsBetween;
                Teach(debut);
            }
            return true;
        }

        // Who has watched the ring fill wants to press it, also when its line has to wait.
        var isAwaited = debut.Owner == GameRunUI.instance?.Energy.FullEnergy && !IsLearning;
        if (Clock.Time < nextAt - (debut.IsCarried ? SecondsBetween - Breath : 0) || Clock.Time < landingEndsAt || !IsCalm)
        {
            return isAwaited;
        }
        var isPropLesson = Props.OwesLesson && LevelModelManager.Instance is null;
        var isGoodPlace = isPropLesson
            ? IsWayFree(FreeWayOfProps) && !IsWayFree(ReachOfProps)
            : IsWayFree(FreeWay) && !(debut.ClearsWay && IsWayFree(ReachOfPower));
        if (!isGoodPlace && waited < Patience)
        {
            isWaiting = true;
            return isAwaited;
        }
        waited = 0;
        if (isPropLesson)
        {
            nextAt = Clock.Time + SecondsBetween;
            Props.ShowGuid();
            return isAwaited;
        }

        nextAt = Clock.Time + SecondsBetween;
        if (!Teach(debut))
        {
            (current, handUntil) = (debut, Clock.Time + HandSeconds);
            debut.Treat(HandSeconds);
        }
        return true;
    }

    /// <returns>False for who doesn't play by keys, and only reads a line.</returns>
    private bool Teach(Debut debut)
    {
        if (Keys.TryTeach(debut))
        {
            debut.NoteLesson();
            return true;
        }
        debut.Tell();
        return false;
    }

    protected override void Step()
    {
        // A lesson may hold the run, and only then comes the time between two of them.
        nextAt += Master.IsGameRun ? 0 : Clock.Delta;
        if (IsLearning)
        {
            Begin();
        }
        if (PlayerControl.Instance is { curFlyingObject: not null } or { character.isFlyReward: true })
        {
            landingEndsAt = Clock.Time + SecondsToLand;
        }
        waited += isWaiting ? Clock.Delta : 0;
        isWaiting = false;
        Hand.Active = current is { Owner.IsActiveInWorld: true } && Clock.Time < handUntil && Master.IsGameRun && !IsFighting
            && (current.Owner.Get<CountdownButton>()?.Seating ?? Seating.Thumb) == Seating.Thumb;
        if (Hand.Active)
        {
            // From the middle of the picture, below the hero's heels.
            Hand.Position = current!.Owner.Position;
            Hand.LocalScale = new(Hand.LocalPosition.X < 0 ? 1 : -1, 1, 1);
        }
    }
}
