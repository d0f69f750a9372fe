namespace Tumbleway.Game;

/// <summary>Today's tasks and the achievements, on two tabs, with the prizes that wait to be taken.</summary>
public sealed class UIAchievement : Panel<UIAchievement>, IPreviewed
{
    public const string c_name = "UIAchievement";

    public Template objAchieveItemPrefab = null!;
    public SceneObject transItemFather = null!;
    public ScrollView List = null!;
    public Toggle Btn_Daily = null!;
    public Toggle Btn_Achievement = null!;
    public Button Close = null!;
    public SceneObject redPoint_daily = null!;
    public SceneObject redPoint_achieve = null!;

    /// <summary>Shown under the tasks once all their prizes are taken.</summary>
    public SceneObject Tomorrow = null!;

    private readonly List<UIAchievementItem> m_AchieveItemList = [];

    public enum TaskType
    {
        Daily = 0,
        Achievement = 1,
    }

    public TaskType curTaskType { get; private set; }

    private static IAchievementManager Manager => DataController.instance.AchievementMgr!;

    public static void Show()
    {
        var panel = GameHelper.ShowPanelPoor<UIAchievement>(c_name);
        Manager.InitCoverType();
        panel.Turn(Manager is { DailyRedpoint: 0, AchievementRedpoint: > 0 } ? TaskType.Achievement : TaskType.Daily);
        UniversalVideoManager.PlayInterstitialVideo(InterstitialVideoType.Achievements);
    }

    public void onclickDaily() => Turn(TaskType.Daily);

    public void onclickAchieve() => Turn(TaskType.Achievement);

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    /// <summary>Leaves the rows in their places, so that the one just pressed stays under the finger.</summary>
    public void RefreshRedPoint()
    {
        redPoint_daily.Active = Manager.DailyRedpoint > 0;
        redPoint_achieve.Active = Manager.AchievementRedpoint > 0;

        // The keys go over to the other tab when the last prize here is taken, and out after the last of all.
        Close.IsMain = Manager is { DailyRedpoint: 0, AchievementRedpoint: 0 };
        Btn_Daily.IsMain = curTaskType == TaskType.Achievement && Manager is { AchievementRedpoint: 0, DailyRedpoint: > 0 };
        Btn_Achievement.IsMain = curTaskType == TaskType.Daily && Manager is { DailyRedpoint: 0, AchievementRedpoint: > 0 };
        Tomorrow.Active = curTaskType == TaskType.Daily && Manager.GetDailyList().TrueForAll(task => task.Got);
    }

    /// <summary>For the keys, which only see what shows, a prize further down comes up.</summary>
    public void RevealNextPrize()
    {
        if (KeyboardControl.IsInUse && m_AchieveItemList.Find(static row => row.Owner.Active && row.m_CanRecieve.Active) is { } next)
        {
            List.Reveal(next.Owner.Layout().CanvasBounds);
        }
    }

    void IPreviewed.Preview()
    {
        foreach (var (index, type) in Enum.GetValues<AchievementType>().Index())
        {
            Manager.UpdateAchieve(type, 0, 12 * index);
        }
        Show();
    }

    private void Turn(TaskType type)
    {
        curTaskType = type;
        (type == TaskType.Daily ? Btn_Daily : Btn_Achievement).SetQuietly(true);
        RefreshLst();
        RefreshRedPoint();
    }

    private void RefreshLst()
    {
        var views = curTaskType == TaskType.Daily ? Manager.GetDailyList() : Manager.GetAchieveList();
        while (m_AchieveItemList.Count < views.Count)
        {
            m_AchieveItemList.Add(objAchieveItemPrefab.Copy(transItemFather).Require<UIAchievementItem>());
        }
        foreach (var (index, row) in m_AchieveItemList.Index())
        {
            row.Owner.Active = false;
            if (index < views.Count)
            {
                row.Refresh(views[index]);
                row.Owner.Active = true;
            }
        }
        List.JumpTo(Vector2.Zero);
    }
}
