namespace Tumbleway.Game;

/// <summary>Lifts the hero to a road of a flight's own, high above the real one, and brings them back.</summary>
public sealed class FlightRoad(GroundManager road)
{
    private const float Altitude = 1000;
    private const float FadeDelay = 1;
    private const float FadeInSeconds = 1;
    private const float FadeOutSeconds = 0.5f;

    /// <summary>From so far behind the camera sees the hero fall from the first moment on.</summary>
    private const float CameraBehindFall = 5;

    /// <summary>How much further than the hide distance a shuttle's new road starts behind the hero.</summary>
    private const float ShuttleRunway = 20;

    private RoadLeft? left;
    private Action? onFlyFinished;

    public bool IsUnderWay => left is not null;

    public static void ShowSkillsAndTips(bool show)
    {
        if (GameRunUI.instance is { } overlay)
        {
            overlay.m_skillUI?.Owner.Active = show;
            overlay.missionTips?.Active = show;
        }
    }

    public bool Enter(FlyThroughBase flight, Action? onFlyStart)
    {
        if (IsUnderWay || PlayerControl.Instance is not { } hero || road.curGround is not { } current)
        {
            return false;
        }
        Master.GameState = GameState.FlyScene;
        var position = hero.playerTrackInfo?.GetCurrentPosition() ?? hero.Owner.Position;
        left = new RoadLeft(position, hero.Owner.Rotation, road.Chain.EndPosition, current, road.nextMapGround, road.groundType,
            road.mapRandom, road.mapConfig?.Copy(), road.Markers.isSkipOnce);
        (road.mapRandom, road.mapConfig, road.Markers.isSkipOnce) = (flight.mapRandom, null, false);
        road.StartRoutine(FlyShowWaite(flight, hero, onFlyStart));
        return true;
    }

    public void Exit(FlyThroughBase flight, Action? onFinished)
    {
        CameraFollow.Instance?.AccParticle?.Active = false;
        onFlyFinished = onFinished;
        if (GameHelper.isFromLoading)
        {
            road.StartRoutine(LandBehindFade(flight));
        }
        else
        {
            Land(flight);
        }
        GameHelper.CoverHoles();
    }

    public void Land(FlyThroughBase flight)
    {
        if (left is not { } before || PlayerControl.Instance is not { } hero)
        {
            return;
        }
        left = null;

        // Whoever has paused during the fade finds the run still held, and who has lost the last heart stays down.
        var next = Master.GameState is GameState.Pause or GameState.Die ? Master.GameState : GameState.Running;
        Master.GameState = GameState.FlyScene;
        flight.ResetSkybox();
        if (road.curGround != before.Current)
        {
            road.RemoveAllRoad();
        }
        (hero.Owner.Rotation, hero.character.trackId) = (before.HeroRotation, 0);
        hero.characterModelCtrl?.SetFlyBagShow(false);
        (road.Chain.EndPosition, road.curGround, road.nextMapGround) = (before.End, before.Current, before.Last);
        (road.groundType, road.mapRandom, road.mapConfig, road.Markers.isSkipOnce) =
            (before.Type, before.Sequencer, before.Record, before.SkipsOnce);

        var surface = SurfaceNear(before.HeroPosition, reach: 10) ?? before.HeroPosition;
        var standing = surface + Vector3.UnitY * (hero.Owner.Get<CapsuleMover>()?.Skin ?? 0);
        if (flight is ShuttleFly)
        {
            ArriveByShuttle(flight, hero, surface, standing);
        }
        else
        {
            DropBack(flight, hero, standing);
        }
        ShowSkillsAndTips(true);
        Master.GameState = next;
        onFlyFinished?.Invoke();
        onFlyFinished = null;
    }

    /// <summary>For a run that ends in mid-flight: the road that waits below goes back to its pools.</summary>
    public void Forget()
    {
        road.StopAllRoutines();
        RoadChain.Hide(left?.Current);
        (left, onFlyFinished) = (null, null);
    }

    /// <summary>A rocket is behind the clouds itself; who stands on a kite is seen before them.</summary>
    private static void KeepInSight(FlyThroughBase flight)
    {
        if (flight is RainbowFly)
        {
            HeroOverCurtain.Show(flight.playerCtrl);
        }
    }

    private static Vector3? SurfaceNear(Vector3 position, float reach) =>
        Probe.Down(position + Vector3.UnitY * reach, out var hit, 2 * reach, Layer.Ground) ? hit.Point : null;

    private IEnumerator<Wait> FlyShowWaite(FlyThroughBase flight, PlayerControl hero, Action? onFlyStart)
    {
        if (flight is ShuttleFly shuttle)
        {
            yield return Wait.Seconds(hero.isflyshowtime);
            shuttle.PlayerRoadShow();
        }
        yield return Wait.Step;
        if (GameHelper.isFromLoading)
        {
            yield return Wait.Seconds(FadeDelay);
            yield return Answer.To(done =>
            {
                WhiteScreenUI.RainFadeInShow(done.Invoke, FadeInSeconds, flight.IsByNight, byRocket: flight is ShuttleFly);
                KeepInSight(flight);
            });
            MusicManager.instance?.DoFadeToRainbowBGM();
        }
        if (left is { } before)
        {
            CreateFlyScene(flight, hero, before.HeroPosition + Vector3.UnitY * Altitude);
            onFlyStart?.Invoke();
        }
    }

