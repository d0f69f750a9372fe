/*
 * Translates game events into calls on the model's AnimatorControl and switches the model's named
 * parts on and off. One of the two Init methods has to run first, since it finds the animator,
 * stores the hero index and hides the effects. After that, events enter through OnAnimatorEvent,
 * which tries PlayMovement and then PlayAct; some movements are also passed on to the hero's pet,
 * ride and mount. Menu shows, duels and the opening effect have their own methods and go past that
 * path. Step slides the model to its place on a board and now and then changes the way of running.
 */
namespace Tumbleway.Game;

/// <summary>
/// The root of a hero's model: it knows the model's attachment points, and turns the game's events into its actions.
/// </summary>
public class PlayerModelController : Component
{
    private const string FlyBagName = "Mod_FeiXingBeiBao_1";
    /// <summary>
    /// The skill number that Use_Skill leaves out and that startFlyByPet plays instead.
    /// </summary>
    private const int CarriedByPet = 4;
    /// <summary>
    /// Use_Skill with this number plays no animation.
    /// </summary>
    private const int SkillWithoutPose = 9;
    private const int RunStyles = 3;
    private const int Percent = 100;
    /// <summary>
    /// The time the model takes from its normal place to the full board offset, or back.
    /// </summary>
    private const float BoardStepSeconds = 0.2f;

    public SceneObject? uiOpenningEffect;
    public Vector3 UseSliderOffset;
    public float delayPlayShaozi;
    public string m_shaderTurnBased = "Toy";
    /// <summary>
    /// While set, OnAnimatorEvent and startFlyByPet do nothing. Direct calls such as Play and Knock
    /// still get through.
    /// </summary>
    public bool m_isLock;

    /// <summary>By hero index.</summary>
    public AnimationTurnBasedFrame[] turnBasedHurtFrame = [];

    /// <summary>Every so many seconds the way of running may change, with this chance in percent.</summary>
    public float changeRunAniTime = 5;
    public int changeRunAniProb = 60;

    private OpeningEffect? opening;
    /// <summary>
    /// The model's own scale while SetPlayerModelNormalScale is in force; null at other times.
    /// </summary>
    private Vector3? startPlayerModelScale;
    private float tempT;
    private bool isOnBoard;
    /// <summary>
    /// How much of UseSliderOffset is applied, from 0 (off the board) to 1 (on it). Step moves it
    /// towards the side that isOnBoard names.
    /// </summary>
    private float boardShare;

    public PlayerModelController() => Duel = new DuelLook(this);

    public DuelLook Duel { get; }
    public int m_roleID { get; private set; } = -1;
    public CharacterControl? charactorCtrl { get; private set; }
    public AnimatorControl? aniControl { get; private set; }

    /// <summary>The visible model.</summary>
    public SceneObject? modelTrans => field ??= Owner.Children.Count > 0 ? Owner.Children[0] : null;

    /// <summary>
    /// This and the parts below are looked up on first use and then kept. A part that was not found
    /// is searched for again on the next read, so reading one before the model is attached does no
    /// lasting harm.
    /// </summary>
    public SceneObject? FlyBag => field ??= Part(FlyBagName) ?? Part("FlyBag")?.Children.FirstOrDefault();
    public SceneObject? KouShaoObject => field ??= Part("shaozi");
    public SceneObject? policeLightEffect => field ??= Part("Jingchedeng");
    public SceneObject? ObjShadow => field ??= Part("Quad");
    public SceneObject? SlideBackPar => field ??= Part("SliderBackPos");
    public SceneObject? SlideFeetPar => field ??= Part("SliderFeetPos");

    public static SceneObject? FindChildByName(SceneObject tr, string childName) => tr.Nearest(childName);

    /// <summary>Binds the model for a show; the model loader sends this.</summary>
    public void Init(int _roleId)
    {
        getAnimatorCtrl();
        m_roleID = _roleId;
        // Bind switches off the effects listed for m_roleID, so the index has to be stored before
        // it.
        Duel.Bind();
        EndKaiChang();
        SetFlyBagShow(false);
    }

    /// <summary>Binds the model to a runner.</summary>
    public void init(CharacterControl _charactorCtrl, bool isNpc, int roleID)
    {
        charactorCtrl = _charactorCtrl;
        Init(roleID);
        ShowShadow(false);
        if (isNpc)
        {
            (Owner.Layer, Owner.Tag) = (Layer.NPC, Tags.Npc);
        }
        else
        {
            // False only in level mode on an enemy or fish level. Outside level mode, or without a
            // GameControl or a level manager, it is true.
            _charactorCtrl.isDirKey = GameControl.instance is not { isLevelMode: true }
                || LevelModelManager.Instance is not ({ IsEnemyLevel: true } or { IsFishLevel: true });
        }
    }

