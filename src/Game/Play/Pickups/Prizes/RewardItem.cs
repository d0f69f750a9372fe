namespace Tumbleway.Game;

/// <summary>How the racers of a race for red envelopes keep up with the hero.</summary>
[Inline]
public sealed class RewardNpcRunInfo
{
    // By so many places a racer may be behind the hero before it speeds up, and before it no longer slows down.
    public int behindPlayerRank = 2;
    public int frontPlayerRank;

    /// <summary>Metres ahead of the hero.</summary>
    public float maxDistance = 25;

    public float minSpeed = 25;
    public float maxSpeed = 35;
}

/// <summary>How often the racers shoot at one who has so much.</summary>
[Inline]
public sealed class RewardShotItemInfo
{
    public int maxMoney;

    // Seconds.
    public float minTime;
    public float maxTime;
}

/// <summary>The red envelopes of a race: some of its boxes hold money, which the racers knock off each other.</summary>
public sealed class RewardItem : PrizePlan
{
    public RewardNpcRunInfo npcRunInfo = new();

    /// <summary>The poorest first.</summary>
    public RewardShotItemInfo[] npcShotInfo = [new() { maxMoney = 99, minTime = 4, maxTime = 8 }];

    public static int MoneyOf(CharacterControl racer) => GameDataManager.getVali(G_DataType.RedEnvelope, racer.rewardId);

    public bool CheckRewardCreated() => IsDue();

    /// <param name="rewardId">The racer's.</param>
    /// <param name="isKnock">It was knocked off somebody, not found.</param>
    public void AddRewardItem(int rewardId, int money, bool isKnock)
    {
        GameDataManager.addVal(G_DataType.RedEnvelope, rewardId, money);
        if (rewardId == Collected && GameRunUI.instance is { } overlay)
        {
            if (isKnock)
            {
                overlay.syncEndlessRed();
            }
            else
            {
                overlay.showEndlessTargetRed(money);
            }
        }
    }

    public RewardShotItemInfo GetCurrentShotInfo(int money) => npcShotInfo.FirstOrDefault(row => row.maxMoney >= money) ?? npcShotInfo[^1];

    protected override string NextPrize(bool isReset) => CallsManager.instance.getRedIntervalWithClear(isReset);
}
