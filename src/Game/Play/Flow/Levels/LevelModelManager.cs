namespace Tumbleway.Game;

/// <summary>
/// The rules of the mission level that is being played: what counts, how long the player has, and the one ending that hands the
/// outcome to the screens. Endless runs have none.
/// </summary>
public sealed class LevelModelManager : Component
{
    private const int LastPlaceThatWins = 3;

    public static LevelModelManager? Instance;

    /// <summary>Markers on the road may change it in the middle of a run; <see cref="preType"/> stays.</summary>
    public LevelType type = LevelType.Run;

    public LevelType preType = LevelType.Run;
    public int levelID;

    /// <summary>The id of the pickup, obstacle or opponent that counts; 0 in an enemy level means any.</summary>
    public int targetID;

    /// <summary>What wins the level, compared with <see cref="curNum"/>.</summary>
    public float targetNum;

    /// <summary>Seconds; 0 is no limit.</summary>
    public float timeLimit;

    /// <summary>The metres to run, where the level counts them down; 0 where it doesn't.</summary>
    public float distanceLimit;

    public int cameraId = 1;
    public bool isLevelStart;

    /// <summary>The hero has touched the level's end door.</summary>
    public bool isLevelFinish;

    /// <summary>The end has begun; nothing more is counted.</summary>
    public bool isComplete;

    /// <summary>The level teaches to slash.</summary>
    public bool isEnemyTutorial;

    private bool hasEnded;
    private bool hasToldEnd;

    public LevelModelManager() => Count = new(this);

    public bool IsEnemyLevel => type is LevelType.Enemy or LevelType.Boss or LevelType.BossReapet or LevelType.RunAfter;
    public bool IsFishLevel => type == LevelType.Fish;
    public bool IsRunAfterLevel => type == LevelType.RunAfter;
    public bool IsCarrotBoss => type == LevelType.Boss;
    public bool IsCarrotBossRepeat => type == LevelType.BossReapet;
    public bool IsCatBoss => IsCarrotBoss && targetID == 2;
    public bool isSpecialLevel => GameHelper.isSpecialLevel(levelID);
    public bool IsTurnBased => GameHelper.isTurnBased(levelID);
    public bool IsTurnBasedVS => GameHelper.isTurnBasedVS(levelID);

    /// <summary>The value that the run screen shows.</summary>
    public float showNum => GetCurNum();

    /// <summary>Null until the level has been judged; its last show may still go on.</summary>
    public LevelOutcome? Outcome { get; private set; }

    public float curNum => type is LevelType.KillBoss or LevelType.CatchNPC or LevelType.CatchRide or LevelType.BossWar
        ? GameDataManager.getVali(G_DataType.Kill_NPC)
        : GetCurNum();

    /// <summary>Whether the level would be won if it ended now.</summary>
    public bool IsLevelComplete => IsComplete(curNum);

    public bool IsFailed => (timeLimit > 0 && timeLimit < DynamicData.RunTime)
        || (distanceLimit > 0 && distanceLimit <= DynamicData.RunDistance);

    internal LevelCount Count { get; }

    /// <summary>Reads the chosen level, and starts its counts and its clock anew.</summary>
    public void Initialize()
    {
        var catalogue = ModelLevelManager.instance;
        var chosen = GameHelper.isFromLoading ? catalogue.CurLevelID : GameControl.instance?.levelId ?? 0;
        if (catalogue.getModelLevelMessage(chosen) is not { } level)
        {
            Log.Error($"There is no level {chosen}.");
            IsOn = false;
            return;
        }

        (type, preType) = ((LevelType)level.levelType, (LevelType)level.levelType);
        (levelID, targetID, cameraId) = (level.levelID, level.levelTargetID, level.cameraID);
        targetNum = type is LevelType.BossWar or LevelType.CatchNPC ? level.completeCircle : level.getFinishGameNumber();
        distanceLimit = type is LevelType.RunDistance or LevelType.BuffPropMatch ? level.minNumber : 0;
        timeLimit = type != LevelType.RunDistance && level.completeType == 1 ? level.minNumber : level.limitTime;
        AdjustCamera(cameraId);
        this.StopAllRoutines();
        (isLevelFinish, isComplete, hasEnded, hasToldEnd, Outcome) = (false, false, false, false, null);
        isEnemyTutorial = TutorialManager.instance is { IsEnemyTutorial: true };
        Count.Restart();
    }

    /// <summary>A race needs its racers before anybody runs.</summary>
    public void InitLevelType()
    {
        if (type == LevelType.BuffPropMatch && GroundManager.instance?.mapRandomLevelMode is { } sequence)
        {
            CharacterManager.Instance?.Init(sequence.Owner.GetAllInChildren<NpcLevelInfo>());
            CharacterManager.Instance?.characterStartRun();
        }
        else if (type == LevelType.CatchNPC
            && GroundManager.instance?.mapRandomLevelMode?.Owner.GetInChildren<NpcLevelInfo>() is { } runaway)
        {
            CharacterManager.Instance?.Init(runaway);
        }
    }

    public void StartLevelAfterTutorial()
    {
        Count.Restart();
        this.StartRoutine(RunScreens.TellStory(levelID));
    }

    public void AdjustCamera(int cameraId)
    {
        if (CameraFollow.Instance is not { } camera)
        {
            return;
        }
        if (FileUtil.LoadRows<CameraAdjustData>("CameraAdjust").Find(row => row.id == cameraId) is { } preset)
        {
            preset.Deserialize(camera);
        }
        else
        {
            BriscoLog.Error($"CameraID={cameraId}未找到");
        }
        camera.Init();
    }

    public float GetCurNum() => Count.Current;

