namespace Tumbleway.Game;

/// <summary>A pickup that a rival has taken off the road.</summary>
/// <param name="pickId">Its number in the pools.</param>
public sealed record PlebHitPickupVO(int pickId, PickupData[] pickupList);

/// <summary>What a rival carries, takes off the road and lets fall on it. Markers on the road decide it.</summary>
public sealed class PlebPickups(PlebControl rival)
{
    private PickupData[] selfSpawnDataList = [];
    private int[] hitSpawnIdList = [];
    private int[] dropPropId = [];
    private float dropPropGapTime;
    private float dropPropCountTotal;
    private float dropPropTimeCurr;
    private float curFaceTime;

    /// <summary>All that it has, by kind.</summary>
    public Dictionary<LocalPickUpType, int> pickList { get; } = [];

    public List<PlebHitPickupVO> hitPickupList { get; } = [];

    public bool isDropProp { get; private set; }

    private int Coins => pickList.GetValueOrDefault(LocalPickUpType.Coin);

    /// <summary>It begins with what its marker gave it.</summary>
    public void Begin()
    {
        pickList.Clear();
        Add(selfSpawnDataList, isDouble: false);
    }

    public void Follow(PlebData plan)
    {
        if (plan.isDropProp)
        {
            SetDropProp(plan);
        }
        if (plan.isSelfProp)
        {
            selfSpawnDataList = Array.ConvertAll(
                plan.selfSpawnDataList, item => new PickupData { type = (LocalPickUpType)item.type, num = item.num });
        }
        if (plan.isHitSpawn)
        {
            hitSpawnIdList = [.. plan.hitSpawnIdList];
        }
    }

    /// <summary>Whether it wants a pickup that it runs through, and notes it if so.</summary>
    public bool CheckHitSpawn(int spawnID, PickupData[] items)
    {
        if (rival.isDead || rival.Away.isHitFly || Array.IndexOf(hitSpawnIdList, spawnID) < 0)
        {
            return false;
        }
        if (items.Length > 0)
        {
            hitPickupList.Add(new(spawnID, items));
        }
        return true;
    }

    public void AddPickupData(PickupData[] items)
    {
        Add(items, isDouble: PlayerFlags.instance is { isDoubleCoin: true });
        curFaceTime = 0;
        rival.faceEffect?.Active = true;
    }

    public void CloseFace() => rival.faceEffect?.Active = false;

    /// <summary>It has lost, and its coins are the hero's. What else it had served it alone.</summary>
    public void HandOver() => GameDataManager.addVal(G_DataType.Coin_Collection, Coins);

    /// <summary>A box shows what it has handed over.</summary>
    public void ShowLoot()
    {
        PrintHitSpawn();
        if (Coins > 0)
        {
            GameRunUI.instance.OrNull()?.Numbers.PlayNPCBoxAnimation(new() { [PickUpType.Coin] = Coins });
        }
    }

    public void PrintHitSpawn() =>
        Log.d($"已经收集：{hitPickupList.Count} {string.Join(",", hitPickupList.Select(static taken => taken.pickId))}");

    /// <summary>The joy over a pickup passes.</summary>
    public void UpdateFace()
    {
        if (rival.faceEffect is { Active: true } && (curFaceTime += Clock.Delta) >= rival.faceTime)
        {
            CloseFace();
        }
    }

    /// <summary>A tick of the drops that a marker has asked for. One that is due waits until there is road to drop it on.</summary>
    public void UpdateDropProp()
    {
        if (!isDropProp || (isDropProp = !rival.Away.isHitFly) == false || (dropPropTimeCurr -= Clock.Delta) > 0)
        {
            return;
        }
        if (!rival.IsRuning() || rival.Piece is not { } piece)
        {
            dropPropTimeCurr = 0;
            return;
        }
        dropPropTimeCurr = dropPropGapTime;
        isDropProp = --dropPropCountTotal > 0;
        DropProp(piece);
    }

    private void SetDropProp(PlebData plan)
    {
        (isDropProp, dropPropId) = (true, plan.dropPropId ?? []);
        (dropPropGapTime, dropPropCountTotal) = (plan.dropPropGapTime, plan.dropPropCountTotal);
        dropPropTimeCurr = dropPropGapTime + plan.dropPropDelayTime;
    }

    private void DropProp(Ground piece)
    {
        var id = dropPropId is [] ? 0 : Chance.Pick(dropPropId);
        if (SpawnManager.Instance?.GetSpawnObject(SpawnType.收集物, id)?.Get<PickupSpawn>() is not { } dropped)
        {
            Log.w($"NPC 找不到物品 {SpawnType.收集物} {id}");
            return;
        }
        dropped.Owner.SetParent(null);
        dropped.Owner.Active = true;
        SpawnManager.Instance.SetDropPropSite(id, dropped.Owner, rival.Owner.Position);
        dropped.isNpcDrop = true;
        piece.Owner.GetInChildren<Obstacles>()?.AddDropItem(dropped);
    }

    private void Add(PickupData[] items, bool isDouble)
    {
        foreach (var item in items)
        {
            var worth = isDouble && item.type == LocalPickUpType.Coin ? 2 * item.num : item.num;
            pickList[item.type] = pickList.GetValueOrDefault(item.type) + worth;
        }
    }
}
