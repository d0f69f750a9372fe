namespace Tumbleway.Game;

/// <summary>
/// The gameplay's side of the menus' interface. It has no state of its own: each operation drives what the current scene holds.
/// Those that need the models of pets and mechs, or rivals, keep the interface's own answers.
/// </summary>
public sealed class VessaUIGameInterface : UIInterface
{
    private static GameControl? Control => GameControl.instance;
    private static PlayerControl? Hero => PlayerControl.Instance;
    private static PlayerSliderControl? Board => Hero?.shipsContrl.PlayerSliderCtrl;
    private static PlayerModelController? HeroModel => Hero?.characterModelCtrl;
    private static SelectSceneControl? Stage => SelectSceneControl.instance;
    private static TutorialManager? Tutorial => TutorialManager.instance;
    private static GameOpenning? Intros => GameOpenning.instance;
    private static SkillManager? Skills => SkillManager.Instance;
    private static LevelModelManager? Level => LevelModelManager.Instance;

    /// <summary>How long a prop lasts for the current hero.</summary>
    public static float DurationOf(TypeProp type) => GameHelper.isFromLoading
        ? RoleManager.instance.GetRolePropAttrByRoleId(GameDataManager.getCurrentRoleId(), type).CurDurTime
        : SkillControl.UsualPropSeconds;

    public void ShowSelectScene(bool isShow, CameraType type) => Stage?.ShowSelectScene(isShow, type);

    public void SetSelectBGScene(bool isShow) => Stage?.SetBGSceneVisiable(isShow);

    public void ChangeModeByGameMode() => Stage?.SetModeByGameMode();

    public void BackToCoverUI() => Stage?.BackToCoverUI();

    public void SkipDoCameraEffect() => Stage?.DoCameraEffect();

    public void SetHighScoreSceneActive(bool active) => SpawnManager.instance?.SetHighScoreSceneActive(active);

    public void ShowMainModelUI(RoleAni ani) => MenuModels.CreateMainModelUI();

    public void ShowMechModelUI() => MenuModels.CreateMechModelUI();

    public void MechUIExit(CallBack_Void? callback)
    {
        Hero?.shipsContrl.EndMecha();
        Hero?.shipsContrl.DestoryMech();
        callback?.Invoke();
    }

    public void PlayRoleAni(RoleAni ani) => MenuModels.PlayRoleAni(ani);

    public void SetPlayer4FunnyAin(bool isTrue, CallBack_Void? endCallBack) => HeroModel?.SetPlayer4FunnyAin(isTrue, endCallBack);

    /// <summary>A pet that the hero has wished for comes along.</summary>
    public void addPet() => PlayNeedPetAni();

    public void PlayNeedPetAni() => HeroModel?.OnAnimatorEvent(AnimatorEventType.Need_Pet);

    public bool isUISelect() => HeroModel?.aniControl?.IsUISelect() ?? false;

    public float normalizedTime() => HeroModel?.aniControl?.nowTime ?? 0;

    public void ShowShadow_PlayerMode(SceneObject mode, bool isShow) =>
        mode.GetInChildren<PlayerModelController>()?.ShowShadow(isShow);

    public void HideFlyBag_PlayerMode(SceneObject mode, bool isShow) =>
        mode.GetInChildren<PlayerModelController>()?.HideFlyBagInUI(isShow);

    public float getLoadAssetPercent() => AssetManager.instance?.loadedAssetPercent ?? 0;

    public void InitEndless() => Control?.InitEndless();

    public void InitNormalGround()
    {
        InitEndless();
        GroundManager.instance?.Initialize(Tutorial is { isTutorial: true });
        GroundManager.instance?.ShowSceneryAtOnce();

        // A run makes next to no litter, so what was let go since the last one, and the gaps between what is left, would stay for hours.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true, compacting: true);
    }

    public void PrepareNormalGround()
    {
        if (GroundManager.instance is { } road)
        {
            SpawnManager.instance?.Country.Enter(road.Sequences.ChooseNextCountry());
        }
    }

