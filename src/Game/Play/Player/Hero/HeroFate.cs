namespace Tumbleway.Game;

/// <summary>What follows when the hero is out of hearts: the wait, the choice of what comes next, and the revival.</summary>
internal sealed class HeroFate(PlayerControl hero)
{
    private const float DeathSeconds = 3;
    private const float DeathSecondsBeforeOwnRevival = 1.5f;
    private const float LongestOffRoad = 10;
    private const float RelayChance = 0.6f;
    private const float RevivalPause = 0.1f;
    private const float DistancePastHole = 30;
    private const float GroundProbeHeight = 100;
    private const float GroundProbeLength = 1000;
    private const float ClearedRadius = 10;

    /// <summary>Past the camera that stays behind, so that one sees the dizzy face.</summary>
    private const float RoundDegrees = -150;
    private const float RoundSeconds = 1;

    /// <summary>The metres round a fallen hero in which nothing may stand between the eye and the pet that comforts them.</summary>
    private const float RoomForView = 6;

    private readonly List<Shape> nearby = [];
    private DeadCameraChanger? deathView;
    private Motion? turn;
    private float outRoadTime;
    private float DieTime;

    /// <summary>Where a trap or an obstacle wants the hero to get up.</summary>
    public Vector3? RevivalPoint { get; set; }

    /// <summary>Which way a fallen hero looks in the end.</summary>
    public Quaternion Facing => turn is null ? hero.container.Rotation : hero.Owner.Rotation * Rotations.FromEuler(0, RoundDegrees, 0);

    private static bool IsDuel => LevelModelManager.Instance is { IsTurnBased: true };
    private static bool IsLevel => GameControl.instance is { isLevelMode: true };
    private bool IsTutorial => hero.tutorialManager is { IsTutorial: true };

    public void Forget()
    {
        hero.StopRoutine(nameof(waitGameState));
        (outRoadTime, DieTime, RevivalPoint) = (0, 0, null);
        (hero.IfDie, hero.resurrectClearObstcleEvent) = (false, null);
    }

    public void WaitOutDeath()
    {
        if (hero.IfDie && (DieTime += Clock.Delta) > (hero.isAutoResurrect ? DeathSecondsBeforeOwnRevival : DeathSeconds))
        {
            GameOver();
        }
    }

    /// <summary>Ends the run of a hero who has missed the road and every trap below it.</summary>
    public void fixOutRoad()
    {
        if (hero.IsSplineRun())
        {
            return;
        }
        var isAdrift = !hero.charCtrl.IsGrounded && !IsTutorial
            && hero.curFlyingObject is null
            && hero.character is { isFly: false, isFlyReward: false, isRide: false, isClimp: false, isAutoMove: false };
        outRoadTime = isAdrift ? outRoadTime + Clock.Delta : 0;
        if (outRoadTime < LongestOffRoad)
        {
            return;
        }

        outRoadTime = 0;
        hero.OnDead(DeathType.Fall);
        Master.GameState = GameState.Pause;
        if (IsLevel)
        {
            OfferRevival();
            return;
        }
        UIResurrection.EndRun();
    }

    public void Revive(bool counts, bool isPlayer)
    {
        PlayerControl.isOpenPlayerJumpTruck = true;
        ResumeDieCamera();
        Log.d($"resurrect: {hero.deathType}");
        resurrectResetPosition();
        hero.resurrectClearObstcleEvent?.Invoke(hero.clearObstacleDistance);
        hero.resurrectClearObstcleEvent = null;
        if (counts)
        {
            GameDataManager.addVal(G_DataType.Resurrect_Count, 1);
            DynamicData.Stumbles = 0;
            DynamicData.Stumble();
        }

        var healthy = hero.character.healthy;
        healthy.Owner.Active = true;
        if (isPlayer)
        {
            healthy.Resurrection();
        }
        else
        {
            healthy.PetResurrection();
        }
        GameEventDispatcher.dispatcherEvent(healthy, new CharacterResurrectionEvent());

        GiveControlBack();
        GameHelper.CoverHoles();
        hero.RestartRoutine(waitGameState());
        MusicManager.instance?.PlayResurrect();
        EnemyManager.Instance?.ClearEnemy();
        hero.shipsContrl.Pet.OrNull()?.Active = !PetErrand.IsPetAway;
        TurnBasedStop.instance?.ResumeTime();
        ClearSurroundings();
    }

    /// <summary>
    /// In a fight one sees already before whom the hero fell, and round both stands a crowd: there the hero turns, and not the camera.
    /// </summary>
    public void StartDieCamera()
    {
        if (IsDuel || hero.deathType == DeathType.Fall)
        {
            return;
        }
        if (BossManager.IsBossInPlay || hero.isDefendEnemyStop)
        {
            TurnToCamera();
            return;
        }
        if (hero.Owner.GetInChildren<DeadCameraMonoCtr>() is { } views)
        {
            deathView = DataController.isPkMode ? views.PKDeadCamera : views.NormalDeadCamera;
            SweepSurroundings();
            if (!deathView.ChangeCamera())
            {
                TurnToCamera();
            }
            ShowEnemies(false);
        }
        CameraFollow.Instance?.AccParticle?.Active = false;
    }

