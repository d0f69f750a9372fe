namespace Tumbleway.Game;

/// <summary>
/// The finish line of a mission level. As the hero comes near it settles whether the level is won, and then stages the ending so
/// that the hero comes to a stand just when their own clip and the camera's want it. All ways are measured along the hero's facing.
/// </summary>
public sealed class GameOver : Component
{
    /// <summary>The road piece on which the line lies.</summary>
    public const int FinishPiece = 40;

    /// <summary>The same for a fight, after which nobody wants to run far.</summary>
    public const int NearFinishPiece = 42;

    public const string DefeatClip = "MissionFail";

    /// <summary>Seconds that the picture stays after the hero's clip.</summary>
    public const float Breath = 0.4f;

    private const string VictoryClip = "MissionVictory";
    private const int Dances = 2;

    /// <summary>
    /// A flight, the sky road, a giant's size and a ride in a mech end this far before the place where winners stop.
    /// </summary>
    private const float LandingWay = 150;

    /// <summary>The same for a board, which one steps off quickly.</summary>
    private const float StepOffWay = 85;

    /// <summary>For so long one sees from the cart who has been left behind at the line.</summary>
    private const float ChasersSeconds = 1.3f;

    /// <summary>Whoever has crossed the line in a cart gets off so many metres behind it.</summary>
    private const float BehindLine = 1.5f;

    /// <summary>The cart would stand before the camera until the winner has run so far from it.</summary>
    private const float RoomForCart = 5.5f;

    /// <summary>The pace at which the hero runs out, in metres a second.</summary>
    public float speed = 10;

    /// <summary>Where a winner and a loser stop.</summary>
    public SceneObject successStopTrans = null!;
    public SceneObject failedStopTrans = null!;

    /// <summary>Metres before the start of the show at which the gate opens for a winner.</summary>
    public float OpenDoorDistance = 40;

    /// <summary>What only a winner sees.</summary>
    public SceneObject? scene;
    public ClipPlayer? menAni;

    /// <summary>Gone once a winner has run through it: the camera goes round them, and its post would grow out of their head.</summary>
    public SceneObject? gate;

    /// <summary>Hangs across the line until a winner runs through it.</summary>
    public ClipPlayer? ribbon;
    public SceneObject? burst;

    /// <summary>Part of the burst: they rush onto the road behind the winner.</summary>
    public SceneObject? fans;

    /// <summary>Stands there once a hero who was chased has got off it.</summary>
    public SceneObject? cart;

    /// <summary>What the level was about, beside the winner.</summary>
    public Harvest? harvest;

    private bool isOpen;

    /// <summary>The line that has been laid.</summary>
    public static SceneObject? Ahead { get; private set; }

    public static bool IsFinish(MapContent entry) => entry is { type: MapType.指定, mapID: FinishPiece or NearFinishPiece };

    protected override void Deactivated() => Ahead = Ahead == Owner ? null : Ahead;

    protected override void Activated()
    {
        Ahead = Owner;
        CloseLine();
        if (PlayerControl.Instance is { } hero && LevelModelManager.Instance is { } rules
            && GroundManager.instance?.winCamera?.Get<WinCamera>() is { } view)
        {
            this.StartRoutine(Stage(hero, rules, view));
        }
    }

    private static void PutDown(PlayerControl hero)
    {
        var skills = hero.skillControl;
        skills.isFlyClosed = true;
        skills.EndFly();
        skills.EndGrowUp();
        hero.EndChangeToMecha();
        GroundManager.instance?.flyRewardRoad?.ComeDown();
    }

    private IEnumerator<Wait> Stage(PlayerControl hero, LevelModelManager rules, WinCamera view)
    {
        // A copy that is only made for later, while the level loads, is put away before the first step.
        do
        {
            yield return Wait.Step;
        }
        while (hero.Owner.LeadOf(successStopTrans.Position) > LandingWay);
        PutDown(hero);
        while (hero.Owner.LeadOf(successStopTrans.Position) > StepOffWay)
        {
            yield return Wait.Step;
            KeepDown(hero);
        }
        hero.shipsContrl.PlayerSliderCtrl?.PutAway();

        // Only on their own feet heroes have the clips of the endings.
        var victory = new Ending(isWon: true, successStopTrans, speed, ClipLength(hero, VictoryClip), view.successKeyFrame);
        var defeat = new Ending(isWon: false, failedStopTrans, speed, ClipLength(hero, DefeatClip), view.failedKeyFrame);
        Ending ending;
        do
        {
            yield return Wait.Step;
            ending = rules.IsLevelComplete ? victory : defeat;
            Receive(hero, ending);
        }
        while (!IsOnFoot(hero) || hero.Owner.LeadOf(ending.IsWon && rules.IsRunAfterLevel ? Owner.Position : ending.Start) > 0);

        rules.Judge(ending.IsWon);
        SkillManager.Instance?.canUseSkill = false;
        Master.Begin(GameState.LevelComplete);
        var hasCrossed = ending.IsWon && rules.IsRunAfterLevel;
        if (hasCrossed)
        {
            yield return Wait.For(LeaveChasersBehind());
            ending.Further = BehindLine - Owner.LeadOf(ending.Start);
        }
        var place = hasCrossed ? ending.Start : hero.Owner.Position + hero.Owner.Forward * hero.Owner.LeadOf(ending.Start);
        if (ending.IsWon && GameHelper.isFromLoading)
        {
            yield return Answer.To(UIGameRunWhite.Show);
        }

        if (hasCrossed && burst is not null)
        {
            burst.Active = false;
            fans?.Active = true;
            burst.Active = true;
        }
        PickupSpawn.HideAll();
        if (ending.IsWon)
        {
            SendSleepersAway();
        }
        hero.container.SetLocalPose(Vector3.Zero, Quaternion.Identity, hero.container.LocalScale);
        hero.ResetPosition(place);
        rules.Completed();
        if (!hasCrossed)
        {
            rules.ShowWordOfEnd(); // who has come by cart turns round late, and is cheered then
        }
        if (ending.IsWon && ModelLevelManager.instance.getModelLevelMessage(rules.levelID) is { } level)
        {
            harvest?.Show(level, rules.Outcome!.Result);
        }
        yield return Wait.For(RunOut(hero, ending, view, hasCrossed));
        rules.PlayFinishAni(ending.IsWon, ending.SecondsAfterStop + Breath);
    }

