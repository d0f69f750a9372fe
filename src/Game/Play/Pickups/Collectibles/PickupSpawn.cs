namespace Tumbleway.Game;

/// <summary>A coin or another collectible: it spins in its place until the hero touches it or draws it in.</summary>
public sealed class PickupSpawn : SpawnBase
{
    private const float FlightReach = 30;
    private const float AbsorbReach = 25;
    private const float SkillReach = 15;
    private const float AutoCollectSpeed = 30;

    // How fast the pull grows, for each unit of speed.
    private const float QuickPull = 0.5f;
    private const float GentlePull = 1f / 20;

    /// <summary>A companion that bears the hero's tag, but collects nothing.</summary>
    private const string CompanionName = "Cat";

    public PickupData[] pickupDatas = [];
    public CoinFlyEffect coinFlyEffect = new();
    public float activeDis;

    /// <summary>Degrees a second.</summary>
    public float rotateSpeed = 200;

    [Names<Item>] public int fragmentItemId;
    [Names<Item>] public int SlideFragmentId;

    /// <summary>Shown on the hero in place of the coin's sparkle.</summary>
    public Template? TakenEffect;

    /// <summary>The key of a sound to play in place of the coin's.</summary>
    [Names<SoundTable>] public string? TakenSound;

    /// <summary>It lies about in rows, so its sound never comes twice at the same pitch.</summary>
    public bool IsCommon;

    /// <summary>Shown while the pickup is drawn to the hero.</summary>
    public SceneObject? PullTrail;

    public bool isAbsorb;

    /// <summary>Laid by a skill: it comes to a hero who is near.</summary>
    public bool isSkill;

    public bool startMagnet;

    /// <summary>Dropped by a rival, who doesn't take it back.</summary>
    public bool isNpcDrop;

    /// <summary>The scrambled amount of a prize.</summary>
    public string? money;

    private readonly PickupEntrance entrance = new();
    private Shape trigger = null!;
    private SceneObject? normalLook;
    private SceneObject? doubleLook;
    private SceneObject? playerTransform;
    private Action<PickupSpawn>? clearCallback;
    private bool isFly;
    private bool isMagnet;
    private bool isAutoToPlayer;
    private float absorbDis;
    private float delayTimer;
    private float lifeLeft;
    private float pull;

    public CoinShapeEffect coinShapeEffect { get; } = new();
    public bool HasHit { get; private set; }
    public bool isDoubleCoin { get; private set; }

    /// <summary>The letter that a letter pickup carries.</summary>
    public string wordStr { get; private set; } = "";

    public PickupId Id => (PickupId)spawnID;

    /// <summary>For a show on the road: what still lies there would hang in the air before every face.</summary>
    public static void HideAll() => World.All<PickupSpawn>().ForEach(static pickup => pickup.Owner.Active = false);

    /// <summary>
    /// An inactive pickup from the pool; null if the table has no such id. Where a letter would lie lies a coin once the word is full.
    /// </summary>
    public static PickupSpawn? Take(PickupId id)
    {
        var found = id == PickupId.Letter && WordTaskManger.instance.IsComplete() ? PickupId.Coin : id;
        return SpawnManager.Instance?.GetSpawnObject(SpawnType.收集物, (int)found)?.Get<PickupSpawn>();
    }

    /// <summary>A letter was found: those on the road that the word doesn't need any more become others, or leave.</summary>
    public static void RenewLetters()
    {
        var missing = WordTaskManger.instance.MissingLetters();
        foreach (var letter in World.All<PickupSpawn>().FindAll(pickup =>
            pickup is { Id: PickupId.Letter, HasHit: false } && !missing.Contains(pickup.wordStr)))
        {
            if (missing is [])
            {
                letter.OnContackPleb();
            }
            else
            {
                letter.DrawLetter();
            }
        }
    }

