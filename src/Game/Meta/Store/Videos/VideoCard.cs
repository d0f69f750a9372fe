namespace Tumbleway.Game;

/// <summary>The game's own rewarded video: a hero waves and gives a tip for a few seconds. Leaving early earns nothing.</summary>
public sealed class VideoCard : Component, IPreviewed
{
    public const string c_name = "UIVideoCard";

    private const int DepthAboveTop = 2000;

    /// <summary>When the host says the tip, which the curtain must not cover, and when something is added.</summary>
    private const float TipAfter = 0.9f;
    private const float MoreAfter = 3;

    /// <summary>Each card goes on where the last one was, so that no tip comes back before all others were there.</summary>
    private static int tipsShown = Random.Shared.Next(byte.MaxValue);

    public float Seconds = 5;
    public Label Tip = null!;
    public Slider Progress = null!;
    public Label SecondsLeft = null!;
    public HeroPortrait Host = null!;

    /// <summary>Says that the prize comes, or which of several videos this is.</summary>
    public Label Wait = null!;

    /// <summary>Stands at the end of the bar if the prize does.</summary>
    public SceneObject Prize = null!;

    [Names<LangVersionItem>] public List<string> Tips = [];

    /// <summary>For who has ridden a skateboard.</summary>
    [Names<LangVersionItem>] public List<string> BoardTips = [];

    /// <summary>For who has been through a level of the map.</summary>
    [Names<LangVersionItem>] public List<string> LevelTips = [];

    private CallBack_Void_B? answer;
    private int host;
    private float watched;

    /// <summary>A second card is refused while one is showing.</summary>
    public static void Show(CallBack_Void_B answer)
    {
        var card = GameHelper.ShowPanelPoor(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop)?.Get<VideoCard>();
        if (card is { answer: null })
        {
            card.Begin(answer);
        }
        else
        {
            answer(false);
        }
    }

    public void OnClose() => Finish(false);

    public void Preview() => Begin(_ => { });

    // Counts steps, not game time: most videos are watched while the game stands still.
    protected override void Step()
    {
        if (answer == null || !World.HasFocus)
        {
            return;
        }

        watched += Clock.StepLength;
        SayAt(TipAfter, "speakLong");
        SayAt(MoreAfter, "speakMore");
        ShowProgress();
        if (watched >= Seconds)
        {
            Finish(true);
        }
    }

    /// <summary>Whoever takes the card away, its caller still hears of it.</summary>
    protected override void Deactivated() => TakeAnswer()?.Invoke(false);

    private void Begin(CallBack_Void_B whenDone)
    {
        (answer, watched) = (whenDone, 0);
        var course = VideoCourse.Running;
        Prize.Active = course is not var (number, needed) || number == needed;
        Wait.Text = course is (var place, var all) && !Prize.Active ? GameHelper.Format("VideoPlace", place, all) : "VideoWait";
        Tip.Text = NextTip();
        host = HostOf(GameHelper.GetStrByKey(Tip.Text));
        Host.Show(RoleManager.FirstRoleId + host);
        MusicManager.instance?.PlayAudioNew("videoCard");
        ShowProgress();
    }

    /// <summary>Only about what the player has met.</summary>
    private string NextTip()
    {
        List<string> tips = [.. Tips];
        tips.AddRange(UISkateboardUpgrade.IsKnown ? BoardTips : []);
        tips.AddRange(ModelLevelCompleteManager.LevelsPassed > 0 ? LevelTips : []);
        return tips[tipsShown++ % tips.Count];
    }

    /// <summary>Who a tip begins with tells it; any other is told by anybody.</summary>
    private static int HostOf(string tip) => Enumerable.Range(0, HeroCarousel.Count).FirstOrDefault(
        hero => tip.StartsWith(NameOf(hero), StringComparison.Ordinal), Random.Shared.Next(HeroCarousel.Count));

    private static string NameOf(int hero) => ItemManager.instance.GetItem(RoleManager.FirstRoleId + hero).LocalName();

    private void SayAt(float second, [Names<SoundTable>] string line)
    {
        if (watched >= second && watched - Clock.StepLength < second)
        {
            MusicManager.PlayVoice(line, host);
        }
    }

    private void ShowProgress()
    {
        Progress.Value = watched / Seconds;
        SecondsLeft.SetNumber((int)MathF.Ceiling(Seconds - watched));
    }

    private void Finish(bool earned)
    {
        var waiting = TakeAnswer();
        GameHelper.HidePanelPoor(c_name);
        MusicManager.PlayOneShotUI(earned ? "getRewardClip" : "panelClose");
        waiting?.Invoke(earned);
    }

    /// <summary>The show is over, and the host says no more.</summary>
    private CallBack_Void_B? TakeAnswer()
    {
        var waiting = answer;
        if (waiting is not null)
        {
            MusicManager.StopUI();
        }
        answer = null;
        return waiting;
    }
}
