namespace Tumbleway.Game;

/// <summary>What a range of places wins each day, in pictures, the rarest first.</summary>
public sealed class UIRankReward : Component
{
    public Label Places = null!;
    public List<UIRankRewadItem> Icons = [];

    public void Refresh(GameRankReward reward)
    {
        var (first, last) = (reward.RankNumArr[0], reward.RankNumArr[^1]);
        Places.Text = first == last ? $"{first}" : $"{first}–{last}";
        var prizes = RankPrizes.Of(reward).OrderByDescending(static prize => prize.IsOnce).ToList();
        foreach (var (index, icon) in Icons.Index())
        {
            icon.Owner.Active = index < prizes.Count;
            if (index < prizes.Count)
            {
                icon.Refresh(prizes[index]);
            }
        }
    }
}
