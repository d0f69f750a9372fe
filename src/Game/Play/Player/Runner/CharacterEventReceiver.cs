namespace Tumbleway.Game;

/// <summary>
/// Applies to the runners what obstacles, triggers and the road announce on the event bus. It acts for every runner, so a scene
/// holds one.
/// </summary>
public sealed class CharacterEventReceiver : Component
{
    private const float GraceAfterHit = 2;
    private const float GraceAfterAbsorbing = 1.5f;
    private const float ForcedTurnSpeed = 15;
    private const int FirstLevel = 1;

    public bool isNPC;
    public float shakeIntensity = 0.2f;
    public float shakeTime = 0.5f;

    private (string Tag, OnGameEvent Listener)[] Listeners => field ??=
    [
        (CharacterStateChangeEvent.Name, (sender, evt) => OnCharacterStateChange(sender, (CharacterStateChangeEvent)evt)),
        (CharacterAccEvent.Name, (_, evt) => OnCharacterAcc((CharacterAccEvent)evt)),
        (CharacterBounceEvent.Name, (_, evt) => OnCharacterBounce((CharacterBounceEvent)evt)),
        (CharacterGetObstacleEvent.Name, (sender, evt) =>
            OnCharacterGetObstacle(sender as ObstacleComponent, (CharacterGetObstacleEvent)evt)),
        (CharacterDieEvent.Name, (_, _) => OnCharacterDie()),
        (CharacterResurrectionEvent.Name, (_, _) => PlayerControl.Instance?.OnResurrect()),
        (CharacterGetHurtEvent.Name, (_, evt) => OnCharacterHurt((CharacterGetHurtEvent)evt)),
        (CharacterGetDeathEvent.Name, (_, evt) =>
            PlayerControl.Instance?.character.healthy.SetDead(((CharacterGetDeathEvent)evt).deathType)),
        (CharacterChangeTrackEvent.Name, (_, evt) => OnCharacterChangeTrackHandle((CharacterChangeTrackEvent)evt)),
        (CharacterGrowUpEvent.Name, (_, evt) => PlayerControl.Instance?.skillControl.GrowUp(((CharacterGrowUpEvent)evt).duration)),
        (GroundDriverEvent.Name, (_, evt) => OnGroundDriverEvnetHandle((GroundDriverEvent)evt)),
    ];

    protected override void Created()
    {
        foreach (var (tag, listener) in Listeners.Where(entry => !isNPC || entry.Tag != CharacterDieEvent.Name))
        {
            GameEventDispatcher.addListener(tag, listener);
        }
    }

    protected override void Destroyed()
    {
        foreach (var (tag, listener) in Listeners)
        {
            GameEventDispatcher.removeListener(tag, listener);
        }
    }

    private static void OnCharacterStateChange(object? sender, CharacterStateChangeEvent change)
    {
        var runner = change.playerControl;
        switch (change.characterStateType)
        {
            case CharacterStateType.PathRun when sender is PlebObstacle marker:
                runner.ResetPathRun(marker);
                Master.gameMode = GameMode.SplineRun;
                GroundManager.instance?.curGround?.isSpline = true;
                break;
            case CharacterStateType.SplineRun when sender is GroundManager { spline: { } spline }:
                runner.SetCharacterState(change);
                Master.gameMode = GameMode.SplineRun;
                runner.splineRun.Reset(spline);
                break;
            case CharacterStateType.Running when !runner.IsRuning():
                runner.SetCharacterState(change);
                runner.running.Reset();
                Log.d("playerControl.characterState:" + nameof(Running));
                Master.gameMode = GameMode.NormalRun;
                GroundManager.instance?.curGround?.isSpline = false;
                break;
        }
        runner.changeCharacterState = true;
    }

    private static void OnCharacterAcc(CharacterAccEvent boost)
    {
        if (boost.isAcc && Master.GameState != GameState.LevelComplete
            && PlayerControl.Instance is not { character.isEnergyAcc: true })
        {
            boost.characterCtrl?.characterState.StartAcc(boost.accTime, boost.recorder, boost.speedUp, isenergySpeed: false);
        }
    }

    private static void OnCharacterBounce(CharacterBounceEvent bounce) =>
        bounce.playerControl.characterState.BounceToPosition(bounce.startPos,
            bounce.target, bounce.speedX, bounce.gravity, bounce.recorder);

    private static void OnCharacterChangeTrackHandle(CharacterChangeTrackEvent change) =>
        change.characterCtrl.OrNull()?.MoveToTargetTrack(change.targetTrackId, ForcedTurnSpeed);

    private static void OnCharacterDie()
    {
        Master.GameState = GameState.Die;
        if (PlayerControl.Instance is { } hero)
        {
            hero.IfDie = true;
            hero.StartDieCamera();
        }
        MusicManager.instance?.PauseBGM();
        MusicManager.instance?.PlayHurt();
    }

