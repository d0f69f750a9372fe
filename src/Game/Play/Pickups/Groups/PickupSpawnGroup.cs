namespace Tumbleway.Game;

/// <summary>
/// A row, arc or figure of pickups in an obstacle plan. It takes them from the pool one by one when the hero comes near.
/// </summary>
public sealed class PickupSpawnGroup : Component
{
    /// <summary>From one pickup to the next a slope differs less from the group's own, and the way over or under something more.</summary>
    private const float LevelStep = 0.2f;

    public SpawnGroupType spawnGroupType;
    public SpawnGroupTriggerType spawnGroupTriggerType;
    public SpawnGroupShowType spawnGroupShowType;
    public SpawnGroupEffectType spawnGroupEffectType;
    public float distance;

    /// <summary>Seconds between the pickups of a group that appears one by one.</summary>
    public float interval;

    // The way in which each pickup arrives.
    public float startSpeed;
    public float height;
    public float time;
    public float shift;
    public float forward;

    public int containerId;

    /// <summary>The pickups' places, in the group's frame.</summary>
    public Vector3[] position = [];

    public SpawnType spawnType;
    public int spawnID = (int)PickupId.Coin;
    public bool isTriggerCreate;
    public Vector3[]? splinePointsPos;

    /// <summary>No slot is given to a rainbow or to a skateboard's parts.</summary>
    public bool onlyCoinsShow;

    public bool allowCreateFlyProp = true;
    public bool isAutoAbsorb;
    public bool isSpawned;
    public bool isInvitation;
    public bool isTelephoneFare;
    public string? money;
    [NotAuthored] public PickupSpawn?[] pickupArr = [];

    private int nextSlot = int.MaxValue;
    private int boxPosId;
    private bool isEnergy;
    private float untilNext;

    /// <summary>Seconds of spinning that put the first pickup in step with those of earlier groups.</summary>
    private float spinPhase;

    public Vector3 StartPickupPosition => position.Length > 0 ? Owner.PointToWorld(position[0]) : Owner.Position;

    private bool IsPlacing => nextSlot < position.Length;

    /// <summary>Whether it leads over nothing and under nothing, which the shine of a bolt would hide.</summary>
    private bool IsLevel
    {
        get
        {
            for (var i = 1; i < position.Length; i++)
            {
                if (MathF.Abs(position[i].Y - position[i - 1].Y) > LevelStep)
                {
                    return false;
                }
            }
            return true;
        }
    }

    public void ShowPickup(float startTime)
    {
        HideAll();
        if (pickupArr.Length != position.Length)
        {
            pickupArr = new PickupSpawn?[position.Length];
            Owner.ExpectChildren(position.Length);
        }
        isSpawned = true;
        if (position.Length == 0 || (position.Length == 1 && (PickupId)spawnID is >= PickupId.IceCream and <= PickupId.Diamond))
        {
            return;
        }
        var isFixed = onlyCoinsShow || LevelTarget.Counts((PickupId)spawnID);
        boxPosId = isFixed ? -1 : Chance.Range(0, position.Length);
        var board = PlayerControl.Instance?.shipsContrl.PlayerSliderCtrl;
        isEnergy = !isFixed && (PickupId)spawnID == PickupId.Coin && IsLevel && board?.CanChangCoinToSliderEnergy(position.Length) == true;
        (nextSlot, spinPhase) = (0, startTime);
        PlaceNext();
    }

    /// <summary>Gives a slot's pickup back, unless it was collected, and places no more.</summary>
    public void HidePickup(int slot)
    {
        if (pickupArr[slot] is { } pickup && pickup.Owner.Parent == Owner)
        {
            SpawnManager.Instance?.PutbackSpawnObject(pickup.Owner);
        }
        (pickupArr[slot], nextSlot) = (null, int.MaxValue);
    }

    public void HideAll()
    {
        for (var slot = 0; slot < pickupArr.Length; slot++)
        {
            HidePickup(slot);
        }
        isSpawned = false;
    }

    public void Deserialize(PickupSpawnGroupData data)
    {
        Owner.SetLocalPose(data.localPosition, data.localRotation, data.localScale);
        (position, splinePointsPos, containerId) = (data.position ?? [], data.splinePointsPos, data.containerId);
        (spawnType, spawnID, isAutoAbsorb) = ((SpawnType)data.spawnType, data.spawnID, data.isAutoAbsorb);
        (spawnGroupType, spawnGroupShowType) = ((SpawnGroupType)data.spawnGroupType, (SpawnGroupShowType)data.spawnGroupShowType);
        (spawnGroupTriggerType, isTriggerCreate) = ((SpawnGroupTriggerType)data.spawnGroupTriggerType, data.isTriggerCreate);
        spawnGroupEffectType = (SpawnGroupEffectType)data.spawnGroupEffectType;
        (distance, interval) = (data.distance, data.interval);
        (startSpeed, height, time, shift, forward) = (data.startSpeed, data.height, data.time, data.shift, data.forward);
        if (spawnGroupTriggerType == SpawnGroupTriggerType.触发器激活)
        {
            Owner.Add<BoxShape>(box => (box.IsTrigger, box.Centre, box.Size) = (true, data.colliderCenter, data.colliderSize));
        }
    }

    /// <summary>For the authoring tools: the children's places become the group's.</summary>
    public void Serialize() => position = RowSketch.Read(Owner, spawnGroupType == SpawnGroupType.曲线);

    /// <summary>For the authoring tools: shows a pickup at each place.</summary>
    public void Deserialize() => RowSketch.Show(Owner, position, spawnID);

    protected override void Step()
    {
        if (!IsPlacing)
        {
            return;
        }
        spinPhase -= Master.IsGameRun ? Clock.Delta : 0;
        if ((untilNext -= Clock.Delta) <= 0)
        {
            PlaceNext();
        }
    }

    protected override void ContactBegan(Shape other)
    {
        if (!isSpawned && other.IsHeroBody())
        {
            ShowPickup(0);
        }
    }

    private void PlaceNext()
    {
        var slot = nextSlot++;
        untilNext = spawnGroupShowType == SpawnGroupShowType.顺序出现 ? interval : 0;
        var special = isEnergy ? PickupSpawn.Take(PickupId.BoardEnergy) : slot == boxPosId ? SpecialPickups.TakeFor(this) : null;
        if ((pickupArr[slot] = special ?? PickupSpawn.Take((PickupId)spawnID)) is not { } pickup)
        {
            return;
        }

        var spin = pickup.rotateSpeed * (spinPhase + slot * (GroundManager.instance?.coinRotInterval ?? 0));
        pickup.Owner.SetParent(Owner, keepWorldPose: false);
        pickup.Owner.SetLocalPose(position[slot], Quaternion.Identity, Vector3.One);
        pickup.Owner.Active = true;
        pickup.Init(true);
        pickup.SetParabolaAttribute(spawnGroupEffectType, startSpeed, height, time, shift, forward);
        pickup.Owner.LocalRotation = Rotations.AroundAxis(Vector3.UnitY, spin);
        pickup.isSkill = isAutoAbsorb;
    }
}