    public void ResumeDieCamera()
    {
        if (turn is not null)
        {
            turn.Kill();
            (turn, hero.container.LocalRotation) = (null, Quaternion.Identity);
        }
        if (deathView is not null)
        {
            ShowEnemies(true);
            deathView.RestoreCameraParam();
            deathView = null;
        }
    }

    private static void ShowEnemies(bool areShown)
    {
        if (CameraFollow.Instance?.cam is { } camera)
        {
            camera.Layers = areShown ? camera.Layers | Layer.Enemy : camera.Layers.Without(Layer.Enemy);
        }
    }

    private static void OfferRevival()
    {
        PushUI.Show(PushPageType.Resurrect, PushTypes.Random, -1, false, -1);
        PackagePushManage.Show(TypePos.RunToRevive);
    }

    private static IEnumerator<Wait> waitGameState()
    {
        yield return Wait.Seconds(RevivalPause);
        Master.GameState = GameState.Running;
    }

    private void GameOver()
    {
        Log.d("GameOver");
        if (hero.isAutoResurrect)
        {
            hero.isAutoResurrect = false;
            if (!IsDuel)
            {
                Revive(counts: true, isPlayer: true);
            }
        }
        else if (hero.isCanGoOn())
        {
            Revive(counts: false, isPlayer: true);
            hero.skillControl.UseDriverSkill(RiderManager.instance.curRiderSkillID);
        }
        else if (IsTutorial)
        {
            Revive(counts: false, isPlayer: true);
        }
        else
        {
            Master.GameState = GameState.Pause;
            AskPlayer();
        }
    }

    private void AskPlayer()
    {
        if (!GameHelper.isFromLoading)
        {
            return;
        }
        if (!IsLevel && GameRunUI.instance is { } overlay && MayRelay() && Chance.Happens(RelayChance))
        {
            RoleManager.instance.SetRelayCount();
            overlay.ShowRelay(OfferRevival);
        }
        else
        {
            OfferRevival();
        }
    }

    /// <summary>Who is new meets one offer after a fall, not two. What is free comes first.</summary>
    private bool MayRelay() =>
        !DataController.instance.vipcanTodayResurrec && ResultGuides.MayOfferVideo
            && hero.tutorialManager?.IsEndAllTutorial != false && !DataController.isPkMode
        && RoleManager.instance.getRoleCount() >= 2 && RoleManager.instance.isCanRelay();

    /// <summary>The hero gets up at rest, whatever it was in the middle of.</summary>
    private void GiveControlBack()
    {
        var character = hero.character;
        hero.characterState.StopAcc();
        if (character.isBounce)
        {
            hero.running.RestoreCamera();
        }
        (character.IsJump, character.isRoll, character.isFall, character.isBounce) = (false, false, false, false);
        (character.isCanShift, character.isRide, hero.characterState.canControl) = (true, false, true);
        (hero.IfDie, DieTime, outRoadTime) = (false, 0, 0);
        (hero.running.speedY, CharacterState.speedMultiplier) = (0, 0);
        hero.HeroAnimation?.SetPace(0, 1);
    }

    private void resurrectResetPosition()
    {
        var position = hero.Owner.Position;
        if ((hero.deathType != DeathType.Fall && RevivalPoint is null) || hero.character.GetMoveDirection(position) is not { } sample)
        {
            return;
        }
        var along = sample.direct.Normalized;
        var onRoadLine = sample.start + (position - sample.start).Along(along);
        var goal = RevivalPoint ?? position with { Y = onRoadLine.Y } + along * DistancePastHole;
        RevivalPoint = null;

        var hasGround = Probe.Down(goal + Vector3.UnitY * GroundProbeHeight, out var ground, GroundProbeLength, Layer.Ground);
        hero.ResetPosition(hasGround ? ground.Point + Vector3.UnitY * hero.SkinWidth : onRoadLine);
        Log.d($"targetPos:{hero.Owner.Position}");
        if (LevelModelManager.Instance is not { IsEnemyLevel: true })
        {
            hero.running.Lanes.TakeLaneFromPosition();
        }
    }

    private void TurnToCamera() =>
        turn = hero.shipsContrl.IsInCart ? null : Tweens.TurnLocal(hero.container, new Vector3(0, RoundDegrees, 0), RoundSeconds);

    /// <summary>The blow throws over all that stands near. What is as heavy as a tram stays, and the camera finds a way round it.</summary>
    private void SweepSurroundings()
    {
        foreach (var shape in Probe.InSphere(hero.Owner.Position, RoomForView, nearby, Layer.Obstacle))
        {
            shape.Owner.Get<BossBomb>()?.GoOff();
            if (shape.Owner.GetInParents<ObstacleComponent>() is { Owner.IsActiveInWorld: true } obstacle && !obstacle.CheckHitFly()
                && obstacle.CheckPlayerHurt() && !obstacle.Flight.HasRoof)
            {
                obstacle.Flight.SweepAside(hero);
            }
        }
    }

    private void ClearSurroundings()
    {
        foreach (var shape in Probe.InSphere(hero.Owner.Position, ClearedRadius, nearby, Layer.Obstacle))
        {
            if (shape.Owner is { Tag: Tags.Obstacle, IsActiveInWorld: true })
            {
                shape.Owner.GetInParents<ObstacleComponent>()?.Flight.Vanish();
            }
        }
    }
}
