namespace Tumbleway.Game;

/// <summary>The hero's side of a flight: the road cleared below it, and the landing afterwards.</summary>
internal sealed class HeroFlight(PlayerControl hero)
{
    private const int Falling = 1;
    private const int Landed = 2;
    private const int Done = 3;
    private const float ClearedLanes = 3;
    private const float ClearedHalfHeight = 10;
    private const float ClearedBehind = 5;
    private const int MostCleared = 20;
    private const float GraceAfterRainbow = 5;

    private readonly List<Hit> flytargetColliders = new(MostCleared);
    private readonly HashSet<FlyThroughBase> taken = [];

    /// <summary>Null while no flight has a pull of its own.</summary>
    public float? Gravity => hero.flyThroughBackState == Falling && hero.flyThroughGravity > 0
        ? hero.flyThroughGravity
        : (hero.curFlyingObject as RainbowFly)?.gravity ?? (hero.curFlyingObject as ShuttleFly)?.gravity;

    /// <summary>Each flight once in a run, and from the run's own road, to which it can lead back.</summary>
    public bool MayBegin(FlyThroughBase? flight) => flight is not null && !taken.Contains(flight) && Master.IsGameRun
        && !RainbowManger.IsNear && GroundManager.instance is not { isTimeTravel: true }
        && hero is { curFlyingObject: null, IfDie: false, isRowing: false }
        && hero.character is { isFly: false, isFlyReward: false, isTimeTravel: false, isBounce: false }
        && hero.character is { isChangeToMecha: false, isRide: false, isAutoMove: false };

    public void Begin(FlyThroughBase flight)
    {
        taken.Add(flight);
        hero.Ways.Leave();
        hero.shipsContrl.PlayerSliderCtrl?.DealWithSliderModelToFly();
        if (flight is RainbowFly)
        {
            StartRainbow(0);
            return;
        }
        var character = hero.character;
        (character.IsJump, character.isRoll, character.isFall) = (false, false, false);
        hero.curFlyingObject = flight;
        GroundManager.instance?.HideItemPush();
        flight.Init(hero, OnFlyComplete);
    }

    /// <summary>A hero who carries no rainbow flight stays on the road.</summary>
    public void StartRainbow(float seconds)
    {
        if (hero.rainbowFly is not { } flight)
        {
            return;
        }
        var character = hero.character;
        (character.IsJump, character.isRoll, character.isFall, character.isRainbowFly) = (false, false, false, true);
        (hero.shuttleFlytime, hero.curFlyingObject) = (seconds, flight);
        GroundManager.instance?.HideItemPush();
        hero.characterModelCtrl.OrNull()?.SetFlyBagShow(flight.flyPrefab is null);
        flight.Init(hero, OnFlyComplete);
    }

    /// <summary>The level is over: its last show is played on the road, with the chase camera.</summary>
    public void BreakOff()
    {
        if (hero.curFlyingObject is not null)
        {
            Abandon();
            CameraFollow.Instance?.EnableCamera();
        }
    }

    public void Abandon()
    {
        hero.curFlyingObject?.Abandon();
        (hero.curFlyingObject, hero.flyThroughBackState) = (null, 0);
        taken.Clear();
    }

    public void WatchLanding()
    {
        if (hero.flyThroughBackState == Falling && hero.charCtrl.IsGrounded)
        {
            (hero.curFlyingObject, hero.flyThroughBackState) = (null, Landed);
            hero.OnRoll();
            hero.speed = hero.currentSpeed = hero.groundspeed;
            CharacterState.speedMultiplier = 0;
        }
        if (hero.flyThroughBackState == Landed && (hero.lastFlyThroughTime -= Clock.Delta) <= 0)
        {
            hero.flyThroughBackState = Done;
            if (CameraFollow.Instance is { } camera)
            {
                camera.SetCameraPos(camera.Owner.Position);
                camera.EnableCamera();
            }
        }
    }

    public void ClearRoad(SceneObject from, float distance, bool oneTrack, bool showEffect)
    {
        hero.FlyCameraParam?.TriggerResult();
        var halfSize = new Vector3(oneTrack ? hero.charCtrl.Radius : ClearedLanes * hero.roadWidth, ClearedHalfHeight, 0);
        var start = from.Position - from.Forward * ClearedBehind;
        var layers = LayerMask.Of(Layer.Obstacle, Layer.Ground);
        Probe.BoxCast(start, halfSize, from.Rotation, from.Forward, flytargetColliders, distance, layers);

        foreach (var hit in flytargetColliders)
        {
            var place = hit.Owner.Tag is Tags.Ground or Tags.Obstacle or Tags.Slope
                ? hit.Owner.GetInParents<ObstacleComponent>() is { } obstacle && !obstacle.CheckHitFly() ? obstacle.Owner : null
                : hit.Owner.Get<TimeTravelDeadZoneTrigger>()?.Owner;
            if (place is not { IsActiveInWorld: true })
            {
                continue;
            }
            if (showEffect)
            {
                hero.skillControl.CreatBoomParticle(place);
            }
            Remove(place);
        }
    }

    private void OnFlyComplete()
    {
        hero.shipsContrl.PlayerSliderCtrl?.DealWithSliderModelToFlyEnd();
        hero.character.healthy.HasHit(GraceAfterRainbow);
        hero.SetMoveSpeed(GroundManager.instance?.curGround?.moveSpeed ?? hero.currentSpeed);
    }

    private void Remove(SceneObject place)
    {
        if (place.Get<ObstacleComponent>() is { } obstacle)
        {
            obstacle.Flight.SweepAside(hero);
        }
        else
        {
            place.GetInParents<TimeTravelEntranceGroup>()?.Owner.Active = false;
        }
    }
}
