namespace Tumbleway.Game;

/// <summary>A row of the leaderboard. The first three places have a medal in place of the number.</summary>
public sealed class UIRankItem : Component
{
    private const string PlainFace = "HeroHead01";

    public Label textRank = null!;
    public Label textName = null!;
    public Label textScore = null!;
    public Image avatar = null!;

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
    }
}
