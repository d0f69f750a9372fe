namespace Tumbleway.Game;

/// <summary>Sums up a level of bosses: what each boss who was reached gave, and what the others would have given.</summary>
public sealed class GameOverShootUI : Component, IPreviewed
{
    /// <summary>One row for each boss. Its first child is the cell that further ones are copied from.</summary>
    public List<SceneObject> Rows = [];

    public List<Image> m_listObjectGet = [];
    public Sprite? m_spriteGet;
    public Sprite? m_spriteNotGet;

    public void Show()
    {
        Owner.Active = true;
        Refresh();
    }

    public void Hide() => Owner.Active = false;

    /// <summary>Four beaten bosses.</summary>
    public void test() => ShowSample((int)ItemID.Coin, (int)ItemID.Diamond);

    public void test1() => ShowSample((int)ItemID.Coin);

    void IPreviewed.Preview() => test();

    public void Refresh()
    {
        for (var boss = 0; boss < Rows.Count; boss++)
        {
            var won = GameRunBossUI.s_bossCount.ElementAtOrDefault(boss);
            m_listObjectGet[boss].Sprite = won is null ? m_spriteNotGet : m_spriteGet;
            var prizes = won?.Select(prize => ItemManager.instance.CloneItem(prize.Key, prize.Value)).ToList();
            Fill(Rows[boss], prizes ?? BossSystem.getRewardItem(boss));
        }
    }

    private void ShowSample(params int[] itemIds)
    {
        GameRunBossUI.s_bossCount.Clear();
        for (var boss = 0; boss < GameRunBossUI.BossPlaces; boss++)
        {
            GameRunBossUI.s_bossCount.Add(itemIds.ToDictionary(static id => id, static _ => 100));
        }
        Show();
    }

    private static void Fill(SceneObject row, List<Item> prizes)
    {
        while (row.Children.Count < prizes.Count)
        {
            row.Children[0].Copy(row);
        }
        for (var i = 0; i < row.Children.Count; i++)
        {
            row.Children[i].Active = i < prizes.Count;
            if (i < prizes.Count)
            {
                row.Children[i].Require<RewardItemUI>().init(prizes[i]);
            }
        }
    }
}
