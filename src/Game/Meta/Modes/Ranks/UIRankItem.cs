namespace Tumbleway.Game;

/// <summary>A row of the leaderboard, with what its place wins. The first three places have a medal in place of the number.</summary>
public sealed class UIRankItem : Component
{
    private const string PlainFace = "HeroHead01";

    public Label textRank = null!;
    public Label textName = null!;
    public Label textScore = null!;
    public Image avatar = null!;

    /// <summary>What is won only once, or else the coins.</summary>
    public List<UIRankRewadItem> Prizes = [];

    /// <summary>The medals of the first three places.</summary>
    public List<SceneObject> rankBg = [];

    /// <summary>Marks the player's own row.</summary>
    public SceneObject Mine = null!;

    public void Refresh(GameRankData data, int rank)
    {
        foreach (var (index, medal) in rankBg.Index())
        {
            medal.Active = index == rank - 1;
        }
        textRank.Owner.Active = rank > rankBg.Count;
        textRank.Text = $"{rank}";
        textName.Text = data.IsMy ? UIChangeNameP.ShownName : RandomRankManager.instance.Read(data.Name);
        textScore.Text = $"{(int)data.Score}";
        GameHelper.SetSpriteCustom(avatar, data.HeadIcon.Length > 0 ? data.HeadIcon : PlainFace);
        Mine.Active = data.IsMy;
        ShowPrizes(DataController.instance.RankMgr?.GetRankRewardByRankNum(rank));
    }

    private void ShowPrizes(GameRankReward? reward)
    {
        var won = reward is null ? [] : RankPrizes.Of(reward);
        var shown = won.Exists(static prize => prize.IsOnce) ? won.FindAll(static prize => prize.IsOnce) : [.. won.Take(1)];
        foreach (var (index, cell) in Prizes.Index())
        {
            cell.Owner.Active = index < shown.Count;
            if (index < shown.Count)
            {
                cell.Refresh(shown[index]);
            }
        }
    }
}