    /// <summary>A coin from the pool, ready to be collected at that place.</summary>
    public static PickupSpawn? LayCoin(Vector3 position, Quaternion rotation)
    {
        var coin = Take(PickupId.Coin);
        coin?.Owner.SetPose(position, rotation);
        coin?.Owner.Active = true;
        coin?.Init(true, null);
        return coin;
    }

    /// <summary>Starts a new use, and forgets whatever an earlier one was told.</summary>
    /// <param name="clearFare">Hears when the pickup leaves the road.</param>
    public void Init(bool enabled, Action<PickupSpawn>? clearFare = null)
    {
        IsOn = trigger.IsOn = enabled;
        clearCallback = clearFare;
        isAutoToPlayer = isAbsorb = isSkill = false;
        lifeLeft = float.PositiveInfinity;
        coinFlyEffect.Reset();
        coinShapeEffect.Reset();
        Rearm();
    }

    public void SetParabolaAttribute(
        SpawnGroupEffectType effectType, float startSpeed, float height, float time, float shift, float forward) =>
        entrance.Begin(Owner, effectType, startSpeed, new Vector3(shift, height, forward), time);

    public void SetFallAttribute(float startSpeed, float gravity, float height) => entrance.BeginFall(startSpeed, gravity, height);

    public void SetNeedAutoToPlayer(float time) => (isAutoToPlayer, delayTimer) = (true, time);

    public void SetAbsorbDis(float distance) => (isAbsorb, absorbDis) = (true, distance);

    public void SetClearFare(Action<PickupSpawn>? callback) => clearCallback = callback;

    /// <summary>For pickups that no plan will put away.</summary>
    public void RemoveAfter(float seconds) => lifeLeft = seconds;

    public bool CheckFruit() => Id is PickupId.Apple or PickupId.IceCream or PickupId.Shield;

    public bool IsChangeMusic() =>
        PlayerControl.Instance is { character.isMusic: true } hero && hero.Owner.IsNear(Owner.Position, activeDis);

    /// <summary>Whether the hero draws the pickup in. What a magnet or a flight has caught stays caught.</summary>
    public bool canMagnet()
    {
        if (isMagnet || isFly)
        {
            return true;
        }
        if (PlayerControl.Instance is not { character: var character } hero)
        {
            return false;
        }
        var lead = hero.Owner.LeadOf(Owner.Position);
        if (character.isFly && lead < FlightReach)
        {
            return isFly = true;
        }
        if (!character.isFly && (isAbsorb || isSkill))
        {
            return isAbsorb ? lead < absorbDis && hero.Owner.IsNear(Owner.Position, AbsorbReach) : lead < SkillReach;
        }
        return isMagnet = startMagnet || (character.isMagnet && hero.Owner.IsNear(Owner.Position, character.magnetDis));
    }

    public void OnContackPlayer()
    {
        Disarm();
        if (PlayerControl.Instance is { } hero)
        {
            hero.characterData.debuffInfo?.HitProp(spawnID);
            PickupRewards.AddPickupData(this, hero);
        }
        DestroySelf();
    }

    /// <summary>Takes the pickup away without a reward, unless it is on its way to the hero.</summary>
    public bool OnContackTroublemaker()
    {
        if (HasHit || canMagnet())
        {
            return false;
        }
        OnContackPleb();
        return true;
    }

    public void OnContackPleb()
    {
        Disarm();
        DestroySelf();
    }

    public void DestroySelf()
    {
        IsOn = false;
        SpawnManager.Instance?.PutbackSpawnObject(Owner);
        clearCallback?.Invoke(this);
    }

    protected override void Created()
    {
        trigger = Owner.Require<Shape>();
        (normalLook, doubleLook) = (Owner.Child("Normal"), Owner.Child("Double"));
        coinFlyEffect.SetCoinFlyEffect(this);
        coinShapeEffect.Bind(this);
        lifeLeft = float.PositiveInfinity;
    }

    protected override void Activated()
    {
        Rearm();
        if (Id == PickupId.Letter)
        {
            DrawLetter();
        }
    }