    /// <summary>
    /// Finds or adds the animator on the visible model and readies the model again: it also turns
    /// off the police light and restores the scale. Returns null, with an error logged, as long as
    /// there is no visible model.
    /// </summary>
    public AnimatorControl? getAnimatorCtrl()
    {
        aniControl ??= modelTrans?.GetOrAdd<AnimatorControl>();
        if (aniControl is null)
        {
            Log.Error("AnimatorControl aniControl is null");
            return null;
        }
        aniControl.Init();
        // The effect is hidden here once, when it is first found by name. One that was already
        // assigned is left as it is, and Init does not hide it either.
        if (uiOpenningEffect is null)
        {
            uiOpenningEffect = Part("kaichang");
            PlayUIOpenningEffect(false, 0);
        }
        ShowPoliceLightEffect(false);
        ResetPlayerModelScale();
        return aniControl;
    }

    /// <summary>
    /// The common entrance for events. The lock is tested first, so a locked model neither moves
    /// nor logs a missing animator.
    /// </summary>
    public void OnAnimatorEvent(AnimatorEventType eventType, int param = 0)
    {
        if (m_isLock)
        {
            return;
        }
        if (aniControl is not { } animation)
        {
            Log.ErrorOnce("animator为空");
            return;
        }
        // Any other event ends the equipment animation of the hero's running skill; Skill and
        // Fall_To_Ground let it go on.
        if (charactorCtrl is PlayerControl hero && eventType is not (AnimatorEventType.Skill or AnimatorEventType.Fall_To_Ground))
        {
            hero.skillControl.StopSkillEquipAni();
        }
        // PlayMovement answers true for an event it knows, even if it chose to play nothing, and
        // PlayAct then isn't asked.
        if (!PlayMovement(animation, eventType, param))
        {
            PlayAct(animation, eventType, param);
        }
    }

    /// <summary>The bump against a wall or the road's edge.</summary>
    /// <param name="side">-1 left, 1 right.</param>
    public void Knock(int side)
    {
        aniControl?.Pulse("Knock_Track_Id", side);
        // Other runners only play the animation; the effect and the sound are for the hero.
        if (charactorCtrl is PlayerControl hero)
        {
            hero.Effects.ShowBump(side);
            Log.e(side < 0 ? "播放左撞动画" : "播放右撞动画");
            MusicManager.PlayVaried("bump");
        }
    }

    public int GetRunType() => LevelModelManager.Instance is { IsEnemyLevel: true } ? 1 : 0;

    public void SetFlyBagShow(bool isShow)
    {
        FlyBag?.Active = isShow;
        Owner.Get<WornGear>()?.MakeRoomOnBack();
    }

    /// <summary>
    /// True shows the bag and false hides it, as the value goes on unchanged.
    /// </summary>
    public void HideFlyBagInUI(bool isShow) => SetFlyBagShow(isShow);

    public void ShowShadow(bool isShow) => ObjShadow?.Active = isShow;

    public void ShowPoliceLightEffect(bool show) => policeLightEffect?.Active = show;

    /// <summary>
    /// Only sets the goal; Step then moves the model there over 0.2 seconds.
    /// </summary>
    public void StartSliderOffset() => isOnBoard = true;

    public void ResetSliderOffset()
    {
        isOnBoard = false;
        // Uses the share reached so far, so the model stays where it is here and Step brings it
        // back from there.
        Owner.LocalPosition = UseSliderOffset * boardShare;
    }

    public void SetPlayerModelNormalScale()
    {
        // Stored only if nothing is stored yet. Without that, a second call would store the scale
        // of one set by the first, and a model of scale 1.3 could not get its 1.3 back.
        startPlayerModelScale ??= modelTrans?.LocalScale;
        modelTrans?.LocalScale = Vector3.One;
    }

    public void ResetPlayerModelScale()
    {
        // With nothing stored the model keeps the scale it has, so the call does no harm when made
        // without a change before it.
        modelTrans?.LocalScale = startPlayerModelScale ?? modelTrans.LocalScale;
        // Cleared so that the next change to normal scale stores the scale of that moment.
        startPlayerModelScale = null;
    }

    /// <summary>Shows the effect as if it had been playing for <paramref name="time"/> seconds.</summary>
    public void PlayUIOpenningEffect(bool isPlay, float time)
    {
        uiOpenningEffect?.Active = isPlay;
        // The OpeningEffect is built once and kept, because it reads the emitters' start delays
        // when it is built and PlayFrom overwrites them. A new one after a jump to 2 seconds would
        // take the shortened delays for the real ones.
        if (isPlay && uiOpenningEffect is not null)
        {
            (opening ??= new OpeningEffect(uiOpenningEffect)).PlayFrom(time);
        }
    }

