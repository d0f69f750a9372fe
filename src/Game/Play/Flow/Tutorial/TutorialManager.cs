namespace Tumbleway.Game;

/// <summary>
/// Knows which tutorials are still due, and holds the hero at a prompt until the player makes the gesture asked for.
/// </summary>
public sealed class TutorialManager : OnlyOne<TutorialManager>
{
    public const int EnemyTutorialLevel = 2;

    private const string SlideGameKey = "IsTutorialSlideGame";
    private const string SlideScreenKey = "IsTutorialSlideUI";
    private const float PromptSeconds = 2;

    /// <summary>Who has jumped longer before a sign comes down too soon.</summary>
    private const float LongestJump = 0.35f;

    /// <summary>A roll that lasts no longer after a sign ends too soon.</summary>
    private const float ShortestRoll = 0.4f;

    /// <summary>Makes every tutorial but that of the enemies read as done.</summary>
    public bool isSkip = true;

    /// <summary>Whether the game has these to teach; the tutorial of what it hasn't reads as done.</summary>
    public bool HasMechs = true;

    public bool HasFlightSkill = true;

    /// <summary>This run is the guided first one.</summary>
    public bool isTutorial;

    public bool isShowUI;
    public bool isEnableInput;
    public Gesture curGesture = Gesture.None;
    public Gesture inputGesture = Gesture.None;

    /// <summary>The hero's speed before the prompt.</summary>
    public float playerSpeed;

    public float slowTime = 1;

    /// <summary>The lane to which the prompt leads. It is over as soon as the hero is there.</summary>
    private int? freeLane;

    public bool IsTutorial
    {
        get => Teaches && HasLessonsLeft;
        set => Settings.SetInt(nameof(IsTutorial), value ? 1 : 0);
    }

    /// <summary>The hero stands until a prompt of the first run, or of a rival's lesson, is followed.</summary>
    public bool HoldsHero => isShowUI && (IsTutorial || PlayerControl.Instance is { m_isToturailPause: true });

    public bool IsMechaTutorial
    {
        get => Teaches && HasMechs && PlayerUtils.GetBool(nameof(IsMechaTutorial), true);
        set => PlayerUtils.Save(nameof(IsMechaTutorial), value);
    }

    public bool IsFlyTutorial
    {
        get => Teaches && HasFlightSkill && PlayerUtils.GetBool(nameof(IsFlyTutorial), true);
        set => PlayerUtils.Save(nameof(IsFlyTutorial), value);
    }

    public bool IsEnemyTutorial
    {
        get => GameControl.instance is { isLevelMode: true } && LevelModelManager.Instance is { levelID: EnemyTutorialLevel }
            && PlayerUtils.GetBool(nameof(IsEnemyTutorial), true);
        set => PlayerUtils.Save(nameof(IsEnemyTutorial), value);
    }

    public bool IsEndAllTutorial => !IsMechaTutorial && !IsFlyTutorial;

    /// <summary>The two halves of the skateboard's tutorial are done.</summary>
    public bool IsTutorSlideGame => Settings.GetInt(SlideGameKey) == 1;

    public bool IsTutorSlideUI => Settings.GetInt(SlideScreenKey) == 1;
    public bool IsNeedTutorSlideUI => IsTutorSlideGame && !IsTutorSlideUI;

    /// <summary>The profile has not been through the lessons yet.</summary>
    public static bool HasLessonsLeft => Settings.GetInt(nameof(IsTutorial), 1) == 1;

    private bool Teaches => !isSkip && GameHelper.isFromLoading;

    private TutorialUI? View => field = field.OrNull() ?? UIManager.instance?.GetPanel(PanelNames.TutorialPanel)?.Get<TutorialUI>();

    /// <summary>Lets a new profile begin with an ordinary run.</summary>
    public static void SkipLessons() => Settings.SetInt(nameof(IsTutorial), 0);

    public void Init()
    {
        if (GameHelper.isFromLoading)
        {
            isTutorial = IsTutorial;
        }
        GameDataManager.setVal(G_DataType.Tutorial, isTutorial ? 1 : 0);
    }

    /// <summary>Drops the tutorials of skills that the hero already owns.</summary>
    /// <returns>The one that the road should offer: 0 none, 1 flight, 2 the mech.</returns>
    public int InitPushTutorial()
    {
        if (IsFlyTutorial)
        {
            if (!RoleManager.instance.isGetSkill())
            {
                return 1;
            }
            IsFlyTutorial = false;
        }
        if (IsMechaTutorial)
        {
            if (!MechManage.instance.isSkillGet())
            {
                return 2;
            }
            IsMechaTutorial = false;
        }
        return 0;
    }

    /// <summary>Freezes the hero until <see cref="Logic"/> sees the gesture.</summary>
    public void ShowTutorial(Gesture gesture, SceneObject? target)
    {
        if (!GameHelper.isFromLoading || PlayerControl.Instance is not { } hero)
        {
            return;
        }
        Announce(gesture);
        (curGesture, inputGesture, freeLane) = (gesture, Gesture.None, null);
        View?.ShowWithDuration(gesture, target, PromptSeconds);

        // A prompt on top of another finds the hero standing already.
        playerSpeed = isShowUI ? playerSpeed : hero.currentSpeed;
        isShowUI = isEnableInput = true;
        hero.PauseAnimator();
        hero.currentSpeed = 0;
    }

