namespace Tumbleway.Game;

/// <summary>
/// Leads a race with props: makes the racers, tells their places, draws what is in the boxes, and carries out what the props do.
/// </summary>
public sealed class CharacterManager : Component
{
    private const int Rivals = 3;
    private const float RankInterval = 0.1f;
    private const float StartLead = 5;

    /// <summary>Metres by which one must be ahead to take another's place, or two who run side by side would swap theirs all the time.</summary>
    private const float Margin = 0.3f;

    /// <summary>The share of its time after which one no longer sees the bubble that holds somebody.</summary>
    private const float BubbleShare = 0.7f;

    public static CharacterManager? Instance;

    public Template? buffPropBombPrefab;
    public Template? buffPropBananaPrefab;
    public Template? buffPropBigPopPrefab;

    /// <summary>Held over who has one, or was caught by one.</summary>
    public Template? buffPropShildPrefab;
    public Template? buffPropUFOPrefab;
    public Template? buffPropPophhitedPrefab;
    public Template? buffPropHitMarkPrefab;
    public Template? buffPropSeekHitedBombPrefab;

    /// <summary>The looks of the mystery boxes, which all have the same one.</summary>
    public Colour[] propTextures = [];

    private readonly List<BuffPropConfig> buffPropConfigs = FileUtil.LoadRows<BuffPropConfig>("BuffPropConfig");
    private readonly RacePropEffects effects = new();
    private readonly Dictionary<CharacterControl, RankLabel> labels = [];
    private readonly RedEnvelopeRace envelopes;
    private RacersComeHome? comingHome;
    private float updateRankStep;
    private float lastChangeTime = float.MinValue;

    public CharacterManager() => envelopes = new RedEnvelopeRace(this);

    /// <summary>All runners, from the first to the last.</summary>
    public CharacterControl[] characters { get; private set; } = [];

    /// <summary>The indexes of their heroes.</summary>
    public IReadOnlyList<int> HeroesInOrder =>
        [.. characters.Select(static runner => runner is NPCControl racer ? racer.npcModelId : GameDataManager.getCurrentRoleIndex())];

    private static PlayerControl? Hero => PlayerControl.Instance;

    /// <summary>Sets a race up. With too few racers it is run by those there are.</summary>
    public void Init(IEnumerable<NpcLevelInfo> infos)
    {
        clearAllNpc();
        if (Hero is not { } hero || NPCManager.instance is not { } maker)
        {
            return;
        }
        var own = GameDataManager.getCurrentRoleIndex() + 1;
        var chosen = infos.Where(info => info.hero != own).OrderBy(_ => Chance.Value).Take(Rivals).ToList();
        if (chosen.Count < Rivals)
        {
            Log.ErrorOnce($"A race lacks {Rivals - chosen.Count} racers.");
        }
        hero.rewardId = PrizePlan.Collected;
        characters = [.. chosen.Select((info, index) => LineUp(maker.CreateNPC(info.hero), hero, index)), hero];
        Rank();
    }

    /// <summary>Sets up a level in which one runs away from the hero.</summary>
    public void Init(NpcLevelInfo info)
    {
        clearAllNpc();
        if (Hero is not { } hero || NPCManager.instance is not { } maker || LevelModelManager.Instance is not { } level)
        {
            return;
        }
        var racer = maker.CreateNPC(info.hero);
        var lead = info.openType == NpcOpenType.从后方跑出 ? -StartLead : info.npcActiveDistance;
        racer.Owner.SetPose(hero.Owner.Position + hero.Owner.Forward * lead, hero.Owner.Rotation);
        racer.Owner.Add<NPCRoadChecker>();
        racer.roadWidth = hero.roadWidth;
        racer.Owner.Active = true;
        characters = [racer, hero];
        level.isLevelStart = info.npcScoffDistance <= 0;
        racer.Runaway = new Runaway(racer, info);
        racer.Runaway.scoffPlayer();
    }

