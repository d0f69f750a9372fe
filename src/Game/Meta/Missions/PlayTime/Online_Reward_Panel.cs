namespace Tumbleway.Game;

/// <summary>The present for time spent in the game: it waits, or it can be opened. Meanwhile a larger one is for sale.</summary>
public sealed class Online_Reward_Panel : AutoFitLanguage, IPreviewed
{
    public const string Name = "Online_Reward_Panel";

    public RewardItemUI[] normalRewards = [];
    public RewardItemUI[] doubleRewards = [];

    /// <summary>The time that is left, and the clock round it.</summary>
    public Label remainTime = null!;

    public SceneObject Waiting = null!;
    public Button GetButton = null!;
    public ButtonPayConfig m_buttonDouble = null!;
    public SceneObject m_objectDouble = null!;

    /// <summary>The way out. A gift that is ready is the one thing to press.</summary>
    public SceneObject Leave = null!;

    public LayoutRect Sheet = null!;

    /// <summary>The sheet's: while there is only the time to read, with a gift that is ready, and with the larger one.</summary>
    public Vector3 Heights;

    /// <summary>Where it opens in a wide window, likewise. Without the larger gift to its right, the small one's prizes lie there.</summary>
    public Vector3 Folds;

    public Fold Fold = null!;

    private int shownSeconds;

    /// <summary>Nothing is for sale to who has just been given something. It is again at the next visit.</summary>
    private bool wasGiven;

    private static Online_Reward_Mananger Manager => Online_Reward_Mananger.instance;

    public static void Show()
    {
        var panel = GameHelper.ShowPanelPoor<Online_Reward_Panel>(Name);
        panel.wasGiven = false;
        panel.RefreshRewards();
    }

    public static string TimeText(int seconds) => $"{seconds / 60:d2}:{seconds % 60:d2}";

    public void RefreshRewards()
    {
        Fill(normalRewards, Manager.Gift);
        Fill(doubleRewards, Manager.DoubleGift);
        m_buttonDouble.init(Manager.payDoubleID, () => true, "GiftAtOnce");
        shownSeconds = -1;
        RefreshTime();
    }

    public void OnClickNormalRewards()
    {
        if (Manager.TrueGetNormalReward() is [_, ..] gift)
        {
            wasGiven = true;
            Celebrate(gift);
        }
        else
        {
            GameHelper.ShowRefusal("GiftNotYet");
        }
    }

    public void OnClickDoubleRewards() => Manager.TryGetDoubleReward(Celebrate);

    public void OnClose() => GameHelper.HidePanelPoor(Name);

    void IPreviewed.Preview() => Show();

    protected override void Step() => RefreshTime();

    private static void Fill(RewardItemUI[] cells, IReadOnlyList<Item> items)
    {
        foreach (var (index, cell) in cells.Index())
        {
            cell.Owner.Active = index < items.Count;
            if (cell.Owner.Active)
            {
                cell.init(items[index]);
            }
        }
    }

    private void RefreshTime()
    {
        if (Manager.Watch() is var seconds && seconds != shownSeconds)
        {
            shownSeconds = seconds;
            remainTime.Text = TimeText(seconds);
            Waiting.Active = Leave.Active = seconds > 0;
            GetButton.Owner.Active = seconds == 0;
            m_objectDouble.Active = seconds > 0 && !wasGiven;
            var stage = seconds == 0 ? 1 : wasGiven ? 0 : 2;
            (Sheet.Height, Fold.At) = (Heights[stage], Folds[stage]);
        }
    }

    private void Celebrate(IReadOnlyList<Item> gift)
    {
        ShowOpenBoxPanel.Unwrap(gift);
        RefreshRewards();
    }
}