    /// <summary>Asks for the way to a lane, from wherever the player has steered. Whoever has found it already has learnt that.</summary>
    public void LeadTo(int lane)
    {
        if (PlayerControl.Instance is { } hero && hero.character.trackId != lane)
        {
            ShowTutorial(WayTo(lane, hero), null);
            freeLane = lane;
        }
        else
        {
            View?.Cheer();
        }
    }

    /// <summary>Asks for a jump or a roll. Whoever has begun it as the sign came has learnt that already, and gets over what bars the road.</summary>
    public void AskFor(Gesture gesture)
    {
        if (HasBegun(gesture))
        {
            View?.Cheer();
        }
        else
        {
            ShowTutorial(gesture, null);
        }
    }

    /// <summary>The hero jumps or rolls, for long enough to get past what comes now.</summary>
    public static bool HasBegun(Gesture gesture) => (gesture, PlayerControl.Instance?.character) is
        (Gesture.Up, { IsJump: true, jumpTime: <= LongestJump }) or (Gesture.Down, { isRoll: true, rollTime: >= ShortestRoll });

    /// <summary>Somebody has tried something else: they are shown the gesture again, and larger.</summary>
    public void Insist() => View?.Insist();

    /// <summary>Shows what to do while the hero runs on.</summary>
    public void ShowHint(Gesture gesture)
    {
        if (GameHelper.isFromLoading)
        {
            View?.ShowWithDuration(gesture, null, PromptSeconds);
        }
    }

    public void Logic()
    {
        if (!isShowUI || inputGesture != curGesture || PlayerControl.Instance is not { } hero)
        {
            return;
        }
        if (freeLane is { } lane && lane != hero.character.trackId)
        {
            if (Math.Abs(lane - hero.character.trackId) > 1)
            {
                // It takes another step, but this one is right, too.
                View?.Cheer();
            }
            return;
        }
        Release();
        View?.Cheer();
    }

    /// <summary>The hero runs on from a prompt.</summary>
    public void Release()
    {
        if (isShowUI && PlayerControl.Instance is { } hero)
        {
            hero.ResumeAnimator();
            hero.currentSpeed = playerSpeed;
        }
        inputGesture = Gesture.None;
        hideCurTutorialTip();
    }

    public void hideCurTutorialTip()
    {
        isShowUI = isEnableInput = false;
        View?.Hide();
    }

    /// <summary>A remark of the tutorial can be read.</summary>
    public bool IsSpeaking => View?.IsSpeaking == true;

    /// <summary>A card shows how a hand steers.</summary>
    public bool IsShowingGesture => View?.cur is not null;

    public void ShowTutorialTip(string tipString, float time) => View?.ShowTip(tipString, time);

    public void EndTutorial()
    {
        (isEnableInput, isTutorial, IsTutorial) = (true, false, false);
        GameHelper.SendGPFirebaseLog("Entergamelog", "引导完成", 0);
        View?.Hide();
        GameDataManager.setVal(G_DataType.Tutorial, 0);
        MusicManager.instance?.PlayEndTutorial();
        RandomMissionManager.instance?.Initialize();
        if (GameHelper.isFromLoading)
        {
            GameRunUI.Show();
            RunScreens.ShowSkillButtons();
            GameRunUI.instance?.Owner.Send("UpdateTargetPet");
        }
        if (GameControl.instance is { isLevelMode: true })
        {
            LevelModelManager.Instance?.StartLevelAfterTutorial();
        }
    }

    public void EndTutorialNotSave() => View?.Hide();

    public void EndTutorSlideGame() => Settings.SetInt(SlideGameKey, 1);

    public void EndTutorSlideUI() => Settings.SetInt(SlideScreenKey, 1);

    /// <summary>The sound of the gesture's move.</summary>
    public static void Sound(Gesture gesture)
    {
        Action<MusicManager>? play = gesture switch
        {
            Gesture.Up => static music => music.PlayerScrollUp(),
            Gesture.Down => static music => music.PlayerScrollDown(),
            Gesture.Left => static music => music.PlayerScrollLeft(),
            Gesture.Right => static music => music.PlayerScrollRight(),
            _ => null,
        };
        if (MusicManager.instance is { } music)
        {
            play?.Invoke(music);
        }
    }

    /// <summary>The hero of the first run stands before a lesson, and steps aside there as anywhere.</summary>
    protected override void Step()
    {
        if (!HoldsHero || PlayerControl.Instance is not { } hero)
        {
            return;
        }
        if (hero.currentSpeed > 0)
        {
            // The next section of the road has set its pace.
            (playerSpeed, hero.currentSpeed) = (hero.currentSpeed, 0);
        }
        if (hero.character.isShiftMove)
        {
            hero.ResumeAnimator();
        }
        else
        {
            hero.PauseAnimator();
        }
        if (freeLane is { } lane && lane == hero.character.trackId)
        {
            inputGesture = curGesture;
            Logic();
        }
        else if (freeLane is { } goal && curGesture != WayTo(goal, hero))
        {
            LeadTo(goal);
        }
    }

    private static Gesture WayTo(int lane, PlayerControl hero) => hero.character.trackId > lane ? Gesture.Left : Gesture.Right;

    private static void Announce(Gesture gesture)
    {
        Sound(gesture);
        if (gesture is Gesture.Up or Gesture.Down or Gesture.Left or Gesture.Right)
        {
            DataController.SendGuideLog(gesture switch { Gesture.Up => 20009, Gesture.Down => 20010, Gesture.Left => 20011, _ => 20012 });
        }
    }
}
