namespace Tumbleway.Game;

/// <summary>A prize that a number of red envelopes leads to.</summary>
public sealed class RedPaperItem
{
    public int rewardID;
    public int rewardNumber;
    public int goal;
}

/// <summary>Stand-in: the prizes for red envelopes; there are none so far.</summary>
public static class CallsManager
{
    public const int MostDrawn = 3;

    public static List<RedPaperItem> Candidates { get; } = [];

    public static List<RedPaperItem> getRandomRedPaperReward(out int candidates)
    {
        candidates = Candidates.Count;
        return [.. Candidates.OrderBy(_ => Chance.Range(0f, 1f)).Take(MostDrawn)];
    }
}
