namespace Tumbleway.Game;

/// <summary>A strip of up to three prizes for the red envelopes of a run.</summary>
public sealed class ModelLevelResultHelper : Component, IPreviewed
{
    public List<RedPaperItemData> m_listItem = [];
    public SceneObject? btnRefresh;

    private List<RedPaperItem> m_listRedPer = [];

    public void refresh()
    {
        m_listRedPer = CallsManager.instance.getRandomRedPaperReward(0, out var candidates);
        for (var i = 0; i < m_listItem.Count; i++)
        {
            m_listItem[i].Owner.Active = i < m_listRedPer.Count;
            if (i < m_listRedPer.Count)
            {
                m_listItem[i].init(m_listRedPer[i]);
            }
        }
        btnRefresh?.Active = candidates > CallsManager.MostDrawn;
    }

    /// <summary>A prize whose goal isn't reached may be won on a wheel instead.</summary>
    public void onClickWheels(int index)
    {
        var prize = m_listRedPer[index];
        if (GameDataManager.getVali(G_DataType.RedEnvelope) < prize.goal)
        {
            UIBigWheelMainPanel.Show(GameDataManager.getVali(G_DataType.Game_Mode), prize.rewardID, prize.rewardNumber);
            return;
        }
        GameDataManager.addVal(G_DataType.RedEnvelope, -prize.goal);
        ItemManager.instance.AddItem(prize.rewardID, prize.rewardNumber);
    }

    void IPreviewed.Preview() => GameDataManager.SetGameMode((int)GameModel.Adventure);

    protected override void Activated() => refresh();
}
