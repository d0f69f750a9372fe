namespace Tumbleway.Game;

/// <summary>Announces a delivery with cards that slide in over the overlay. Until one is asked for, it shows nothing.</summary>
public sealed class GameRunSend : Panel<GameRunSend>
{
    public const string c_name = "GameSendPanel";

    private const int DoneState = 1;
    private const float SecondCardDelay = 6.5f;
    private const int VoiceCount = 2;

    private static readonly int[] SilentTasks = [6, 7];

    public Label reachTxt = null!;
    public Label reachTipTxt = null!;
    public Label rewardTxt = null!;
    public Image image = null!;
    public TweenPlayer firstObject = null!;
    public TweenPlayer secondObject = null!;
    public TweenPlayer thirdObject = null!;
    public Label loadingTxt = null!;
    public SceneObject loadingObject = null!;

    /// <summary>The seconds for which the cards stay.</summary>
    public float firstTime = 1;

    public float secondTime = 1;
    public float thirdTime = 1;
    public float thirdEndTime = 1;

    public static void Show(bool isInGame) => GameHelper.ShowPanelPoor(c_name);

    public static void Hide()
    {
        if (instance is { Exists: true } panel)
        {
            panel.loadingObject.Active = false;
            GameHelper.HidePanelPoor(c_name);
        }
    }

    /// <summary>It lies above the overlay, so the back key comes here.</summary>
    public void OnClose() => GameRunUI.instance.OrNull()?.OnClose();

    public void LoadTip(TaskConfig task)
    {
        loadingTxt.Text = Naming("Key29", task);
        loadingObject.Active = true;
        firstObject.Rewind();
    }

    public void SetFirstTip(TaskConfig task)
    {
        this.StopAllRoutines();
        if (task.state == DoneState)
        {
            return;
        }

        (reachTxt.Text, reachTipTxt.Text) = (Naming("Key29", task), Naming("KeyPackDel", task));
        rewardTxt.SetNumber(task.s_Item.Count, "x");
        GameHelper.SetSpriteCustom(image, task.s_Item.spriteName);
        this.StartRoutine(Present(firstObject, firstTime));
        if (!SilentTasks.Contains(task.taskId))
        {
            this.StartRoutine(Welcome(task));
        }
    }

    public void SetSecondTip() => this.RestartRoutine(Congratulate());

    public void SetThirdTip() => this.RestartRoutine(Finish());

    private static string Naming([Names<LangVersionItem>] string key, TaskConfig task) =>
        GameHelper.Format(key, GameHelper.GetStrByCHS(task.city));

    private static IEnumerator<Wait> Present(TweenPlayer card, float seconds)
    {
        card.PlayForward();
        yield return Wait.Seconds(card.Duration + seconds);
        card.PlayBackwards();
    }

    private static IEnumerator<Wait> Welcome(TaskConfig task)
    {
        MusicManager.PlayOneShotUI("welcomeToCity", isMondry: true);
        var greeting = MusicManager.getAudioClip("welcomeToCity", isMondry: true);
        yield return Wait.Seconds(languageManager.instance.IsChinese ? greeting?.Length ?? 0 : 0);
        MusicManager.PlayOneShotUI("cityName", index: task.taskId, isMondry: true);
    }

    private IEnumerator<Wait> Congratulate()
    {
        yield return Wait.Seconds(SecondCardDelay);
        MusicManager.PlayOneShotUI("missionComplete", index: Chance.Range(0, VoiceCount), isMondry: true);
        GameRunUI.instance.OrNull()?.RefreshCollectCoin();
        yield return Wait.For(Present(secondObject, secondTime));
    }

    private IEnumerator<Wait> Finish()
    {
        yield return Wait.For(Present(thirdObject, thirdTime));
        yield return Wait.Seconds(thirdEndTime);
        Hide();
    }
}
