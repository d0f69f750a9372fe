namespace Tumbleway.Game;

/// <summary>Whether the player pays to go on fishing.</summary>
public sealed class GameContinueFish(bool isContinue) : GameEvent(Tag)
{
    public const string Tag = "GameContinueFish";

    public bool isContinue { get; } = isContinue;
}

/// <summary>Offers to go on fishing for coins of the run, each time for more.</summary>
public sealed class GameFishContinueUI : AutoFitLanguage, IPreviewed
{
    public const string c_name = "GameFishContinueUI";

    private const int Seconds = 10;

    public Label m_textShow = null!;
    public Label m_textCoins = null!;

    /// <summary>The last price holds for all later times.</summary>
    public List<int> m_payCoins = [10, 20, 40];

    private int m_time;

    /// <summary>How often the player has gone on in this run.</summary>
    public static int s_time { get; set; }

    private static int Coins => GameDataManager.getVali(G_DataType.Coin_Collection);

    private int Price => m_payCoins[Math.Min(s_time, m_payCoins.Count - 1)];

    public static void Show() => GameHelper.ShowPanelPoor<GameFishContinueUI>(c_name).init();

    public void init()
    {
        m_time = Seconds;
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
            s_time++;
            Answer(true);
        }
    }

    void IPreviewed.Preview() => init();

    protected override void Deactivated() => CancelCount();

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
        GameEventDispatcher.dispatcherEvent(this, new GameContinueFish(isContinue));
    }
}
