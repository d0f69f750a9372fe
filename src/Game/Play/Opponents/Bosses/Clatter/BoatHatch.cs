namespace Tumbleway.Game;

/// <summary>The hatch at the stern of the captain's boat, from which mines and coins drop onto the lanes.</summary>
internal sealed class BoatHatch(BossCtrl boat)
{
    /// <summary>At first one mine comes at a time, so that one learns to look out for them.</summary>
    private const float EasySeconds = 7;

    /// <summary>A mine is heard coming, and the boat rears up over its hatch.</summary>
    private const float WindUpSeconds = 0.35f;

    /// <summary>By then one has read what to do, and sees where the first mine comes from.</summary>
    private const float SecondsToFirst = 3.8f;

    private const float SpillInterval = 0.45f;
    private const float DropHeight = 0.5f;

    /// <summary>Whoever runs for a treat has no eyes for a mine that comes so close behind it.</summary>
    private const float TreatReach = 24;

    /// <summary>By then the hero has passed what lies on the road.</summary>
    private const float PickupSeconds = 8;

    private readonly List<PickupSpawn> coins = [];
    private readonly List<SceneObject> mines = [];
    private readonly float[] lanes = [-1, 0, 1];
    private Action<PickupSpawn>? taken;
    private Action<SceneObject>? left;
    private float sinceThrow;
    private float pause;
    private float untilCoin;
    private bool isMiddlesTurn;
    private bool isWindingUp;

    public void Restart() => (sinceThrow, pause, isMiddlesTurn, isWindingUp) = (0, SecondsToFirst, false, false);

    /// <summary>Each throw comes a little sooner than the one before.</summary>
    /// <param name="time">Seconds since the fight began.</param>
    public void Throw(PlayerControl hero, float time)
    {
        sinceThrow += Clock.Delta;
        if (!isWindingUp && sinceThrow >= pause - WindUpSeconds)
        {
            isWindingUp = true;
            boat.anim.Restart("drops", fade: 0.1f);
            boat.anim.Queue("move", fade: 0.1f);
            MusicManager.PlayVaried("captainWindsUp");
        }
        if (sinceThrow < pause)
        {
            return;
        }
        isWindingUp = false;
        MusicManager.PlayVaried("captainMine");
        (sinceThrow, pause) = (0, Math.Clamp(pause - boat.RecoverSpeed, boat.Phase1MinCD, boat.Phase1MaxCD));
        if (time <= EasySeconds)
        {
            DropOneMine(-hero.character.trackId);
        }
        else if (isMiddlesTurn)
        {
            DropMine(0);
            var (isLeftMined, isRightMined) = Chance.Range(0, 4) switch { 0 => (false, true), 1 => (true, false), _ => (false, false) };
            Drop(-1, isLeftMined);
            Drop(1, isRightMined);
            isMiddlesTurn = false;
        }
        else
        {
            DropMine(-1);
            DropCoin(0);
            DropMine(1);
            isMiddlesTurn = true;
        }
    }

    /// <summary>Beaten, the boat loses a coin now and then.</summary>
    public void Spill()
    {
        if ((untilCoin -= Clock.Delta) <= 0)
        {
            untilCoin = SpillInterval;
            DropCoin(Chance.Range(-1, 2));
        }
    }

    /// <summary>Pickups and mines that nobody has touched go back to their pools.</summary>
    public void ClearRoad()
    {
        foreach (var thing in (SceneObject[])[.. coins.Select(pickup => pickup.Owner), .. mines])
        {
            SpawnManager.instance.OrNull()?.Pools.ReturnIfLent(thing);
        }
        coins.Clear();
        mines.Clear();
    }

    private void DropOneMine(float mined)
    {
        DropMine(mined);
        Chance.Source.Shuffle(lanes);
        foreach (var lane in lanes)
        {
            if (lane != mined)
            {
                DropCoin(lane);
            }
        }
    }

    private void Drop(float lane, bool isMine)
    {
        if (isMine)
        {
            DropMine(lane);
        }
        else
        {
            DropCoin(lane);
        }
    }

    /// <summary>Behind a treat lies a coin instead.</summary>
    private void DropMine(float lane)
    {
        if (HasTreat(lane))
        {
            Drop(PickupId.Coin, lane);
        }
        else if (SpawnManager.Instance?.GetSpawnObjectByPrefab(boat.bomb) is { } mine)
        {
            mine.SetPose(PlaceOn(lane), boat.Owner.Rotation);
            mine.Active = true;
            mine.Require<BossBomb>().Left = left ??= mine => mines.Remove(mine);
            mines.Add(mine);
        }
    }

    private bool HasTreat(float lane)
    {
        var place = PlaceOn(lane);
        return coins.Exists(pickup => pickup.CheckFruit() && pickup.Owner.IsNear(place, TreatReach)
            && MathF.Abs(Vector3.Dot(pickup.Owner.Position - place, boat.Owner.Right)) < 1);
    }

    /// <summary>Now and then it is a treat.</summary>
    private void DropCoin(float lane) =>
        Drop(Chance.Range(0, 5) > 0 ? PickupId.Coin : (PickupId)Chance.Range((int)PickupId.Apple, (int)PickupId.Magnet), lane);

    private void Drop(PickupId kind, float lane)
    {
        if (PickupSpawn.Take(kind) is { } pickup)
        {
            pickup.Owner.SetPose(PlaceOn(lane), Quaternion.Identity);
            pickup.Owner.Active = true;
            pickup.Init(true, taken ??= pickup => coins.Remove(pickup));
            pickup.RemoveAfter(PickupSeconds);
            coins.Add(pickup);
        }
    }

    private Vector3 PlaceOn(float lane) =>
        boat.Owner.Position + boat.Owner.Right * (PlayerControl.Instance?.roadWidth ?? 0) * lane + Vector3.UnitY * DropHeight;
}
