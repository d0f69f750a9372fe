namespace Tumbleway.Game;

/// <summary>A strip of up to three prizes for the red envelopes of a run.</summary>
public sealed class ModelLevelResultHelper : Component
{
    public List<RewardItemUI> m_listItem = [];
    public SceneObject? btnRefresh;

    private List<RedPaperItem> m_listRedPer = [];

    /// <summary>A prize was pressed whose goal isn't reached: the prize wheel may be opened for it.</summary>
    public event Action<RedPaperItem>? WheelWanted;

    public void refresh()
    {
        m_listRedPer = CallsManager.getRandomRedPaperReward(out var candidates);
        for (var i = 0; i < m_listItem.Count; i++)
        {
            m_listItem[i].Owner.Active = i < m_listRedPer.Count;
            if (i < m_listRedPer.Count)
            {
                m_listItem[i].init(m_listRedPer[i].rewardID, m_listRedPer[i].rewardNumber);
            }
        }
        btnRefresh?.Active = candidates > CallsManager.MostDrawn;
    }

    public void onClickWheels(int index)
    {
        var prize = m_listRedPer[index];
        if (GameDataManager.getVali(G_DataType.RedEnvelope) < prize.goal)
        {
            WheelWanted?.Invoke(prize);
            return;
        }
        GameDataManager.addVal(G_DataType.RedEnvelope, -prize.goal);
        ItemManager.instance.AddItem(prize.rewardID, prize.rewardNumber);
    }

    protected override void Activated() => refresh();
}
