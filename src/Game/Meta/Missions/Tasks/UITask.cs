namespace Tumbleway.Game;

/// <summary>The tasks of the moment, one at a time: the player accepts one, works on it on the way, and hands it in.</summary>
public sealed class UITask : Panel<UITask>, IPreviewed
{
    public const string c_name = "UITask";

    /// <summary>What is to be done, and what it brings.</summary>
    public List<SceneObject> Halves = [];
    public List<RewardItemUI> m_listRewardItemUI = [];
    public Image m_imageLeft = null!;
    public Image m_imageRight = null!;

    /// <summary>How far the first two targets are.</summary>
    public List<TaskProgress> Progress = [];

    public Label m_textDescription = null!;
    public Button m_objectGet = null!;
    public SceneObject m_objectFinish = null!;

    /// <summary>Calls for another task that is done.</summary>
    public SceneObject OtherDone = null!;

    /// <summary>Shown instead of a card when there is no task.</summary>
    public SceneObject Nothing = null!;

    public UIPositionPoint? Dots;

    private List<TaskItem> m_listTaskItem = [];
    private int m_indexTaskID;

    public TaskItem Task => m_listTaskItem[m_indexTaskID];

    private Takes Go => m_objectGet.Owner.Require<Takes>();

    public static void Show() => GameHelper.ShowPanelPoor<UITask>(c_name).init();

    public void init()
    {
        m_listTaskItem = TaskManager.instance.getCurrentTask();
        m_indexTaskID = Math.Max(0, m_listTaskItem.FindIndex(task => task.isStart));
        Refresh(isAnimate: false);
    }

    public void Refresh(bool isAnimate)
    {
        Halves.ForEach(half => half.Active = !isAnimate && m_listTaskItem.Count > 0);
        Nothing.Active = m_listTaskItem.Count == 0;
        OtherDone.Active = m_listTaskItem.Exists(other => other != Task && other.isFinish);
        if (m_listTaskItem.Count == 0)
        {
            return;
        }

        Task.AcceptIfDone();
        Halves.ForEach(static half => half.Active = true);
        m_listRewardItemUI.Show(Task.listReward);
        GameHelper.SetSpriteCustom(m_imageLeft, Task.spriteNameLeft);
        GameHelper.SetSpriteCustom(m_imageRight, Task.spriteNameRight);
        m_textDescription.Text = Task.Words;
        foreach (var (index, bar) in Progress.Index())
        {
            bar.Show(Task.Targets.ElementAtOrDefault(index));
        }
        m_objectFinish.Active = Task.isFinish;
        m_objectGet.Owner.Active = !Task.isFinish;
        m_objectGet.Dress(Toll.On, Task.isStart ? "继续任务" : "领取任务");
        Go.Ends = Stake.None;
    }

    /// <summary>Accepts the task, goes on with it, at best in its level, or hands it in.</summary>
    public void OnClickGet()
    {
        if (Task.isFinish)
        {
            Task.getReward();
            MusicManager.PlayOneShotUI("newBest");
            init();
            Go.Ends = Stake.Sight; // who presses twice takes on nothing unread
        }
        else if (Task.isStart)
        {
            OnClose();
            if (LevelMapUI.Current is not null && Task.OpenLevel is { } level)
            {
                UI_ModelLevelShowPanel.Show(level);
            }
        }
        else
        {
            Task.Accept();
            Refresh(isAnimate: false);
        }
    }

    public void OnClickLeft() => Turn(-1);

    public void OnClickRight() => Turn(1);

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => init();

    protected override void Created()
    {
        base.Created();
        GameHelper.addTouchListener(this, OnClickLeft, OnClickRight);
    }

    private void Turn(int step)
    {
        m_indexTaskID = (m_indexTaskID + step + m_listTaskItem.Count) % Math.Max(1, m_listTaskItem.Count);
        Refresh(isAnimate: true);
    }
}

/// <summary>How far one target of a task is.</summary>
public sealed class TaskProgress : Component
{
    public Slider Bar = null!;
    public Label Text = null!;

    public void Show(ITaskTarget? target)
    {
        Owner.Active = target is not null;
        if (target is not null)
        {
            (Bar.Max, Bar.Value) = (target.Needed, Math.Min(target.Current, target.Needed));
            Text.Text = GameHelper.Reached(target.Current, target.Needed);
        }
    }
}