    public void RemoveAllGround() => GroundManager.instance?.RemoveAllRoadWinthDisJug();

    public void StartLoadGame()
    {
        HeroModel?.PlayUIOpenningEffect(false, 0);
        Intros?.SetCurOpening(DataController.isPkMode);
        if (Stage is { } stage)
        {
            stage.VideoBoxAnim?.Owner.Active = false;
            stage.OnEnterGame();
        }
        else
        {
            Control?.InitCurvature();
            Control?.StartLoadGame();
        }
    }

    public void overCg() => World.Find("Control")?.Send("OverCG");

    public void EndGame()
    {
        Control?.ExitGame();
        TimeScaleManager.instance?.Reset(isTween: false);
        CameraFollow.Instance?.DisableCamera();
        Stage?.OnExitGame();
        if (PauseUI.instance is { Owner.Active: true } pause)
        {
            pause.OnHide();
        }
        if (DataController.isPkMode)
        {
            DestroyAllNpc();
            Intros?.HidePKOpenning();
            Stage?.VideoBoxAnim?.Owner.Active = true;
            Stage?.Corner?.Active = true;
        }
    }

    public void OnClickRetreat() => Control?.ResetGame();

    public bool PauseGame()
    {
        if (!Master.IsGameRun || Hero is not { character.healthy.HealthyValue: >= 1 } hero)
        {
            return false;
        }
        Master.GameState = GameState.Pause;
        hero.currentSwipe = null;
        return true;
    }

    public void ResumeGame() => Master.GameState = GameState.Running;

    public void GatherPace() => HeroHold.FindRoad();

    public void SaveGameStateAndPause() => Master.SaveAndPause();

    public void ReverseGameState() => Master.Restore();

    public bool IsGameRunState() => Master.IsGameRun;

    public bool IsGamePause() => Master.GameState == GameState.Pause;

    public void CreatRole() => MenuModels.CreateRole();

    public void ChangeAnimatorControl() => Hero?.shipsContrl.RestChangePlayerAnimatorControl();

    public void createRoadAndRole(bool bl) => Hero?.shipsContrl.UpgradeRoleInGame();

    public void Resurrection()
    {
        Hero?.Resurrection(true, true);
        Hero?.shipsContrl.animalModelController.OrNull()?.Hide();
    }

    public bool setRelay(bool flag) => Hero?.PlayerRelay(flag) ?? false;

    public void PlayRoleFailAnim() => HeroModel?.OnAnimatorEvent(AnimatorEventType.Mission_Failed, Chance.Range(1, 3));

    public SceneObject? GetPlayerTrans() => Hero?.Owner;

    public int getCurNum() => (int)(Level?.GetCurNum() ?? 0);

    public bool isShoot(int levelType) => Level is { IsEnemyLevel: true };

    public bool isTouchEnemyUI() =>
        Level is { IsEnemyLevel: true } && GroundManager.instance?.levelID != TutorialManager.EnemyTutorialLevel;

    public bool isRun() => Level is not ({ IsEnemyLevel: true } or { IsTurnBased: true });

    public void LoadResPackResources(string packName, IReadOnlyList<Template> objects) =>
        SpawnManager.instance?.LoadResPackResources(packName, objects);

    public bool UseProp(TypeProp propType, float duration) =>
        Master.IsGameRun && Tutorial is not { isTutorial: true } && Skills?.UseProp(propType, DurationOf(propType)) == true;

    public string CanUseSkill(SkillV2 skill) => Skills?.CanUseSkill(skill) ?? IRunPowers.NotNow;

    public string UseSkill(SkillV2 skill) => Skills?.UseSkill(skill) ?? IRunPowers.NotNow;

    public string CanUsePetSkill() => Skills?.CanUsePetSkill() ?? IRunPowers.NotNow;

    public string UsePetSkill(SkillV2 skill)
    {
        var answer = Skills?.UsePetSkill(skill) ?? IRunPowers.NotNow;
        Announce(skill, answer == IRunPowers.Ok);
        if (answer == IRunPowers.Ok)
        {
            PlayPetSkillAni();
        }
        return answer;
    }