    /// <summary>By what the level asked for at its start: a star sling on the road turns the run into one with enemies.</summary>
    public bool IsComplete(float num) => preType switch
    {
        LevelType.RunDistance or LevelType.Boss or LevelType.RunAfter or LevelType.Run => true,
        LevelType.BuffPropMatch => PlayerControl.Instance is { curRank: <= LastPlaceThatWins },
        _ => num >= targetNum,
    };

    public bool CompareTarget(LevelType levelType, int id) => levelType == type && id == targetID;

    public bool CompareEnemyTarget(int id) => type == LevelType.Enemy && (targetID == 0 || id == targetID);

    /// <summary>One more of what the level asks for, whatever the argument.</summary>
    public void AddLevelTargetProgress(int num = 1) => Count.Add();

    public void AddTargetProgress(LevelType levelType, int id)
    {
        if (levelType == type && (id == 0 || id == targetID))
        {
            AddLevelTargetProgress();
        }
    }

    /// <summary>Settles how the level ends, before its last show. What the hero still collects on the way changes nothing.</summary>
    public LevelOutcome Judge(bool isWon)
    {
        isComplete = true;
        if (Outcome is null)
        {
            Outcome = new LevelOutcome(levelID, isWon, Count.ResultOf(isWon))
            {
                Racers = isWon && preType == LevelType.BuffPropMatch ? CharacterManager.Instance?.HeroesInOrder ?? [] : [],
            };
            LevelEnding.Note(Outcome);
        }
        return Outcome;
    }

    /// <summary>The hero runs on, but only to the end of the show.</summary>
    public void Completed()
    {
        Master.Begin(GameState.LevelComplete);
        if (PlayerControl.Instance is { } hero)
        {
            hero.characterState.canControl = false;
            hero.skillControl.endAllSkill();
            hero.shipsContrl.PlayerSliderCtrl?.DealWithSliderModelToFly();
            hero.character.healthy.ResetFlash();
        }
        if (type == LevelType.BuffPropMatch && Outcome is { IsWon: true })
        {
            CharacterManager.Instance?.BringRivalsHome();
        }
        else
        {
            CharacterManager.Instance?.clearNpc();
        }
        EnemyManager.Instance?.ClearEnemy();
    }

    /// <summary>A scene in which the level ends has played: there is no line to reach any more.</summary>
    public void gameRunFinishForSpecial()
    {
        Master.Begin(GameState.LevelComplete);
        PlayFinishAni(isSuccess: true, delay: 0);
    }

    /// <summary>The finish line has staged its show, which lasts some seconds more.</summary>
    public void PlayFinishAni(bool isSuccess, float delay)
    {
        Judge(isSuccess);
        ShowWordOfEnd();
        OnLevelComplete(delay);
    }

    /// <summary>A rival has been beaten, so the level is won without a line.</summary>
    public void PlayFinishAniAndMusicOff(float delay)
    {
        PlayFinishAni(isSuccess: true, delay);
        this.RestartRoutine(StopMusic(delay));
    }

    public void OnLevelComplete(float delay)
    {
        isComplete = true;
        this.RestartRoutine(EndAfter(delay));
    }

    /// <summary>Once for a level: whoever stages its end calls at the beginning, at the best moment, and at the end.</summary>
    public void ShowWordOfEnd()
    {
        if (!hasToldEnd && Outcome is { } settled)
        {
            hasToldEnd = true;
            UIManager.instance?.Tips.EndNews();
            GameRunUI.instance.OrNull()?.Target.ShowAnimationFinal(settled.IsWon);
        }
    }

    /// <summary>The level is given up after a while, without a show.</summary>
    public void OnLevelReset(float delay) => this.RestartRoutine(FailAfter(delay));

    /// <summary>The time is up: the hero comes to a stop where they are.</summary>
    public void OnLevelFail()
    {
        Judge(isWon: false);
        PlayerControl.Instance?.Flight.BreakOff();
        this.RestartRoutine(TimeUpShow.Play(this));
    }

    /// <summary>
    /// The one way in which a level ends, be it at the line, by the clock, by a fall or with a beaten rival: it hands the outcome to
    /// the screens, and does so once. What has been judged before stands.
    /// </summary>
    public void End(bool isWon)
    {
        var settled = Judge(isWon);
        if (hasEnded)
        {
            return;
        }
        hasEnded = true;
        PlayerControl.Instance?.Flight.BreakOff();
        Master.GameState = GameState.Pause;
        LevelEnding.Show(settled);
    }

    protected override void Created() => Instance = this;

    protected override void Step()
    {
        if (type == LevelType.RunDistance && Count.Current == 0)
        {
            Count.StopClock(); // the line comes some steps later
        }
        if (GameHelper.isFromLoading && Master.IsGameRun && !isComplete && timeLimit > 0 && DynamicData.RunTime >= timeLimit)
        {
            OnLevelFail();
        }
    }

    protected override void Destroyed() => Instance = Instance == this ? null : Instance;

    private static IEnumerator<Wait> StopMusic(float delay)
    {
        yield return Wait.Seconds(delay);
        MusicManager.StopGame();
    }

    private IEnumerator<Wait> FailAfter(float delay)
    {
        yield return Wait.Seconds(delay);
        yield return Wait.Step;
        End(isWon: false);
    }

    private IEnumerator<Wait> EndAfter(float delay)
    {
        PlayerControl.Instance?.character.isCanControl = false;

        // Counted step by step, as a pause must hold it up. Whoever has seen how it ends may go on.
        for (var waited = 0f; waited <= delay; waited += Master.GameState == GameState.Pause ? 0 : Clock.Delta)
        {
            yield return Wait.Step;
            if (waited >= Readiness.SecondsToLook && Master.GameState != GameState.Pause && (Input.WasPointerPressed || Readiness.WasEnterPressed))
            {
                break;
            }
        }
        End(isWon: true);
    }
}
