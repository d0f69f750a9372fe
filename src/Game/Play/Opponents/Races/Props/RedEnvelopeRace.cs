namespace Tumbleway.Game;

/// <summary>
/// What differs in a race for red envelopes: some boxes hold money, whoever is hit by a paper plane loses some of it to the thrower, and the
/// racers aim at the richest. No level has one.
/// </summary>
public sealed class RedEnvelopeRace(CharacterManager race)
{
    private const int FlyingCoin = 8;
    private const int WealthyHero = 79;
    private const float RichestShoots = 0.1f;

    private readonly List<CharacterControl> shooters = [];
    private RewardShotItemInfo? shotInfo;
    private float curShotTime;
    private float maxShotTime;

    /// <summary>A computer racer's plane is on its way to somebody.</summary>
    public bool isNpcSeekerBomb { get; set; }

    private static RewardItem? Purse => GroundManager.instance?.rewardItem.OrNull();

    public static bool IsOn => Purse is not null;

    public static int HeroMoney => GameDataManager.getVali(G_DataType.RedEnvelope, PrizePlan.Collected);

    /// <summary>For each racer, the hero last: the place by money, from 0, the money, and the hero whom it looks like.</summary>
    public int[][] getUIRankInfo()
    {
        var byMoney = race.characters.OrderByDescending(RewardItem.MoneyOf).ToList();
        return [.. race.characters.OrderBy(racer => racer is PlayerControl ? int.MaxValue : racer.rewardId).Select(racer =>
            new[] { byMoney.IndexOf(racer), RewardItem.MoneyOf(racer), (racer as NPCControl)?.npcModelId ?? 0 })];
    }

    /// <summary>The one with the most money ahead of that place; null if nobody there has any.</summary>
    public CharacterControl? GetCharacterReward(int rank) =>
        race.characters.Take(rank - 1).Reverse().Where(racer => RewardItem.MoneyOf(racer) > 0).MaxBy(RewardItem.MoneyOf);

    /// <summary>Some of the victim's money flies to whoever has thrown.</summary>
    public void KnockOff(CharacterControl victim, CharacterControl thrower)
    {
        var amount = Math.Min(RewardItem.MoneyOf(victim), thrower is PlayerControl ? RoleManager.instance.getRedPaperAbility() : HeroMoney switch
        {
            > 84 => 20,
            > 49 => 10,
            _ => 5,
        });
        if (amount < 1)
        {
            return;
        }
        Purse?.AddRewardItem(victim.rewardId, -amount, isKnock: true);
        if (SpawnManager.Instance?.GetSpawnObject(SpawnType.道具赛道具, FlyingCoin)?.Get<KnockItem>() is { } coin)
        {
            coin.Owner.SetPose(victim.Owner.Position, victim.Owner.Rotation);
            coin.Owner.Active = true;
            coin.Init(thrower, amount);
        }
        else
        {
            Purse?.AddRewardItem(thrower.rewardId, amount, isKnock: true);
        }
    }

    /// <summary>Some racer behind the first who has money throws a plane.</summary>
    public void OtherShotBombItem()
    {
        if (Array.Find(race.characters, static racer => RewardItem.MoneyOf(racer) > 0) is { } first
            && race.characters.Where(racer => racer is NPCControl && racer.curRank > first.curRank).ToArray() is [_, ..] behind)
        {
            Chance.Pick(behind).BuffProps.useBombBuffProp();
        }
    }

    /// <summary>Now and then somebody behind the richest throws a plane.</summary>
    public void NpcShotLogic()
    {
        if (Purse is not { } purse || race.characters.MaxBy(RewardItem.MoneyOf) is not { } richest || RewardItem.MoneyOf(richest) is not (> 0 and var most))
        {
            return;
        }
        if (shotInfo != purse.GetCurrentShotInfo(most))
        {
            shotInfo = purse.GetCurrentShotInfo(most);
            maxShotTime = Chance.Range(shotInfo.minTime, shotInfo.maxTime);
        }
        if ((curShotTime += Clock.Delta) < maxShotTime)
        {
            return;
        }
        (curShotTime, maxShotTime) = (0, Chance.Range(shotInfo.minTime, shotInfo.maxTime));
        if (!isNpcSeekerBomb)
        {
            ShooterAt(richest)?.BuffProps.useBombBuffProp();
        }
    }

    private CharacterControl? ShooterAt(CharacterControl richest)
    {
        if (richest is NPCControl && GetCharacterReward(richest.curRank) is not null && HeroMoney <= WealthyHero && Chance.Happens(RichestShoots))
        {
            return richest;
        }
        shooters.Clear();
        foreach (var racer in race.characters)
        {
            if (racer is NPCControl && racer.curRank > richest.curRank)
            {
                shooters.Add(racer);
            }
        }
        return shooters.Count > 0 ? Chance.Pick(shooters) : null;
    }
}