    public bool UseMechSkill(SkillV2 skill) => Announce(skill, Skills?.UseMechSkill(skill) == true);

    public bool UseDriverSkill(int skillID)
    {
        if (Skills is not { canUseSkill: true } skills || !Master.IsGameRun || Tutorial is { isTutorial: true }
            || Hero is not { } hero || !IsFreeRider(hero))
        {
            BriscoLog.Log("UseDriverSkill 技能条件不满足", skillID);
            return false;
        }
        if (skillID <= 0)
        {
            BriscoLog.Log("UseDriverSkill ID 必须大于0", skillID);
            return false;
        }
        skills.UseDriverSkill(skillID, hero);
        return true;
    }

    public void PlayPetSkillAni() => Hero?.shipsContrl.PlayPetSkillAni();

    public bool isCouldPlayerTurnBasedSkill(int skillID) => Hero is { isDefendEnemyStop: true };

    /// <param name="id">The duel skill to play, or -1 to finish the duel.</param>
    public bool UsePlayerTurnBasedSkill(int id)
    {
        if (Hero is not { isDefendEnemyStop: true })
        {
            return false;
        }
        if (id == -1)
        {
            TurnBasedStop.instance?.Finish();
        }
        else if (HeroModel is { } model && model.Duel.isChangeTurnBasedSkill(id))
        {
            model.OnAnimatorEvent(AnimatorEventType.TurnBased, id);
            TurnBasedStop.instance?.Strike(id);
        }
        else
        {
            return false;
        }
        return true;
    }

    public void PkRunShield() => Skills?.UsePkShield();

    public void ClearPkShield() => Skills?.ClearPkShield();

    public int[][] getRankInfo() => CharacterManager.Instance?.getUIRankInfo() ?? [];

    public void setCallsAndDistance(int count, float money) => GroundManager.instance?.telephoneFare?.SetDistance(count, (int)money);

    public void UseBufferProp() => Hero?.BuffProps.useBuffProp();

    public void UseRedPaperProp() => Hero?.BuffProps.useBombBuffProp();

    public bool isFly() => Hero is { character.isFly: true } or { curFlyingObject: not null };

    public bool isDoubleCoin() => PlayerFlags.instance is { isDoubleCoin: true };

    public bool isChangeToMecha() => Hero is { character.isChangeToMecha: true };

    public bool isTransform() => Hero is { character.isTransform: true };

    public void setIsTransform() => Hero?.character.isTransform = false;

    public bool isTutorial(int tutorialStep) => tutorialStep switch
    {
        1 => isInTurial(),
        2 or -1 => isInTurial() || isEndmechaToturial(),
        3 => isInTurial() || isEndmechaToturial() || isEndFlyTurial(),
        _ => false,
    };

    public bool isInTurial() => Tutorial is { IsTutorial: true };

    public bool GetIsAllToturialFinish() => Tutorial is not { IsEndAllTutorial: false };

    public bool isEndFlyTurial() => Tutorial is { IsFlyTutorial: true };

    public bool isEndmechaToturial() => Tutorial is { IsMechaTutorial: true };

    public bool IsTutorSlideGame() => Tutorial is { IsTutorSlideGame: true };

    public bool IsTutorSlideUI() => Tutorial is { IsTutorSlideUI: true };

    public bool IsNeedTutorSlideUI() => Tutorial is { IsNeedTutorSlideUI: true };

    public void EndTutorSlideUI() => Tutorial?.EndTutorSlideUI();

    public void UseSlide()
    {
        Board?.StartSlide();
        if (SkateboardIsUsing())
        {
            Tutorial?.EndTutorSlideGame();
        }
    }

    public void PKRunSlide() => Board?.ReadyToSlide();

    public bool SkateboardIsUsing() => Board is { IsSliding: true };

    public float GetSlideProgress() => Board?.SliderProgress ?? 0;