    /// <summary>
    /// Shows the shaozi part and starts the clip together; the sound follows after delayPlayShaozi
    /// seconds. EndKaiChang hides the part again.
    /// </summary>
    public void PlayKaiChang()
    {
        KouShaoObject?.Active = true;
        Play("KaiChang");
        this.CallAfter(delayPlayShaozi, PlayShaozi);
    }

    public void PlayShaozi() => MusicManager.instance?.PlayShaozi();

    public void EndKaiChang() => KouShaoObject?.Active = false;

    public void Play(string name) => aniControl?.Play(name);

    public void PlayUpgradeAnima() => PlayFromStart("LevelUp");

    public void PlayWacky() => PlayFromStart("Wacky");

    public void PlayMechShow() => Play("MechOpenning");

    public void PlayerSelectedAin() => aniControl?.PlayRoleSelected();

    public void PlayerFunnyAin() => aniControl?.PlayRoleFunny();

    public void PlayRoleIdle() => aniControl?.playRoleIdle();

    public void SetPlayer4FunnyAin(bool isTrue, CallBack_Void? endCallBack) => aniControl?.SetPlayer4FunnyAin(isTrue, endCallBack);

    public void startFlyByPet()
    {
        if (!m_isLock)
        {
            aniControl?.playSkillAni(CarriedByPet);
        }
    }

    public void startDriverTiger() => aniControl?.playDriverTiger(true);

    public void startDriver(int riderId) => aniControl?.playRide(riderId);

    public void endDriver() => aniControl?.stopPlayRide();

    /// <summary>Exchanges the gear worn in the menus for that of the run, and fills empty hands.</summary>
    public void PutOnEquipInTutorial()
    {
        // Needs at least one piece for the run; with an empty list the menu gear stays on.
        if (modelTrans?.Get<EquipModeInfo>() is { equip_Game: [var first, ..] } gear)
        {
            Array.ForEach(gear.equip_UI, piece => piece.equip?.Active = false);
            Array.ForEach(gear.equip_Game, piece => piece.equip?.Active = true);
            // The id becomes a single bit: a piece with id 3 gives 1 << 3 = 8. Only the first
            // piece counts.
            PlayerControl.Instance?.equipId = 1 << first.equipId;
            Owner.Get<WornGear>()?.TakeUp();
        }
    }

    public void OnHurtTurnBased() => Duel.ShowHurt();

    /// <summary>
    /// Searches below the visible model by name; null if there is no model or no such part.
    /// </summary>
    internal SceneObject? Part(string name) => modelTrans?.Nearest(name);

    protected override void Step()
    {
        // The position is written only while the share is on its way. A step of 0.05 seconds adds
        // 0.05 / 0.2 = 0.25, so four such steps reach the full offset.
        if (boardShare != (isOnBoard ? 1 : 0))
        {
            boardShare = Maths.MoveTowards(boardShare, isOnBoard ? 1 : 0, Clock.Delta / BoardStepSeconds);
            Owner.LocalPosition = UseSliderOffset * boardShare;
        }
        // Time adds up only during a run and is kept over a pause. Outside a run the second
        // condition isn't evaluated, so tempT stands still.
        if (Master.IsGameRun && (tempT += Clock.Delta) >= changeRunAniTime)
        {
            // Reset whether or not the draw below succeeds, so a failed draw waits a full
            // changeRunAniTime for the next.
            tempT = 0;
            if (Chance.Range(0, Percent) <= changeRunAniProb)
            {
                aniControl?.changePlayerRunAni(Chance.Range(1, RunStyles + 1));
            }
        }
    }

    private void PlayFromStart(string act)
    {
        Log.d($"{act}__Role:{m_roleID}");
        aniControl?.Play(act, 0);
    }

    /// <summary>
    /// Only a PlayerControl has a rig here, so for other runners, or before a runner is bound,
    /// nobody is told. Movements leave param out, and the fellows then get 0 and not the hero's own
    /// value.
    /// </summary>
    private void TellFellows(AnimatorEventType eventType, int param = 0)
    {
        var rig = (charactorCtrl as PlayerControl)?.shipsContrl;
        rig?.petModelCtrl.OrNull()?.OnAnimatorEvent(eventType, param);
        rig?.driverModelCtrl.OrNull()?.OnAnimatorEvent(eventType, param);
        rig?.Mount.OrNull()?.OnAnimatorEvent(eventType, param);
    }

