namespace Tumbleway.Game;

/// <summary>
/// A flight that begins with a show on a stage of its own. The hero lands in the road's next scene and flies on there, along coins.
/// </summary>
public sealed class ShuttleFly : FlyThroughBase
{
    private const int NoAircraft = 0;
    private const int Backpack = 3;
    private const float ShowDistance = 50;
    private const float GraceAfterwards = 3;
    private const float RiseSeconds = 0.6f;

    /// <summary>What the show is played on, with its rows of pickups.</summary>
    public SceneObject? shuttltroad;

    /// <summary>The stage's pieces. The first is seen at once, the others when the flight's road is there.</summary>
    public SceneObject[] playerRoad = [];

    /// <summary>Films the show, turned towards <see cref="target"/>.</summary>
    public Camera? showCamera;
    public SceneObject? target;

    /// <summary>All that moves in the show: "isshow" begins it, "isarrived" goes on with it in the flight's own scene.</summary>
    public StateMachinePlayer[] actors = [];

    /// <summary>Carries the hero's model through the show.</summary>
    public SceneObject? playerMount;

    /// <summary>Seconds that the show lasts in the flight's own scene.</summary>
    public float showTime;

    /// <summary>Of the seat over the road after the show.</summary>
    public float flyheight;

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

    /// <summary>During the show nothing pulls the hero down; its body is where the show has carried it.</summary>
    public float? gravity => isNormalFly ? null : 0;

    private List<PickupSpawnGroup> ShowPickups => shuttltroad?.GetAllInChildren<PickupSpawnGroup>(includeInactive: true) ?? [];

    public void PlayerRoadShow() => Array.ForEach(playerRoad, piece => piece.Active |= piece != playerRoad[0]);

    protected override void Rise()
    {
        ChangeCameraParameter();
        flyTime = showTime > 0 ? showTime : flyTime > 0 ? flyTime : playerCtrl.shuttleFlytime;
        CreateFlyingObject();
        isNormalFly = false;

        cameraTurn = showCamera?.Owner.LocalRotation ?? Quaternion.Identity;
        shuttltroad?.SetParent(playerCtrl.Owner, keepWorldPose: false);
        shuttltroad?.ResetLocalPose();
        shuttltroad?.Active = true;

        playerRootBone = ModelPart(rootBone);
        startPlayerRootBonePos = playerRootBone is { } bone ? bone.Position - playerCtrl.Owner.Position : Vector3.Zero;
        startCharacterControllerCenter = playerCtrl.charCtrl.Centre;
        Pose(Backpack);
        playerCtrl.HeroAnimation?.Pulse("isshuttleshow");
        MusicManager.PlayOneShotUI("rocketStart");
        Array.ForEach(actors, actor => actor.Speed = 1); // the last run may have ended in a pause
        ShowActors(true);
        playerCtrl.speed = playerCtrl.currentSpeed = 0;
    }

    protected override void Arrive()
    {
        ShowPickups.ForEach(row => row.ShowPickup(0));
        Array.ForEach(actors, actor => actor.SetTrigger("isarrived"));
    }

    protected override void UpdateExceptRunning()
    {
        if (shuttltroad is { Active: true })
        {
            FollowShow();
        }
    }

    protected override void Fly()
    {
        curFlyTime += Clock.Delta;
        if (isNormalFly)
        {
            var aloft = Maths.SmoothStep(0, 1, MathF.Min(curFlyTime, normalFlyTime - curFlyTime) / RiseSeconds);
            CarryModel(Vector3.UnitY * flyheight * aloft, Quaternion.Identity);
            playerCtrl.DestroyObstacles(playerCtrl.Owner, playerCtrl.RaycastLength, oneTrack: false, showEffect: true);
            LayCoins();
            if (curFlyTime >= normalFlyTime)
            {
                Land();
            }
            return;
        }

        FollowShow();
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
        CarryModel(Vector3.Zero, Quaternion.Identity);
        Pose(NoAircraft);
    }

    private void FlyOn()
    {
        CloseShow();
        (isNormalFly, curFlyTime) = (true, 0);
        playerCtrl.SetMoveSpeed(flySpeed);
        endRoadPos = playerCtrl.Owner.Position + playerCtrl.Owner.Forward * firstCoinOffset;
        flyEffect?.Active = true;
        playerCtrl.skillControl.Protect(normalFlyTime + GraceAfterwards);
        flyingAnimator?.Play("飞行背包run"); // the backpack's flight
        Pose(Backpack);
    }

    private void Land()
    {
        PassingEffect.Show(leaveEffect, null, playerCtrl.Owner.Position + Vector3.UnitY);
        Abandon();
        playerCtrl.HeroAnimation?.Play("Run_Ani_Normal");
        playerCtrl.curFlyingObject = null;
        onFlyComplete?.Invoke();
    }

    private void CloseShow()
    {
        ShowPickups.ForEach(row => row.HideAll());
        shuttltroad?.Active = false;
        showCamera?.Owner.LocalRotation = cameraTurn;
        ShowActors(false);
        playerCtrl.charCtrl.Centre = startCharacterControllerCenter;
        CarryModel(Vector3.Zero, Quaternion.Identity);
    }

    private void ShowActors(bool isShow)
    {
        flyingAnimator?.SetFlag("isshow", isShow);
        Array.ForEach(actors, actor => actor.SetFlag("isshow", isShow));
    }

    private void FollowShow()
    {
        playerCtrl.speed = playerCtrl.currentSpeed = 0;
        if (playerMount is not null)
        {
            CarryModel(playerMount.LocalPosition, playerMount.LocalRotation);
        }
        FollowRootBone();
        if ((target ?? playerRootBone) is { } seen)
        {
            showCamera?.Owner.LookAt(seen.Position);
        }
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