    public void PrepareRace() => GroundManager.instance?.Sequences.ChooseRaceCountry();

    public void InitPKRun()
    {
        Control?.InitPKRun();
        Stage?.VideoBoxAnim?.Owner.Active = false;
    }

    public void OnPlayerEnergySpeedUp(float time) =>
        Hero?.characterState.StartAcc(time * Hero.GetPKEnergyDurationMultiple(), null, speedUp: true, isenergySpeed: true);

    public SceneObject OnGetNpc(int index, out string name)
    {
        var racer = NPCManager.instance!.GetNPC(index);
        name = racer.NPCName;
        return racer.Owner;
    }

    public IReadOnlyList<Vector3> GetNpcPos(SceneObject npc, int trackid)
    {
        npc.Require<NPCControl>().character.trackId = trackid;
        return PKRunOpening.instance?.NPCOpeningPos ?? [];
    }

    public float GetNPC1RunDis() => NPCManager.GetNpcByID(1)?.RunDistance ?? 0;

    public float GetNPC2RunDis() => NPCManager.GetNpcByID(2)?.RunDistance ?? 0;

    public float GetNPCLead(int id) => NPCManager.GetNpcByID(id)?.Lead ?? 0;

    public int GetRacePlace() => LevelModelManager.Instance is { type: LevelType.BuffPropMatch } && PlayerControl.Instance is { } hero
        ? hero.curRank
        : NPCManager.instance?.GetPlayerRank() ?? 1;

    public void DestroyAllNpc() => NPCManager.instance?.DestroyNPC();

    public void SetPlayerPKReadyAni() => HeroModel?.aniControl?.SetTrigger("PKReady");

    public void SetMainCameraEnable(bool isenable)
    {
        CameraFollow.Instance?.cam.IsOn = isenable;
        Intros?.Pkopenning?.cam?.IsOn = !isenable;
    }

    public void SetPkopeningActive(bool isactive) => Intros?.SetCurOpeningF();

    public void OnStartPKRunCamera_1(bool isreverse)
    {
        Intros?.OnCameraAniLookNPC(isreverse);
        if (isreverse)
        {
            HeroModel?.aniControl?.Play("pkIdle");
        }
        else
        {
            // The way to the boards leads from the line.
            Hero?.shipsContrl.TakeBoard();
        }
    }

    public void OnCameraBackToControl() => Intros?.OncameraBackToControl();

    public void CameraMoveToBehind()
    {
        Intros?.OnCameraAniStartPk();
        HeroModel?.aniControl?.Play("Run_Ani_Normal");
    }

    // The menus' interface has none of the following; their callers hold this class itself.

    /// <summary>Puts the hero on a ride; a negative id means the one chosen before. False if the hero rides already.</summary>
    public bool UseDriver(int driverId)
    {
        if (Hero?.shipsContrl is not { } rig || rig.driverModelCtrl.OrNull() is not null)
        {
            return false;
        }
        rig.driverId = driverId >= 0 ? driverId : rig.driverId;
        rig.ShowShip();
        return true;
    }

    public void StartTask() => Stage?.OnEnterTask();

    public void EndTask() => Stage?.OnExitTask();

    public void OnClickRoleChange() => Stage?.OnRolePressed();

    public void SetGameOverResultScActive(bool active) => SpawnManager.instance?.SetGameOverResultScActive(active);

    public void CreatePet() => MenuModels.CreatePet();

    public void CreateMech() => MenuModels.CreateMech();

    private static bool IsFreeRider(PlayerControl hero) => hero is { isBalanceShift: false, isRowing: false }
        && hero.character is { isRide: true, isRideStop: false, isDriverTiger: false, isSnowing: false }
        && hero.character is { isShipEat: false, isShipFire: false };

    private static bool Announce(SkillV2 skill, bool hasStarted)
    {
        if (hasStarted)
        {
            MusicManager.instance?.PlaySkillSound(skill.itemID);
        }
        return hasStarted;
    }
}
