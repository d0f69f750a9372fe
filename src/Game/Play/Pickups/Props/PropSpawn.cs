namespace Tumbleway.Game;

/// <summary>A power-up that lies on the road until a runner touches it.</summary>
public sealed class PropSpawn : SpawnBase
{
    private const int FirstRainbowRoad = 1;

    // What wings are worth where no rainbow road can begin.
    private const int CoinFigure = 1;
    private static readonly Vector3 CoinsAhead = new(0, 2, 14);

    // The helpers that the assist prop can show.
    private const int HarbourHelper = 2;
    private const int CloudHelper = 4;

    public PropSpawnType propType;
    public int turnBasedEnergy = 1;
    [Names<Item>] public int itemID;
    public bool isTriggered;

    /// <summary>A prop that isn't shown can still be taken.</summary>
    public bool isShow = true;

    /// <summary>Bursts on the runner who takes the prop.</summary>
    public Template? TakenEffect;

    private List<Renderer> Renderers => field ??= Owner.GetAllInChildren<Renderer>(includeInactive: true);

    public static void StartShield() => StartPower(TypeProp.Shield);

    public static void StartDoubleCoin() => StartPower(TypeProp.DoubleCoin);

    public static void StartMagnet() => StartPower(TypeProp.Magnet);

    public static void StartFly() => FlyRewardRoad.Lift(PlayerControl.Instance);

    public void Init()
    {
        if (propType == PropSpawnType.AssistProp && GameRunUI.instance?.GetHelpRoleIndex() is { } helper)
        {
            Owner.Descendant("Tobold")?.Active = helper == HarbourHelper;
            Owner.Descendant("Varnel")?.Active = helper == CloudHelper;
            AssistantPlayer.Expect(helper);
        }
    }

    public void DeInit() => isTriggered = false;

    public void DeSerialize(PropSpawnInfo info)
    {
        Owner.SetLocalPose(info.localPosition, info.localRotation, info.localScale);
        Owner.Require<SphereShape>().Radius = info.colliderRadius;
        (spawnID, isTriggered) = (info.spawnID, false);
        (duration, showRate, turnBasedEnergy) = (info.duration, info.showRate, info.turnBasedEnergy);
        Show(info.isShow);
    }

    public PropSpawnInfo Serialize() => new()
    {
        localPosition = Owner.LocalPosition,
        localRotation = Owner.LocalRotation,
        localScale = Owner.LocalScale,
        spawnID = spawnID,
        colliderRadius = Owner.Require<SphereShape>().Radius,
        duration = duration,
        showRate = showRate,
        isShow = isShow,
        turnBasedEnergy = turnBasedEnergy,
    };

    public void Show(bool isShown)
    {
        isShow = isShown;
        foreach (var renderer in Renderers)
        {
            renderer.IsOn = isShown;
        }
    }

    public void GetProp(CharacterControl character)
    {
        if (isTriggered || (propType is PropSpawnType.Pistol or PropSpawnType.TrialPistol && character != PlayerControl.Instance))
        {
            return;
        }
        isTriggered = true;
        PassingEffect.Show(TakenEffect, character.Owner, SkillControl.Chest);
        GameEventDispatcher.dispatcherEvent(this, CharacterGetPropEvent.Reused(character, propType, duration, itemID));
        if (character is PlayerControl hero)
        {
            StartOwnEffect(hero);
        }
        Owner.Active = false;
    }

    public void AskAerolinsHelp(int roleId) =>
        AssistantPlayer.Call(roleId, GetNearstBoxGroup());

    /// <summary>The plan's nearest group of boxes ahead of the hero; its first when none is ahead.</summary>
    public BoxGroupHitFly? GetNearstBoxGroup()
    {
        var groups = Owner.GetInParents<ObstacleGroup>()?.Owner.GetAllInChildren<BoxGroupHitFly>() ?? [];
        var hero = PlayerControl.Instance?.Owner ?? Owner;
        return groups.Where(group => Ahead(group) > 0).MinBy(Ahead) ?? groups.FirstOrDefault();

        float Ahead(BoxGroupHitFly group) => hero.LeadOf(group.Owner.Position);
    }

    protected override void Activated()
    {
        Show(isShow);
        if (propType == PropSpawnType.PetItem && GameDataManager.getVali(G_DataType.Pet_ID) >= 0)
        {
            Owner.Active = false;
        }
    }

    private static void StartPower(TypeProp type) => SkillManager.Instance?.UseProp(type, VessaUIGameInterface.DurationOf(type));

    /// <summary>Powers are started by the runner's <see cref="SkillControl"/>, which hears the event.</summary>
    private void StartOwnEffect(PlayerControl hero)
    {
        switch (propType)
        {
            case PropSpawnType.Pistol:
                PistolProp.SwitchEnemyMode(hero);
                break;
            case PropSpawnType.FlyMachine:
                StartFly();
                break;
            case PropSpawnType.Flyer when !RainbowManger.MayBegin:
                // On a boss's road it is worth coins.
                EnemyLostItemManager.instance?.CreateCoin(CoinFigure, hero.Owner.PointToWorld(CoinsAhead), hero.Owner.Rotation);
                break;
            case PropSpawnType.Flyer:
                RainbowManger.instance?.EnterRainbowRoad(FirstRainbowRoad);
                break;
            case PropSpawnType.AssistProp:
                CallHelper();
                break;
            case PropSpawnType.TurnBasedRage:
                GameRunTurnBased.instance.OrNull()?.TakeEnergy(turnBasedEnergy);
                break;
        }
    }

    private void CallHelper()
    {
        GroundManager.instance?.IsAssistShowed = true;
        if (GameRunUI.instance is { } overlay)
        {
            overlay.RandomHelpRole(AskAerolinsHelp);
        }
        else
        {
            AskAerolinsHelp(CloudHelper);
        }
    }
}