    /// <summary>The teasing is over, and the chase begins.</summary>
    public static void endNpcScoff(bool isResetRundis)
    {
        if (isResetRundis)
        {
            DynamicData.RunDistance = 0;
        }
        LevelModelManager.Instance?.isLevelStart = true;
    }

    public int[][] getUIRankInfo() => RedEnvelopeRace.IsOn ? envelopes.getUIRankInfo() : [];

    /// <summary>
    /// The race begins: everybody hops, and the rivals have their place over the head. The hero's would cover what lies ahead.
    /// </summary>
    public void characterStartRun()
    {
        foreach (var runner in characters)
        {
            runner.HeroAnimation?.playJumpWithRoleId(GameDataManager.getCurrentRoleIndex());
            if (runner is PlayerControl)
            {
                continue;
            }
            var template = RedEnvelopeRace.IsOn ? AssetManager.instance?.getRewardItem() : AssetManager.instance?.getRankLabel();
            if (template?.Get<RankLabel>() is { } label)
            {
                label.HangOver(runner, runner.curRank);
                labels[runner] = label;
            }
        }
    }

    public void clearNpc()
    {
        clearAllNpc();
        Hero?.characterData.buffInfo = null;
    }

    /// <summary>
    /// The hero is among the winners: the rivals come to the show, each still with their place over the head, but for those who are caught in
    /// something.
    /// </summary>
    public void BringRivalsHome()
    {
        var caught = characters.OfType<NPCControl>().ToLookup(racer => racer.BuffProps.IsHeldUp);
        effects.EndAll();
        foreach (var racer in caught[true])
        {
            racer.Owner.Active = false;
        }
        comingHome = Hero is { } hero ? new RacersComeHome(hero, caught[false]) : null;
        Hero?.characterData.buffInfo = null;
    }

    public void clearAllNpc()
    {
        EndProps();
        comingHome = null;
        foreach (var racer in characters.OfType<NPCControl>().Where(racer => racer.Exists))
        {
            racer.Owner.Destroy();
        }
        characters = [];
    }

    public BuffPropConfig? getConfigById(int id) => buffPropConfigs.Find(row => row.type == id);

    public string getPropSpriteName(BuffPropType type) => getConfigById((int)type)?.UI_Sprite_Name ?? "";

    /// <summary>Seconds. A missing row is reported, and the prop works for a second.</summary>
    public float DurationOf(BuffPropType type)
    {
        if (getConfigById((int)type) is { } row)
        {
            return row.buffKeepDuration;
        }
        Log.ErrorOnce($"The race prop {type} has no row in BuffPropConfig.");
        return new BuffPropConfig().buffKeepDuration;
    }

    /// <summary>Gives a runner who has opened a box a prop that suits their place, or the money that was in it.</summary>
    public void characterGotBuffProp(CharacterControl runner, string? money = null)
    {
        if (money is not null)
        {
            GroundManager.instance?.rewardItem?.AddRewardItem(runner.rewardId, MD5Code.DecodeNumber<int>(money), isKnock: false);
            return;
        }
        var type = Draw(runner.curRank);
        var duration = DurationOf(type);
        if (RedEnvelopeRace.IsOn && type == BuffPropType.跟踪导弹)
        {
            type = Chance.Pick([BuffPropType.大水泡, BuffPropType.飞碟]);
        }
        runner.onGotBuffProp(new BuffPropInfo { type = type, buffKeepDuration = duration });
    }

    /// <summary>All mystery boxes change their look together, when one appears, and at most once a second.</summary>
    public void changePropTexture(Material? shared)
    {
        if (shared is not null && propTextures is not [] && Clock.Time - lastChangeTime >= 1)
        {
            lastChangeTime = Clock.Time;
            shared.Colour = Chance.Pick(propTextures);
        }
    }

