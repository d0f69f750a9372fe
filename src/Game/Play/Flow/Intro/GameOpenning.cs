namespace Tumbleway.Game;

/// <summary>Owns a scene's intros: builds their stages, plays the one for the mode, and then hands over to the run.</summary>
public sealed class GameOpenning : OnlyOne<GameOpenning>
{
    private const float StageLingers = 4;
    private static readonly Vector3 RaceStagePosition = new(-16.6f, 1.7f, -119.47f);

    public bool isPlayCG = true;

    /// <summary>The intro of the next run.</summary>
    public OpenningBase? openning { get; private set; }

    public OpenningBase? normalopenning { get; private set; }
    public OpenningBase? Pkopenning { get; private set; }

    private static bool IsLevelScene => GameControl.instance is { isLevelMode: true };

    public void LoadResource()
    {
        if (!isPlayCG)
        {
            return;
        }
        var usual = LevelModelManager.Instance?.levelID switch
        {
            // Who tries again has seen the entrance, as they have heard the story.
            { } level when SpeakSystem.instance.isVisit(level) => "AerolinOpening",
            1 or 501 => "BossFightOpenning",
            6 => "RunAfterOpenning",
            _ => "AerolinOpening",
        };
        openning = normalopenning = BuildStage(usual, Vector3.Zero);
        Pkopenning = BuildStage("PKRunOpening", RaceStagePosition);
    }

    /// <summary>From now on runs begin with another intro of this folder; an unknown name changes nothing.</summary>
    public bool Rehearse(string name)
    {
        if (BuildStage(name, Vector3.Zero) is not { } stage)
        {
            return false;
        }
        normalopenning?.Owner.Destroy();
        openning = normalopenning = stage;
        return true;
    }

    public void SetCurOpening(bool isPkMode)
    {
        openning = isPkMode ? Pkopenning : normalopenning;
        openning?.Owner.Active = isPkMode;
        openning?.cam?.IsOn = true;
        if (isPkMode)
        {
            SelectSceneControl.instance?.selectScene?.Active = false;
        }
    }

    /// <summary>Hides the current intro.</summary>
    public void SetCurOpeningF() => openning?.Owner.Active = false;

    public void HidePKOpenning() => Pkopenning?.Owner.Active = false;

    public void OncameraBackToControl() => openning?.anim?.Play("BackToControl");

    public void OnCameraAniLookNPC(bool isResverse) => openning?.anim?.Play(isResverse ? "DefaultToMatchBack" : "DefaultToMatch");

    public void OnCameraAniStartPk() => openning?.anim?.Play("MatchToRun");

    public void StartCG()
    {
        if (isPlayCG && GameHelper.isFromLoading && openning is { } intro)
        {
            Play(intro, gameStart);
        }
        else
        {
            gameStart();
        }
    }

    /// <summary>Plays the current intro without starting a run.</summary>
    public void StartCutSceneCG(Action? callback)
    {
        if (openning is { } intro)
        {
            Play(intro, () =>
            {
                PlayerControl.Instance?.shipsContrl.showShadow();
                SetCurOpeningF();
                callback?.Invoke();
            });
        }
    }

    /// <summary>Ends an intro, or what is left of it, without handing over.</summary>
    public void Abort()
    {
        this.CancelAllCalls();
        SetCurOpeningF();
    }

    public void gameStart()
    {
        if (GameControl.instance is not { playerControl: { } hero } control)
        {
            return;
        }
        hero.shipsContrl.showShadow();
        control.StartGameRun();
        if (!DataController.isPkMode)
        {
            CameraFollow.Instance?.cam.IsOn = true;
        }
        CameraFollow.Instance?.EnableCamera();
        if (HeroDistances.IsRunAfterLevel)
        {
            CameraFollow.Instance?.AdjustCameraPos();
        }
        PoseForRun(hero.characterModelCtrl?.aniControl);
        SkillManager.Instance?.canUseSkill = true;
        if (IsLevelScene)
        {
            Owner.Destroy();
        }
        else
        {
            this.CallAfter(StageLingers, SetCurOpeningF);
        }
        control.ShowGameUI();
        control.groundManger?.ShowGameRunDistanceUI();
        hero.shipsContrl.UpdateRunAfterTransform();
    }

    private static void PoseForRun(AnimatorControl? animation)
    {
        var isChase = LevelModelManager.Instance is { IsRunAfterLevel: true };
        if (isChase)
        {
            animation?.PlayStand();
        }
        else
        {
            animation?.SetInteger("runType", 1);
        }
        animation?.SetBool("isStand", isChase);
    }

    private void Play(OpenningBase intro, Action finished)
    {
        this.CancelAllCalls();
        intro.Owner.Active = true;
        intro.StartCG(finished);
    }

    private OpenningBase? BuildStage(string name, Vector3 position) => Template.Load("Openning/" + name)?.Copy(Owner, stage =>
    {
        stage.SetLocalPose(position, Quaternion.Identity, Vector3.One);
        stage.Active = false;
    }).Get<OpenningBase>();
}