    protected override void Deactivated() => isNpcDrop = false;

    protected override void Step()
    {
        if (PlayerControl.Instance is not { } hero || !hero.IsTransformInEffectiveRange(Owner)
            || entrance.Step(Owner) || coinFlyEffect.Logic() || coinShapeEffect.Logic())
        {
            return;
        }
        if (IsTakenByRival() || (Master.IsGameRun && (lifeLeft -= Clock.Delta) <= 0))
        {
            OnContackPleb();
            return;
        }
        if (hero.flags.isDoubleCoin != isDoubleCoin)
        {
            ShowWorth(!isDoubleCoin);
        }
        if (!entrance.StepFall(Owner))
        {
            FollowAttraction(hero);
        }
    }

    protected override void LateStep()
    {
        if (Master.IsGameRun && rotateSpeed != 0)
        {
            Owner.LocalRotation *= Rotations.AroundAxis(Vector3.UnitY, -rotateSpeed * Clock.Delta);
        }
    }

    protected override void ContactBegan(Shape other)
    {
        if (HasHit || canMagnet() || coinFlyEffect.ShowEffect || coinShapeEffect.ShowEffect)
        {
            return;
        }
        var tag = other.Owner.Tag;
        if (tag == Tags.Player && other.Owner.Name != CompanionName)
        {
            OnContackPlayer();
        }
        else if (tag == Tags.Troublemaker || (tag == Tags.SkillCoin && Id == PickupId.Coin && !isSkill))
        {
            OnContackTroublemaker();
        }
    }

    private static SceneObject CollectorFor(PlayerControl hero) =>
        hero is { shipsContrl: { isHavePet: true, Pet: { } pet }, skillControl.skillLauncher: SkillLauncher.PET }
            ? pet
            : hero.SeenAt;

    private void Rearm()
    {
        HasHit = isFly = isMagnet = startMagnet = false;
        (playerTransform, pull) = (null, 0);
        entrance.Reset();
        PullTrail?.Active = false;
        ShowWorth(PlayerControl.Instance?.flags is { isDoubleCoin: true });
    }

    private void DrawLetter()
    {
        if (WordTaskManger.instance.MissingLetters() is [_, ..] missing)
        {
            wordStr = Chance.Pick(missing);
            Owner.GetInChildren<WorldText>()?.Text = wordStr;
        }
    }

    private void Disarm() => (trigger.IsOn, startMagnet, HasHit) = (false, false, true);

    private void ShowWorth(bool isDouble)
    {
        isDoubleCoin = isDouble;
        normalLook?.Active = !isDouble;
        doubleLook?.Active = isDouble;
    }

    private bool IsTakenByRival() => !isNpcDrop && PlebManager.Instance?.HitItem(Owner.Position, spawnID, pickupDatas) == true;

    private void FollowAttraction(PlayerControl hero)
    {
        if (isAutoToPlayer && delayTimer > 0)
        {
            delayTimer -= Clock.Delta;
            return;
        }
        var isDrawn = !hero.IfDie && (isAutoToPlayer || canMagnet());
        if (trigger.IsOn == isDrawn)
        {
            trigger.IsOn = !isDrawn;
            PullTrail?.Active = isDrawn;
        }
        if (isDrawn)
        {
            playerTransform = playerTransform.OrNull() ?? CollectorFor(hero);
            pull += Clock.Delta * (isFly || isAbsorb ? QuickPull : GentlePull);
            HomeOn(playerTransform.Position + Vector3.UnitY, pull * (isAutoToPlayer ? AutoCollectSpeed : hero.speed));
        }
    }

    /// <summary>Goes a share of the way to the goal, and is collected within a metre of it.</summary>
    internal void HomeOn(Vector3 goal, float share)
    {
        Owner.Position = Vector3.Lerp(Owner.Position, goal, Maths.Clamp01(share));
        if (Vector3.DistanceSquared(Owner.Position, goal) < 1)
        {
            OnContackPlayer();
        }
    }
}
