namespace Tumbleway.Game;

/// <summary>The hero's hearts, in the overlay of a run and in that of a race.</summary>
internal sealed class HeartRows(GameRunUI overlay)
{
    /// <summary>More hearts than these share their room.</summary>
    private const int UsualHearts = 3;

    private int hearts = GameRunUI.AllHearts;

    public void FillAtNextStart() => hearts = GameRunUI.AllHearts;

    public void Refresh() => Show(hearts);

    /// <param name="number">The hearts that are left, or <see cref="GameRunUI.AllHearts"/>.</param>
    public void Show(int number)
    {
        hearts = number;
        var most = GameDataManager.getVali(G_DataType.Health_Max);
        var filled = number == GameRunUI.AllHearts ? most : number;
        Show(overlay.m_bloods, filled, most);
        Show(overlay.m_PKbloods, filled, most);
    }

    public void Lose(int left)
    {
        var before = overlay.m_bloods.GetBloodNumber();
        Show(Math.Max(0, left));
        if (overlay.m_bloods.GetBloodNumber() < before)
        {
            MusicManager.PlayOneShotUI("heartLost");
            overlay.LostHeart.Show();
        }
    }

    private static void Show(UILevelStar row, int filled, int most)
    {
        var before = row.GetBloodNumber();
        row.init(filled, maxLevel: Math.Max(filled, most));
        row.Owner.LocalScale = new Vector3(MathF.Min(1, (float)UsualHearts / row.GetBloodCount()));
        for (var i = Math.Min(before, filled); i < Math.Max(before, filled); i++)
        {
            row.m_listBlood[i].Owner.Get<Hop>()?.Play();
        }
    }
}
