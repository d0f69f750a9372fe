namespace Tumbleway.Game;

/// <summary>Whether the player pays to go on fishing.</summary>
public sealed class GameContinueFish(bool isContinue) : GameEvent(Tag)
{
    public const string Tag = "GameContinueFish";

    public bool isContinue { get; } = isContinue;
}

/// <summary>Offers to go on fishing for coins of the run, each time for more. Nothing opens it.</summary>
public sealed class GameFishContinueUI : AutoFitLanguage, IPreviewed
{
    public const string c_name = "GameFishContinueUI";

    private const int Seconds = 10;

    public Label m_textShow = null!;
    public Label m_textCoins = null!;

    /// <summary>The last price holds for all later times.</summary>
    public List<int> m_payCoins = [10, 20, 40];

    /// <summary>A picture for each kind of offer.</summary>
    public List<SceneObject> m_list = [];

    private int m_time;

    /// <summary>How often the player has gone on in this run.</summary>
    public static int s_time { get; set; }

    private static int Coins => GameDataManager.getVali(G_DataType.Coin_Collection);

    private int Price => m_payCoins[Math.Min(s_time, m_payCoins.Count - 1)];

    public static void Show(int type) => GameHelper.ShowPanelPoor<GameFishContinueUI>(c_name).init(type);

    public void init(int type)
    {
        m_time = Seconds;
        foreach (var (index, picture) in m_list.Index())
        {
            picture.Active = index == type;
        }
        GameRunUI.instance.OrNull()?.SetPauseVisible(false);
        m_textCoins.Text = $"X{Price}";
        m_textShow.Text = $"{m_time}";
        CancelCount();
        this.CallEvery(1, Count, firstAfter: 1);
    }

    public void OnClose() => Answer(false);

    public void OnClickContinue()
    {
        if (Coins >= Price && this.IsCallPending(nameof(Count)))
        {
            GameDataManager.addVal(G_DataType.Coin_Collection, -Price);
            CountAsSpent(Price);
            s_time++;
            Answer(true);
            GameRunUI.instance.OrNull()?.m_propUI.m_propTips?.Show(null);
        }
    }

    void IPreviewed.Preview() => init(type: 0);

    protected override void Deactivated() => CancelCount();

    /// <summary>The coins come from the run, so the player's own stay the same.</summary>
    private static void CountAsSpent(int coins)
    {
        using var together = Settings.Together();
        ItemManager.instance.AddItem((int)ItemID.Coin, coins);
        ItemManager.instance.UseItem(ItemID.Coin, coins);
    }

    private void Count()
    {
        m_textShow.Text = $"{--m_time}";
        if (m_time < 1)
        {
            OnClose();
        }
    }

    private void CancelCount() => this.CancelCall(nameof(Count));

    private void Answer(bool isContinue)
    {
        CancelCount();
        GameHelper.HidePanelPoor(c_name);
        GameRunUI.instance.OrNull()?.SetPauseVisible(true);
        GameEventDispatcher.dispatcherEvent(this, new GameContinueFish(isContinue));
    }
}