    private static void OnGroundDriverEvnetHandle(GroundDriverEvent ban)
    {
        if (PlayerControl.Instance is not { skillControl: { } skills } hero)
        {
            return;
        }
        var level = LevelModelManager.Instance;
        if (level?.type == LevelType.BossWar)
        {
            GameRunUI.instance?.SetSkillBtnvisiable(false);
        }
        else if (level?.type == LevelType.CatchNPC && CharacterManager.Instance is not null)
        {
            GameRunUI.instance?.SetSkillBtnvisiable(level.isLevelStart && ban.isCanUseDriver && skills.canUseDriver);
        }

        if (ban.isCanUseDriver || level?.levelID == FirstLevel)
        {
            return;
        }
        if (hero.character.isRide)
        {
            skills.endAllSkill();
        }
        else if (hero.character.isFly)
        {
            skills.EndFly();
        }
    }

    /// <summary>Spends whatever the runner has that takes a hit in place of a heart.</summary>
    private static bool Absorbs(CharacterControl runner)
    {
        var character = runner.character;
        if (character.isShield)
        {
            runner.skillControl.DestroyShield();
        }
        else if (!runner.characterData.canHitBuyOtherCharacter())
        {
            return true;
        }
        else if (character.IsSlider)
        {
            runner.shipsContrl?.PlayerSliderCtrl?.TakeHit();
        }
        else
        {
            return false;
        }
        character.healthy.SetInvincible(GraceAfterAbsorbing, isFlash: true);
        return true;
    }

    private void OnCharacterGetObstacle(ObstacleComponent? obstacle, CharacterGetObstacleEvent hit)
    {
        var (runner, character) = (hit.playerControl, hit.playerControl.character);
        if (!Master.IsGameRun || character.isClimp)
        {
            return;
        }

        var isBuffShielded = !character.isShield && !runner.characterData.canHitBuyOtherCharacter();
        if (character.isChangeToMecha)
        {
            if (obstacle is not null && runner is PlayerControl hero)
            {
                hero.Mecha.Knock(obstacle, obstacle.Owner.GetInChildren<Shape>());
            }
        }
        else if (character.isInvicinble || character.isDriverTiger || character.HasRiderSkill)
        {
            if (obstacle is not null)
            {
                runner.OnDestroyObstacle(isHurt: false, isEffect: false, hit.trackId);
                runner.skillControl.CreatBoomParticle(obstacle.ObstacleTrans);
                obstacle.Flight.Tumble(runner);
            }
        }
        else if (!Absorbs(runner))
        {
            Strike(runner, obstacle, hit.type);
            runner.OnDestroyObstacle(isHurt: false, isEffect: true, hit.trackId);
        }
        else if (obstacle is not null)
        {
            runner.OnDestroyObstacle(isHurt: isBuffShielded, isEffect: true, hit.trackId);
            obstacle.Flight.Tumble(runner);
        }
    }

    private void Strike(CharacterControl runner, ObstacleComponent? obstacle, int type)
    {
        var healthy = runner.character.healthy;
        if (type == ObstacleContact.TakeAllHearts)
        {
            healthy.HealthyValue = 0;
            if (runner.IsPlayer())
            {
                LTUIInterface.instance?.OnPlayerHurt(0);
            }
            Stagger(runner);
        }
        else if (runner.character.isRide)
        {
            Stagger(runner);
            runner.shipsContrl?.HideShip();
            healthy.SetInvincible(GraceAfterAbsorbing, isFlash: true);
        }
        else if (healthy.HasHit(GraceAfterHit))
        {
            healthy.LostBlood(1);
            Stagger(runner);
        }

        if (obstacle is null)
        {
            return;
        }
        if (healthy.HealthyValue < 1 && runner is PlayerControl hero)
        {
            hero.SetResurrectDistance(obstacle.resurrentType == ResurrectionType.自定义点复活 ? obstacle.resurrectionPoint : null);
            obstacle.Flight.Tumble(runner);
        }
        else if (healthy.HealthyValue > 0 && type == ObstacleContact.HurtAndGo)
        {
            obstacle.Flight.Tumble(runner);
        }
    }

    private void OnCharacterHurt(CharacterGetHurtEvent hurt)
    {
        // Opponents still move when the line is crossed.
        if (!Master.IsGameRun
            || PlayerControl.Instance is not { character: { isInvicinble: false, healthy.HealthyValue: > 0 } character } hero)
        {
            return;
        }
        if (character.isShield)
        {
            hero.skillControl.DestroyShield();
        }
        else if (character.healthy.HasHit(GraceAfterHit))
        {
            character.healthy.LostBlood(hurt.damage);
            Stagger(hero);
            hero.OnDestroyObstacle(isHurt: false, isEffect: true, 0);
        }
    }

    private void Stagger(CharacterControl runner)
    {
        if (runner.IsPlayer())
        {
            DynamicData.Stumble();
            LevelModelManager.Instance?.Count.TakeForBump();
            CameraFollow.Instance?.ShakeCamera(shakeIntensity, shakeTime);
            MusicManager.PlayVaried("hit");
            HitVignette.instance?.Show();
        }
        if (runner.character.healthy.HealthyValue < 1)
        {
            runner.OnDead(DeathType.Land);
            return;
        }
        runner.OnHurt();
        if (runner.IsPlayer())
        {
            TimeScaleManager.FeelHit();
        }
    }
}
