namespace Tumbleway.Game;

/// <summary>Covers a paused run, shows how it stands, and leads back into it or to the menus.</summary>
public sealed class PauseUI : Panel<PauseUI>, IPreviewed
{
    public const string c_name = "GamePausePanel";

    private const int ShortestTime = 4;
    private const int DepthAboveTop = 100;

    public Label currentCoin = null!;

    /// <summary>The score.</summary>
    public Label currentDebris = null!;

    public Label currentTimes = null!;
    public SceneObject TimeRow = null!;

    public HeroPortrait Hero = null!;
    public Toggle SoundSwitch = null!;
    public Button WayOut = null!;

    /// <summary>What is as high as its rows need.</summary>
    public LayoutRect[] Walls = [];

    /// <summary>What the two answers do before a start; null in a run.</summary>
    private (Action GoOn, Action Leave)? start;

    /// <summary>Where the way out of the run leads.</summary>
    private static MenuTarget Target => (GameModel)GameDataManager.GetCurrentGameMode() switch
    {
        GameModel.Adventure when LevelModelManager.Instance is not null => MenuTarget.Map,
        GameModel.TurnBased => DuelStart.Home,
        _ => MenuTarget.HubAfterPause,
    };

    private static (string Name, string Picture) Place => Target == MenuTarget.Map ? ("HubMap", "map") : ("RunLeave", "home");

    private static string Question => DataController.IsRace ? "RaceLeaveQuestion"
        : LevelModelManager.Instance is { IsTurnBased: true } ? "DuelLeaveQuestion"
        : "RunLeaveQuestion";

    /// <summary>Holds a countdown.</summary>
    public static void ShowBeforeStart(Action goOn, Action leave)
    {
        var panel = GameHelper.ShowPanelPoor<PauseUI>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        panel.Refresh();
        panel.start = (goOn, leave);
    }

    public static void Show()
    {
        var panel = GameHelper.ShowPanelPoor<PauseUI>(c_name);
        panel.Refresh();
        panel.start = null;
        UniversalVideoManager.PlayInterstitialVideo(InterstitialVideoType.Pause);
        MusicManager.instance.PlayAudioNew("PauseUI");
    }

    public void Refresh()
    {
        Hero.Show(GameDataManager.getCurrentRoleId());
        SoundSwitch.SetQuietly(MusicManager.isMusic);
        WayOut.Dress(Toll.Free, Place.Name, Place.Picture);
        currentCoin.SetNumber(GameDataManager.getVali(G_DataType.Coin_Collection));
        currentDebris.SetNumber(LTUIInterface.instance.GetPlayerRunScore());
        // "0:17" in place of "00:00:17".
        var time = LTUIInterface.instance.GetPlayerRunTime();
        currentTimes.Text = time[Math.Min(time.Length - ShortestTime, time.Length - time.TrimStart('0', ':').Length)..];
        // Nobody counts while the lessons last.
        ShowTime(LTUIInterface.instance.mInf?.isInTurial() != true);
    }

    /// <summary>The continue button and the back key.</summary>
    public void OnClose()
    {
        OnHide();
        if (start is var (goOn, _))
        {
            goOn();
        }
        else
        {
            RunPause.ResumeAfterFade(withMusic: true);
        }
    }

    /// <summary>The run's tune waits with the run, so a click tells that there is sound again.</summary>
    public void OnClickSound()
    {
        MusicManager.instance.Toogle();
        MusicManager.instance.PlayButtonClick();
    }

    public void OnHide() => GameHelper.HidePanelPoor(c_name);

    /// <summary>Leaves the run, which keeps what it has collected, and asks first. Before the start there is nothing to lose.</summary>
    public void OnClickMenu()
    {
        if (start is null)
        {
            ExitUI.Ask(Question, Place.Name, GameDataManager.getCurrentRoleId(), leave: () => callback_menu(true), stay: OnClose);
        }
        else
        {
            callback_menu(true);
        }
    }

    /// <param name="isOK">The answer to a question whether to leave.</param>
    public void callback_menu(bool isOK)
    {
        UIUniversalView.Hide();
        if (!isOK)
        {
            return;
        }
        if (start is var (_, leave))
        {
            OnHide();
            leave();
            return;
        }

        var target = Target;
        OnHide();
        ModelLevelUIController.ModelLevelImpl.OnGameOver((int)target);
    }

    private void ShowTime(bool isCounted)
    {
        if (TimeRow.Active == isCounted)
        {
            return;
        }
        TimeRow.Active = isCounted;
        foreach (var wall in Walls)
        {
            wall.Height += isCounted ? TimeRow.Layout().Height : -TimeRow.Layout().Height;
        }
    }

    void IPreviewed.Preview()
    {
        RunExample.Fill();
        Refresh();
    }
}