    public void Fire(BuffPropInfo prop)
    {
        if (prop.buffCatser.OrNull() is not { } caster)
        {
            return;
        }
        prop.buffReciever = prop.type == BuffPropType.跟踪导弹 && RedEnvelopeRace.IsOn
            && envelopes.GetCharacterReward(caster.curRank) is { } rich
            ? rich : RunnerAhead(caster);
        if (caster == Hero || prop.buffReciever == Hero)
        {
            MusicManager.PlayOneShotUI("racePropUsed", index: (int)prop.type - 1);
        }
        switch (prop.type)
        {
            case BuffPropType.跟踪导弹:
                prop.buffReciever?.BuffProps.onMarkedBySeekerBomb();
                envelopes.isNpcSeekerBomb |= caster != Hero && prop.buffReciever is not null;
                Throw<SeekerBombObj>(buffPropBombPrefab, prop);
                break;
            case BuffPropType.护盾:
                effects.Begin(caster, buffPropShildPrefab, prop.buffKeepDuration,
                    begin: () => caster.characterData.isBuffProtect = true,
                    end: () => caster.characterData.isBuffProtect = effects.Has(caster, buffPropShildPrefab));
                break;
            case BuffPropType.香蕉皮:
                Throw<BananaObj>(buffPropBananaPrefab, prop);
                break;
            case BuffPropType.加速器:
                Boost(caster, prop.buffKeepDuration);
                break;
            case BuffPropType.大水泡:
                Throw<BigPopObj>(buffPropBigPopPrefab, prop);
                break;
            case BuffPropType.飞碟 when prop.buffReciever is { } receiver:
                Slow(receiver, prop.buffKeepDuration);
                break;
        }
    }

    /// <summary>Someone was caught. Only what concerns the player is heard.</summary>
    private static void SoundHit(BuffPropInfo prop)
    {
        if (prop.buffReciever == Hero || prop.buffCatser == Hero)
        {
            MusicManager.PlayOneShotUI("racePropHit");
        }
    }

    public void seekerBombHitCharacter(BuffPropInfo prop)
    {
        if (prop.buffReciever.OrNull() is { } receiver)
        {
            SoundHit(prop);
            PassingEffect.Show(buffPropSeekHitedBombPrefab, receiver.Owner, SkillControl.Chest);
            receiver.BuffProps.onHitedBySeekerBomb(prop);
            if (RedEnvelopeRace.IsOn && prop.buffCatser.OrNull() is { } thrower)
            {
                envelopes.KnockOff(receiver, thrower);
            }
        }
    }

    /// <summary>Whoever it was meant for has left: it takes the next one ahead.</summary>
    public void resetSeekerTarget(BuffPropInfo prop) =>
        prop.buffReciever = prop.buffCatser.OrNull() is { } caster ? RunnerAhead(caster) : null;

    /// <summary>A paper plane is gone, whether it has hit or not.</summary>
    public void SeekerBombEnded(BuffPropInfo prop) => envelopes.isNpcSeekerBomb &= prop.buffCatser == Hero;

    public void bigPopHitCharacter(BuffPropInfo prop)
    {
        SoundHit(prop);
        if (prop.buffReciever is { BuffProps.CanBeHit: true } receiver)
        {
            effects.Begin(receiver, buffPropPophhitedPrefab, BubbleShare * prop.buffKeepDuration);
        }
        prop.buffReciever?.BuffProps.onTriggeredByBigPop(prop);
    }

    public void bananaTriggerCharacter(BuffPropInfo prop)
    {
        SoundHit(prop);
        prop.buffReciever?.BuffProps.onTriggeredByBanana(prop);
    }

    protected override void Created() => Instance = this;

    protected override void Destroyed() => Instance = Instance == this ? null : Instance;

    protected override void Step()
    {
        effects.Step(SkillManager.PlayedSeconds);
        comingHome?.Step();
        if (Master.IsGameRun && RedEnvelopeRace.IsOn)
        {
            envelopes.NpcShotLogic();
        }
        if (Master.IsGameRun && characters.Length > 0 && (updateRankStep += Clock.Delta) >= RankInterval)
        {
            updateRankStep = 0;
            Rank();
        }
    }

