namespace Tumbleway.Game;

/// <summary>The present task card, with a stamp on each task that is done. Nothing opens it.</summary>
public sealed class TaskCardsUI : Component, IPreviewed
{
    public const string c_name = "TaskCardsUI";

    private const string StampName = "Spritestamp";

    public SceneObject[] m_objectTaskItems = [];
    public SceneObject m_buttonGetReward = null!;

    private static TaskCardsManager Cards => TaskCardsManager.intance;

    public static void Show() => GameHelper.ShowPanelPoor<TaskCardsUI>(c_name).refresh();

    public void refresh()
    {
        var tasks = Cards.getTaskCards(Cards.m_curTask)?.Tasks ?? [];
        foreach (var (index, row) in m_objectTaskItems.Index())
        {
            row.Active = index < tasks.Count;
            if (row.Active)
            {
                row.Descendant("Name")!.Require<Label>().Text = tasks[index].Info;
                row.Descendant("Detail")!.Require<Label>().Text = $"{Cards.GetProgress(index)}/{tasks[index].Number}";
                row.Descendant(StampName)!.Active = Cards.IsMet(index);
            }
        }
        m_buttonGetReward.Active = Cards.IsDone;
    }

    public void onClickGotReward()
    {
        Cards.TakeReward();
        OnClose();
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview()
    {
        Cards.Initialize();
        Cards.SaveProgress(1, 50);
        refresh();
    }
}