    private IEnumerator<Wait> LandBehindFade(FlyThroughBase flight)
    {
        yield return Answer.To(done =>
        {
            WhiteScreenUI.RainFadeOutShow(done.Invoke, FadeOutSeconds, flight.IsByNight, byRocket: flight is ShuttleFly);
            KeepInSight(flight);
        });
        Land(flight);
        MusicManager.instance?.DoFadeToGameBGM();
        if (Master.GameState == GameState.Pause)
        {
            MusicManager.PauseGame();
        }
    }

    private void CreateFlyScene(FlyThroughBase flight, PlayerControl hero, Vector3 above)
    {
        flight.SwicthSkybox();
        flight.ChangeCameraParameter();
        var rainbow = flight as RainbowFly;
        rainbow?.ResetPlayerRot();
        hero.Owner.Rotation = Quaternion.Identity;
        road.mapRandom.ResetMapRandom(0, 0);
        road.curGround = null;
        StartRoadBehind(above, hero, flight.roadStartOffset, firstIsAtHand: false);
        hero.ResetPosition(OnNewRoad(above));

        if (CameraFollow.Instance is { } camera)
        {
            camera.ResetSlopeLerp();
            camera.AccParticle?.Active = true;
            camera.AdjustCameraPos();
        }
        Master.GameState = GameState.Running;
        road.curThroughPropCreatePoint = hero.Owner.Position + hero.Owner.Forward * flight.startPropCreateDistance;
        flight.curPropCreateDistance = Chance.Range(flight.minPropCreateDistance, flight.maxPropCreateDistance);
    }

    /// <summary>
    /// On the road's middle line: where the road has begun to bend or to rise, the place right above the hero's is beside or below it.
    /// </summary>
    private Vector3 OnNewRoad(Vector3 above) =>
        road.curGround?.trackNode.MinBy(node => Vector3.DistanceSquared(node.Position, above))?.Position ?? above;

    private void StartRoadBehind(Vector3 position, PlayerControl hero, float distance, bool firstIsAtHand)
    {
        road.groundType = GroundType.Normal;
        road.Chain.NextJoin = (position - hero.Owner.Forward * distance, hero.Owner.Rotation);
        road.AddNextRoad(!firstIsAtHand);
        road.AddNextRoad(true);
    }

    /// <summary>A shuttle lands at the start of the sequence's following scene list.</summary>
    private void ArriveByShuttle(FlyThroughBase flight, PlayerControl hero, Vector3 surface, Vector3 standing)
    {
        if (!QualityManager.isLow)
        {
            var nextList = road.curGround!.SceneID % road.mapRandom.mapContentArrList.Length + 1;
            road.RemoveAllRoad();
            road.mapConfig = road.mapRandom.GotoNewSceneAndMap(nextList, 1);
            StartRoadBehind(surface, hero, road.hideNormalGroundDis + ShuttleRunway, firstIsAtHand: true);
            standing.Y += OnNewRoad(surface).Y - surface.Y; // it may have begun to rise
        }
        hero.speed = hero.currentSpeed = road.curGround?.moveSpeed ?? GroundManager.StartSpeed;
        hero.ResetPosition(standing + Vector3.UnitY * flight.backCameraHeight);
        CameraFollow.Instance?.AdjustCameraPos();
    }

    private void DropBack(FlyThroughBase flight, PlayerControl hero, Vector3 standing)
    {
        if (flight.backCameraHeight > 0 && CameraFollow.Instance is { } camera)
        {
            // It waits there until the hero has landed, and would still look along the flight's road.
            var (tilt, heading) = (Rotations.ToEuler(camera.Owner.Rotation).X, Rotations.ToEuler(hero.Owner.Rotation).Y);
            var place = standing + Vector3.UnitY * flight.backCameraHeight - hero.Owner.Forward * CameraBehindFall;
            camera.Owner.SetPose(place, Rotations.FromEuler(tilt, heading, 0));
        }
        hero.speed = hero.currentSpeed = road.curGround!.moveSpeed;
        if (flight.backPlayerHeight > 0)
        {
            CameraFollow.Instance?.DisableCamera();
            (hero.flyThroughBackState, hero.lastFlyThroughTime, hero.groundspeed) = (1, flight.backFallGroundWaitTime, hero.speed);
            hero.speed = hero.currentSpeed = flight.backPlayerSpeed;
            hero.flyThroughGravity = flight.backPlayerGravity;
        }
        hero.ResetPosition(standing + Vector3.UnitY * MathF.Max(0, flight.backPlayerHeight));
    }

    private sealed record RoadLeft(Vector3 HeroPosition, Quaternion HeroRotation, Vector3 End, Ground Current, Ground? Last,
        GroundType Type, MapRandom Sequencer, MapConfig? Record, bool SkipsOnce);
}