    /// <summary>Who leads gets something for those behind, who is last a boost, and the others something for those ahead.</summary>
    private BuffPropType Draw(int rank) => rank switch
    {
        1 => Chance.Pick([BuffPropType.护盾, BuffPropType.香蕉皮]),
        _ when rank == characters.Length => BuffPropType.加速器,
        _ => OneForThoseAhead(),
    };

    /// <summary>The richer the hero, the more often it is a paper plane. Without money in the race, nobody is rich.</summary>
    private static BuffPropType OneForThoseAhead()
    {
        var (planes, bubbles) = RedEnvelopeRace.HeroMoney switch
        {
            >= 85 => (7, 1),
            >= 50 => (5, 2),
            _ => (3, 2),
        };
        var drawn = Chance.Range(0, 10);
        return drawn < planes ? BuffPropType.跟踪导弹
            : drawn < planes + bubbles ? BuffPropType.大水泡
            : Chance.Pick([BuffPropType.大水泡, BuffPropType.飞碟]);
    }

    private void EndProps()
    {
        effects.EndAll();
        foreach (var label in labels.Values.Where(label => label.Exists))
        {
            label.Owner.Destroy();
        }
        labels.Clear();
    }

    private CharacterControl? RunnerAhead(CharacterControl runner) => characters.ElementAtOrDefault(runner.curRank - 2).OrNull();

    private static CharacterControl LineUp(NPCControl racer, PlayerControl hero, int index)
    {
        var lane = index % Rivals - 1;
        racer.Owner.SetPose(
            hero.Owner.Position + hero.Owner.Forward * StartLead + hero.Owner.Right * hero.roadWidth * lane, hero.Owner.Rotation);
        racer.Owner.Add<NPCRoadChecker>();
        (racer.canChangeSpeed, racer.roadWidth, racer.character.trackId, racer.rewardId) = (true, hero.roadWidth, lane, index + 2);
        racer.SetMoveSpeed(hero.currentSpeed);
        racer.Owner.Active = true;
        return racer;
    }

    private void Throw<T>(Template? template, BuffPropInfo prop) where T : ThrownProp
    {
        if (SpawnManager.instance?.GetSpawnObjectByPrefab(template) is { } thing)
        {
            thing.SetPose(prop.buffCatser!.Owner.Position, prop.buffCatser.Owner.Rotation);
            thing.Active = true;
            thing.Require<T>().setBuffInfo(prop);
        }
    }

    private static void Boost(CharacterControl caster, float seconds)
    {
        const float RivalShare = 0.7f;
        var isHero = caster is PlayerControl;
        caster.characterState.StartAcc(isHero ? seconds : RivalShare * seconds, null, speedUp: true, isenergySpeed: false);
        if (isHero)
        {
            caster.character.healthy.SetInvincible(seconds + 1, isFlash: true);
        }
    }

    private void Slow(CharacterControl receiver, float seconds)
    {
        var isSlowed = receiver.characterData.canHitBuyOtherCharacter();
        effects.Begin(receiver, buffPropUFOPrefab, seconds,
            begin: receiver.BuffProps.onHitedByUFO,
            end: () =>
            {
                if (isSlowed)
                {
                    receiver.BuffProps.onUFOBuffOver();
                }
            });
    }

    private void Rank()
    {
        Array.Sort(characters, static (one, other) => PlaceOf(other).CompareTo(PlaceOf(one)));
        for (var i = 0; i < characters.Length; i++)
        {
            // Money comes and goes while the places stay.
            if (characters[i].curRank != i + 1 || RedEnvelopeRace.IsOn)
            {
                characters[i].curRank = i + 1;
                labels.GetValueOrDefault(characters[i])?.Show(i + 1);
            }
        }

        static float PlaceOf(CharacterControl runner) => runner.Owner.Position.Z - Margin * runner.curRank;
    }
}