    /// <summary>
    /// Returns false only for an event without a case here, which sends it on to PlayAct.
    /// </summary>
    private bool PlayMovement(AnimatorControl animation, AnimatorEventType eventType, int param)
    {
        switch (eventType)
        {
            case AnimatorEventType.Turn_Left or AnimatorEventType.Turn_Right:
                // The fellows hear of the turn before it is known whether the hero turns or only
                // bumps.
                TellFellows(eventType);
                Turn(animation, eventType == AnimatorEventType.Turn_Left ? -1 : 1);
                break;
            case AnimatorEventType.Jump:
                TellFellows(eventType);
                animation.playJumpWithRoleId(param);
                break;
            case AnimatorEventType.HighJump:
                TellFellows(eventType);
                animation.playHighJump(param);
                break;
            case AnimatorEventType.Roll:
                TellFellows(eventType);
                animation.playRoll();
                break;
            case AnimatorEventType.Hurt:
                animation.playHurt();
                break;
            case AnimatorEventType.Dead:
                animation.playDead(param);
                break;
            case AnimatorEventType.Resurrection:
                animation.playResurrection(param);
                break;
            case AnimatorEventType.Rise_To_Air:
                TellFellows(eventType);
                animation.playRiseToAir();
                break;
            case AnimatorEventType.Fall_To_Ground:
                TellFellows(eventType);
                animation.playFallToGround();
                break;
            case AnimatorEventType.Fall:
                animation.playFall(param == 1);
                break;
            case AnimatorEventType.Climp_Up:
                animation.playClimpUp(param == 1);
                break;
            case AnimatorEventType.Climp_Down:
                animation.playClimpDown();
                break;
            // Run and Stand are swallowed while a special state owns the pose. This case has to
            // stay above the two kinds of Run and Stand below, or they would replace that pose.
            case AnimatorEventType.Run or AnimatorEventType.Stand
                when SkillManager.Instance is { isYiJiBiSha: true }
                    || charactorCtrl is { character: { isClimp: true } or { isChangeToMecha: true } }:
                break;
            // On the tiger both events give the riding pose, so this has to come before the plain
            // Run and Stand.
            case AnimatorEventType.Run or AnimatorEventType.Stand when charactorCtrl is { character.isDriverTiger: true }:
                animation.playDriverTiger(true);
                break;
            case AnimatorEventType.Run:
                animation.playRun(GetRunType());
                break;
            case AnimatorEventType.Stand:
                animation.PlayStand();
                break;
            // Any value but 0 runs in the elevator; 0 falls to the next case and stands.
            case AnimatorEventType.Elevator when param != 0:
                animation.playElevatorRun();
                break;
            case AnimatorEventType.Elevator:
                animation.playElevatorStand();
                break;
            default:
                return false;
        }
        return true;
    }

    /// <summary>
    /// Takes what PlayMovement did not know. An event without a case, or a skill number that the
    /// first case leaves out, plays nothing.
    /// </summary>
    private void PlayAct(AnimatorControl animation, AnimatorEventType eventType, int param)
    {
        switch (eventType)
        {
            case AnimatorEventType.Use_Skill when param is not (CarriedByPet or SkillWithoutPose):
                animation.playSkillAni(param);
                break;
            case AnimatorEventType.Role_Idle:
                animation.playIdle(param);
                break;
            case AnimatorEventType.Need_Pet:
                animation.playNeedPet();
                break;
            case AnimatorEventType.Mission_Success:
                animation.playMissionSuccess(param);
                // Unlike the movements, this passes param on, so the fellows get the same value as
                // the hero.
                TellFellows(eventType, param);
                break;
            case AnimatorEventType.Mission_Failed:
                animation.playMissionFailed(param);
                break;
            case AnimatorEventType.Throw_Obj:
                animation.playThrowObj();
                break;
            case AnimatorEventType.Prop_Hited:
                animation.playHitedByProp(param);
                break;
            case AnimatorEventType.Prop_Buff_Over:
                animation.playBuffOver();
                break;
            case AnimatorEventType.OpenTresure:
                animation.playOpenTresure();
                break;
            case AnimatorEventType.Skill:
                animation.playSkill();
                break;
            case AnimatorEventType.Role_Win_Idle:
                animation.playWinIdle(param);
                break;
            case AnimatorEventType.Attack:
                animation.PlayAttack(param);
                break;
            case AnimatorEventType.TurnBased:
                // Here param is the duel skill, 0 to 2, which also picks the effects to show.
                Duel.PlaySkill(param);
                break;
        }
    }

    private void Turn(AnimatorControl animation, int side)
    {
        // Flying is tested first, so a flying hero never bumps, even if it can't change lanes.
        if (charactorCtrl?.character is { isFly: true } or { isFlyReward: true })
        {
            animation.Pulse("Fly_Track_Id", side);
        }
        else if (charactorCtrl?.character is { isCanShiftMove: false })
        {
            // Reached only if a character exists and can't shift. Without a character the turn is
            // played as usual.
            Knock(side);
        }
        else
        {
            animation.Pulse("Turn_Track_Id", side);
        }
    }
}
