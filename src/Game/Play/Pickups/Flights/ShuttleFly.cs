namespace Tumbleway.Game;

/// <summary>
/// A flight that begins with a show on a stage of its own. The hero lands in the road's next scene and flies on there, along coins.
/// </summary>
public sealed class ShuttleFly : FlyThroughBase
{
    private const int NoAircraft = 0;
    private const int Backpack = 3;
    private const float ShowDistance = 50;

    /// <summary>What the show is played on, with its rows of pickups.</summary>
    public SceneObject? shuttltroad;

    /// <summary>The stage's pieces. The first is seen at once, the others when the flight's road is there.</summary>
    public SceneObject[] playerRoad = [];

    /// <summary>Films the show, turned towards <see cref="target"/>.</summary>
    public Camera? showCamera;
    public SceneObject? target;

    /// <summary>All that moves in the show.</summary>
    public StateMachinePlayer[] actors = [];

    /// <summary>The part of the hero's model that the body follows during the show.</summary>
    public string rootBone = "Hips";

    public SceneObject? flyEffect;

    /// <summary>Seconds of flight after the show.</summary>
    public float normalFlyTime;

    public Template[] coinsRoadPrefabs = [];
    public float firstCoinOffset;

    private readonly List<FlyCoinsRoad> roadList = [];
    private SceneObject? playerRootBone;
    private Vector3 startPlayerRootBonePos;
    private Vector3 startCharacterControllerCenter;
    private Quaternion cameraTurn;
    private Vector3 endRoadPos;

    /// <summary>The show is over.</summary>
    public bool isNormalFly { get; private set; }

    private List<PickupSpawnGroup> ShowPickups => shuttltroad?.GetAllInChildren<PickupSpawnGroup>(includeInactive: true) ?? [];

    public void PlayerRoadShow() => Array.ForEach(playerRoad, piece => piece.Active |= piece != playerRoad[0]);

    protected override void Rise()
    {
        ChangeCameraParameter();
        flyTime = flyTime == 0 ? playerCtrl.shuttleFlytime : flyTime;
        CreateFlyingObject();
        isNormalFly = false;

        cameraTurn = showCamera?.Owner.LocalRotation ?? Quaternion.Identity;
        shuttltroad?.SetParent(flyBonePoint ?? playerCtrl.Owner, keepWorldPose: false);
        shuttltroad?.ResetLocalPose();
        shuttltroad?.Active = true;

        playerRootBone = playerCtrl.HeroAnimation?.Owner.Nearest(rootBone);
        startPlayerRootBonePos = playerRootBone is { } bone ? bone.Position - playerCtrl.Owner.Position : Vector3.Zero;
        startCharacterControllerCenter = playerCtrl.charCtrl.Centre;
        playerCtrl.HeroAnimation?.SetTrigger("isshuttleshow");
        ShowActors(true);
        playerCtrl.speed = playerCtrl.currentSpeed = 0;
    }

    protected override void Arrive() => ShowPickups.ForEach(row => row.ShowPickup(0));

    protected override void UpdateExceptRunning()
    {
        if (shuttltroad is { Active: true })
        {
            FollowRootBone();
        }
    }

    protected override void Fly()
    {
        curFlyTime += Clock.Delta;
        if (isNormalFly)
        {
            LayCoins();
            if (curFlyTime >= normalFlyTime)
            {
                Land();
            }
            return;
        }

        FollowRootBone();
        if (target is not null)
        {
            showCamera?.Owner.LookAt(target.Position);
        }
        if (curFlyTime >= flyTime)
        {
            if (GameHelper.isFromLoading)
            {
                playerCtrl.AddRunDistance(ShowDistance);
            }
            Master.GameState = GameState.FlyScene;
            GroundManager.instance?.ExitFlyScene(this, FlyOn);
        }
    }

    protected override void Pause(bool isPaused)
    {
        base.Pause(isPaused);
        Array.ForEach(actors, actor => actor.Speed = isPaused ? 0 : 1);
    }

    protected override void Abandoned()
    {
        if (isNormalFly)
        {
            roadList.ToList().ForEach(road => road.Recycle());
            flyEffect?.Active = false;
        }
        else
        {
            CloseShow();
            GroundManager.instance?.DestroyFlyScene(this);
        }
    }

    private void FlyOn()
    {
        CloseShow();
        (isNormalFly, curFlyTime) = (true, 0);
        playerCtrl.SetMoveSpeed(flySpeed);
        endRoadPos = playerCtrl.Owner.Position + playerCtrl.Owner.Forward * firstCoinOffset;
        flyEffect?.Active = true;
        flyingAnimator?.Play("飞行背包run"); // the backpack's flight
        playerCtrl.HeroAnimation?.SetInteger("Aircraft_ID", Backpack);
        playerCtrl.HeroAnimation?.SetTrigger("AircraftIsTrigger");
    }

    private void Land()
    {
        Abandon();
        playerCtrl.HeroAnimation?.SetInteger("Aircraft_ID", NoAircraft);
        playerCtrl.HeroAnimation?.Play("Run_Ani_Normal");
        onFlyComplete?.Invoke();
    }

    private void CloseShow()
    {
        ShowPickups.ForEach(row => row.HideAll());
        shuttltroad?.Active = false;
        showCamera?.Owner.LocalRotation = cameraTurn;
        ShowActors(false);
        playerCtrl.charCtrl.Centre = startCharacterControllerCenter;
    }

    private void ShowActors(bool isShow)
    {
        flyingAnimator?.SetFlag("isshow", isShow);
        Array.ForEach(actors, actor => actor.SetFlag("isshow", isShow));
    }

    private void FollowRootBone() => playerCtrl.charCtrl.Centre = startCharacterControllerCenter
        + (playerRootBone is { } bone ? bone.Position - playerCtrl.Owner.Position - startPlayerRootBonePos : Vector3.Zero);

    private void LayCoins()
    {
        var hero = playerCtrl.Owner;
        while (coinsRoadPrefabs.Length > 0 && Vector3.Dot(endRoadPos - hero.Position, hero.Forward) < ObstacleGroup.ShowDistance)
        {
            var road = Chance.Pick(coinsRoadPrefabs).Copy().Require<FlyCoinsRoad>();
            road.Owner.Rotation = Rotations.Look(Quaternion.Inverse(road.start.LocalRotation) * hero.Forward);
            road.Owner.Position += endRoadPos - road.start.Position;
            (endRoadPos, var before) = (road.end.Position, endRoadPos);
            roadList.Add(road);
            road.Init(gone => roadList.Remove(gone));
            if (Vector3.Dot(endRoadPos - before, hero.Forward) <= 0)
            {
                return;
            }
        }
    }
}
