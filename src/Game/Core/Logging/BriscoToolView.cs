namespace Tumbleway.Game;

/// <summary>The developer's overlay: the log, the speed of time and a frame counter.</summary>
public sealed class BriscoToolView : Component
{
    private const string TemplatePath = "Debug/BriscoLogView";
    private const int NoPage = -1;

    /// <summary>In the order of <see cref="ToolViewType"/>.</summary>
    public List<SceneObject> Pages = [];
    public SceneObject Folded = null!;
    public Label LogText = null!;
    public Label LogSwitch = null!;
    public InputField Filter = null!;
    public Label Pause = null!;
    public Label CounterSwitch = null!;
    public Template Counter = null!;

    /// <summary>A log longer than this loses its first half with the next entry.</summary>
    public int logLenght = 8192;

    private int logCount;
    private SceneObject? fpsObj;

    public static BriscoToolView? instance { get; private set; }

    public string logStr { get; private set; } = "";

    /// <summary>Does nothing without the developer tools.</summary>
    public static void Show(bool isFolded = false)
    {
        if (Device.HasDeveloperTools && instance.OrNull() == null)
        {
            Template.Require(TemplatePath).Copy().Name = "BriscoLogView";
            instance!.Turn(isFolded ? NoPage : (int)ToolViewType.TOOL);
        }
    }

    public static void Log(string text) => instance.OrNull()?.LogSelf(text);

    /// <summary>Opens a page by its number; any other number folds the overlay into one small button.</summary>
    public void Turn(int page)
    {
        for (var i = 0; i < Pages.Count; i++)
        {
            Pages[i].Active = i == page;
        }

        Folded.Active = page < 0 || page >= Pages.Count;
        Refresh();
    }

    public void SwitchLog()
    {
        if (BriscoLog.IsOpen())
        {
            (logCount, logStr) = (0, "");
            BriscoLog.Close();
        }
        else
        {
            BriscoLog.Open();
        }

        Refresh();
    }

    public void SetSpeed(float scale)
    {
        Clock.Scale = scale;
        Refresh();
    }

    public void SwitchCounter()
    {
        var shown = fpsObj.OrNull();
        shown?.Destroy();
        fpsObj = shown == null ? Counter.Copy() : null;
        Refresh();
    }

    protected override void Created()
    {
        instance = this;
        Turn((int)ToolViewType.TOOL);
    }

    private void LogSelf(string text)
    {
        if (text.Length > 0 && !text.Contains(Filter.Text))
        {
            return;
        }

        logStr = $"{(logStr.Length > logLenght ? logStr[(logLenght / 2)..] : logStr)}\n[{logCount++}]{text}";
        Refresh();
    }

    private void Refresh()
    {
        LogSwitch.Text = BriscoLog.IsOpen() ? "ToolLogOff" : "ToolLogOn";
        Pause.Text = $"{GameHelper.GetStrByKey("ToolPause")} {Clock.Scale}";
        CounterSwitch.Text = fpsObj.OrNull() == null ? "ADD" : "Remove";
        if (LogText.IsLive)
        {
            LogText.Text = logStr;
            LogText.Layout.Size = LogText.Layout.Size with { Y = LogText.PreferredSize.Y };
        }
    }
}