    /// <summary>They comfort a loser. Round a winner stand the fans, and the camera would see only nightcaps from behind.</summary>
    private static void SendSleepersAway()
    {
        foreach (var sleeper in World.All<ObstacleComponent>().Where(static thing => thing.Owner.Tag == Tags.InteractiveObstacle))
        {
            sleeper.Owner.Active = false;
        }
    }

    /// <summary>Nothing carries the hero, who may be on the way to the line.</summary>
    private static bool IsOnFoot(PlayerControl hero) => Master.IsGameRun && !hero.IsSplineRun();

    private static float ClipLength(PlayerControl hero, string clip) => hero.HeroAnimation?.GetAnimatorClipLength(clip) ?? 0;

    /// <summary>Whatever the hero starts on the way ends at once.</summary>
    private static void KeepDown(PlayerControl hero)
    {
        if (IsOnFoot(hero))
        {
            PutDown(hero);
        }
    }

    /// <summary>The hero comes on foot, and the gate opens for a winner.</summary>
    private void Receive(PlayerControl hero, Ending ending)
    {
        KeepDown(hero);
        if (ending.IsWon && !isOpen && IsOnFoot(hero) && hero.Owner.LeadOf(ending.Start) <= OpenDoorDistance)
        {
            isOpen = true;
            scene?.Active = true;
            menAni?.Restart();
        }
    }

    /// <summary>The hero plays the ending, and stops in its right moment at the right place.</summary>
    private IEnumerator<Wait> RunOut(PlayerControl hero, Ending ending, WinCamera view, bool hasCrossed)
    {
        hero.speed = hero.currentSpeed = speed;
        hero.character.trackId = 0;
        hero.Animate(ending.IsWon ? AnimatorEventType.Mission_Success : AnimatorEventType.Mission_Failed, Chance.Range(1, Dances + 1));
        view.Show(hero.Owner, ending.IsWon);
        var middle = MiddleOfRoad(hero);
        while (hero.Owner.LeadOf(ending.Place) > 0)
        {
            view.Owner.Position = OnMiddle(hero, middle);
            yield return Wait.Step;
            cart?.Active = hasCrossed && hero.Owner.LeadOf(ending.Start) < -RoomForCart;
            if (ending.IsWon && hero.Owner.LeadOf(Owner.Position) <= 0)
            {
                gate?.Active = false;
                if (burst is { Active: false })
                {
                    BreakRibbon();
                }
            }
        }

        hero.ResetPosition(hero.Owner.Position + hero.Owner.Forward * hero.Owner.LeadOf(ending.Place));
        hero.speed = hero.currentSpeed = 0;
        view.Owner.Position = OnMiddle(hero, middle);
    }

    /// <summary>Whoever is after the cart tumbles at the line, which it has crossed.</summary>
    private IEnumerator<Wait> LeaveChasersBehind()
    {
        EnemyManager.Instance?.ClearEnemy();
        BreakRibbon();
        fans?.Active = false; // they would run up just before the picture turns white, and come when the next camera looks back
        yield return Wait.Seconds(ChasersSeconds);
    }

    /// <summary>The camera goes along the road with the hero, but not from lane to lane.</summary>
    private static Vector3 OnMiddle(PlayerControl hero, Vector3 middle)
    {
        var (place, right) = (hero.Owner.Position, hero.Owner.Right);
        return place - right * Vector3.Dot(right, place - middle);
    }

    private static Vector3 MiddleOfRoad(PlayerControl hero)
    {
        var stretch = hero.running.groundTrackInfo;
        return stretch.start + (hero.Owner.Position - stretch.start).Along(stretch.direct.Normalized);
    }

    private void CloseLine()
    {
        isOpen = false;
        scene?.Active = false;
        burst?.Active = false;
        fans?.Active = true;
        gate?.Active = true;
        ribbon?.Pose(ribbon.DefaultClip, 0);
        harvest?.Clear();
    }

    private void BreakRibbon()
    {
        burst?.Active = true;
        ribbon?.Restart();
        MusicManager.PlayOneShotUI("newBest");
    }

    /// <summary>Where the hero stops, and how much of their clip lies before and after that.</summary>
    private sealed class Ending(bool isWon, SceneObject stop, float speed, float clipLength, AnimationKeyFrame keyFrame)
    {
        private readonly float secondsToStop = keyFrame.GetKeyFrameTime(clipLength);

        public bool IsWon => isWon;

        /// <summary>Metres by which this ending is staged behind its usual place.</summary>
        public float Further { get; set; }

        /// <summary>Where the clip must begin.</summary>
        public Vector3 Start => Place - stop.Forward * speed * secondsToStop;

        public Vector3 Place => stop.Position + stop.Forward * Further;
        public float SecondsAfterStop => clipLength - secondsToStop;
    }
}
