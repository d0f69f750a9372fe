namespace Tumbleway.Game;

/// <summary>A panel was shown or hidden; <paramref name="panelPool"/> is the stack of shown panels itself.</summary>
public delegate void OnPanelEvent(string panelName, bool isShow, List<SceneObject> panelPool);

/// <summary>
/// Makes panels from their templates by name and stacks the shown ones for the back key. Those that are kept ready stay when they
/// are closed; the others go after a while.
/// </summary>
public sealed class UIManager : Component
{
    public const string PanelFolder = "UI/";

    private const string LoseFocusMessage = "LooseFocus";
    private const string GainFocusMessage = "GainFocus";
    private const string CloseMessage = "OnClose";

    /// <summary>Tips raised together leave this many seconds apart.</summary>
    private const float TipInterval = 0.2f;
    private const float TipRowHeight = 100;
    private const int MostRowsUp = 2;
    private const int LinesPerTipRow = 2;
    private const float TipLineHeight = 42;
    private const float NewsSeconds = 4.5f;

    public SceneObject UIRoot = null!;
    public SceneObject AlertTipPanel = null!;
    public Template? AlertTip;
    public PrizeStage Prizes = null!;
    public Vector3 defaultFromPos = new(0, 100, 0);
    public Vector3 defaultTopPos = new(0, 250, 0);
    public Vector3 defaultEndPos = new(0, 400, 0);
    public float defaultTime = 3;
    public bool loadImagesOnLoad;

    /// <summary>No tip is wider.</summary>
    [NotAuthored] public float TipWidth = UIAlertItem.MostWidth;

    private static Type? implType;
    private static object? uiInterface;

    private readonly Dictionary<string, SceneObject> PanelsPool = [];
    private readonly List<SceneObject> showUIList = [];
    private readonly ClosedPanels closed = new();
    private int risingTips;
    private UIAlertItem? refusal;

    public event OnPanelEvent? PanelEvent;

    public static UIManager instance { get; private set; } = null!;

    /// <summary>The templates of all panels. The blocks that they are made of lie in folders below them.</summary>
    public static IEnumerable<string> PanelPaths =>
        Content.List(PanelFolder.TrimEnd('/'), ".xml").Where(path => path == PanelFolder + Path.GetFileName(path));

    public static void RegisterInterface<T>() where T : new() => implType = typeof(T);

    /// <summary>The one object of the registered type.</summary>
    public static T? GetInterface<T>() where T : class
    {
        if (implType is null)
        {
            Log.Warning("You Must call <RegisterInterface> Before Get!");
            return null;
        }
        return (uiInterface ??= Activator.CreateInstance(implType)) as T;
    }

    /// <param name="priority">The panel's depth, for <see cref="GetTopPanelZ"/>; what is shown last is drawn in front.</param>
    public void ShowPanel(string panelName, int priority = 0) => ShowPanel(panelName, isEnable: true, priority);

    public void ShowPanel(string panelName, bool isEnable, int priority)
    {
        SendIfActive(GetTopPanel(), LoseFocusMessage);
        if ((GetPanel(panelName) ?? Create(panelName)) is not { } panel)
        {
            return;
        }

        panel.LocalPosition = new Vector3(0, 0, -priority);
        if (!isEnable)
        {
            panel.Active = false;
            return;
        }

        closed.Remove(panel);

        if (!showUIList.Contains(panel))
        {
            // What the last window told doesn't lie over the next one.
            foreach (var tip in AlertTipPanel.Children.ToList())
            {
                tip.Get<UIAlertItem>()?.MakeRoom();
            }
            Prizes.MakeRoom();
        }

        // Stacked before its hooks run, so that a panel which it opens in them lies above it.
        panel.SiblingIndex = int.MaxValue;
        AddStack(panel);
        panel.Active = true;
        if (panel.Active)
        {
            PanelEvent?.Invoke(panelName, true, showUIList);
            panel.Send(GainFocusMessage);
        }
    }

    /// <summary>Makes a panel ahead of time; its hooks first run when it is shown.</summary>
    public void PrefarePanel(string panelName) => ShowPanel(panelName, isEnable: false, priority: -1);

    public void HidePanel(string panelName, bool isDestroy = false)
    {
        var formerTop = GetTopPanel();
        if (Find(panelName) is { } panel)
        {
            if (panel.Active && panel.GetInChildren<Veil>() is not null)
            {
                MusicManager.PlayOneShotUI("panelClose");
            }
            PanelsPool[panelName] = panel;
            RemoveStack(panel);
            panel.Send(LoseFocusMessage);
            panel.Active = false;
            if (isDestroy)
            {
                PanelsPool.Remove(panelName);
                closed.Remove(panel);
                panel.Destroy();
            }
            else if (!PanelPool.IsPooled(panelName) && HasTemplate(panelName))
            {
                closed.Add(panel);
            }
        }
        else
        {
            Log.Info($"Can't HidePanel : {panelName} Because it not exist!");
        }

        PanelEvent?.Invoke(panelName, false, showUIList);
        if (GetTopPanel() is var top && top != formerTop)
        {
            SendIfActive(top, GainFocusMessage);
        }
    }

    /// <summary>Moves a panel sideways and takes it off the stack.</summary>
    public void MovePanel(string panelName, float x)
    {
        if (Find(panelName) is not { } panel)
        {
            Log.Warning($"Can't MovePanel : {panelName} Because it not exist!");
            return;
        }
        panel.LocalPosition = panel.LocalPosition with { X = x };
        RemoveStack(panel);
    }

    public SceneObject? GetPanel(string panelName) => PanelsPool.GetValueOrDefault(panelName).OrNull();

    /// <param name="topIndex">How many places below the top.</param>
    public SceneObject? GetTopPanel(int topIndex = 0)
    {
        showUIList.RemoveAll(static panel => !panel.Exists);
        return topIndex < showUIList.Count ? showUIList[^(topIndex + 1)] : null;
    }

    public int GetTopPanelZ() => (int)MathF.Abs(GetTopPanel()?.LocalPosition.Z ?? 0);

    /// <summary>The panel that holds an object.</summary>
    public SceneObject? GetContainerPanel(SceneObject? part) =>
        part is null || part.Parent == UIRoot ? part : GetContainerPanel(part.Parent);

    public void CallPanelFunction(string panelName, string function, object? param = null) =>
        GetPanel(panelName)?.Send(function, param);

    /// <summary>A panel that is on the stack already keeps its place.</summary>
    public void AddStack(SceneObject? panel)
    {
        if (panel is not null && !showUIList.Contains(panel))
        {
            showUIList.Add(panel);
        }
    }

    public void RemoveStack(SceneObject panel) => showUIList.Remove(panel);

    public void showAlertTip(string tip) => Raise(tip, defaultTime);

    /// <summary>Tells of something that the player gets.</summary>
    public void ShowGain(string tip, string picture)
    {
        showAlertTip(tip);
        LatestTip?.Celebrate(Sprite.Find(picture));
    }

    /// <summary>Tells of something new, beside its picture, for long enough to spell it out.</summary>
    public void ShowNews(string tip, string picture)
    {
        Raise(tip, NewsSeconds);
        if (LatestTip is { } item)
        {
            item.IsNews = true;
            item.Illustrate(Sprite.Find(picture));
        }
    }

    /// <summary>Something new is still being told, or just leaving.</summary>
    public bool HasNews
    {
        get
        {
            foreach (var tip in AlertTipPanel.Children)
            {
                if (tip.Get<UIAlertItem>() is { IsNews: true })
                {
                    return true;
                }
            }
            return false;
        }
    }

    public void EndNews()
    {
        foreach (var tip in AlertTipPanel.Children)
        {
            if (tip.Get<UIAlertItem>() is { IsNews: true } item)
            {
                item.MakeRoom();
            }
        }
    }

    /// <summary>
    /// Tells why something was not done. There is one such answer at a time: whoever presses again and again shakes it, and a new one takes
    /// its place.
    /// </summary>
    public void ShowRefusal(string tip)
    {
        if (refusal.OrNull() is not { IsLeaving: false } shown)
        {
            showAlertTip(tip);
            shown = refusal = LatestTip;
        }
        else if (!shown.Says(tip))
        {
            shown.SayInstead(tip);
        }
        shown?.Refuse();
    }

    /// <summary>Tells of something that happened. Who does the same again and again, such as upgrading, reads it once.</summary>
    public void ShowNotice(string tip)
    {
        if (FindTip(tip) is null)
        {
            showAlertTip(tip);
        }
    }

    /// <summary>Keeps the tips to a part of the screen.</summary>
    public void PlaceTips(Vector2 offset, float width) => (AlertTipPanel.LocalPosition, TipWidth) = (new Vector3(offset, 0), width);

    /// <param name="delayTime">With 0 or less the tip waits for those that are still rising.</param>
    /// <param name="stacksUp">The next row is the one above.</param>
    public void ShowAlertTip(string tip, float delayTime, float time, Vector3 fromPos, Vector3 toPos, Vector3 endPos, bool stacksUp = false)
    {
        // Each tip that is still there keeps its rows to itself.
        var lines = tip.Count('\n') + 1;
        var (row, rows) = (0, (lines + LinesPerTipRow - 1) / LinesPerTipRow);
        var growth = TipLineHeight * Math.Max(0, lines - LinesPerTipRow);
        while (AlertTipPanel.Children.Any(shown =>
            shown.Get<UIAlertItem>() is { } other && other.Row < row + rows && row < other.Row + other.Rows))
        {
            row++;
        }
        if (AlertTip?.Copy(AlertTipPanel).GetOrAdd<UIAlertItem>() is { } item)
        {
            risingTips++;
            (item.Row, item.Rows) = (row, rows);
            item.Owner.Layout().Height += growth;

            // A tall stack would reach the next thing above, so the third waits for the first to go.
            var (turn, height) = stacksUp ? Math.DivRem(row, MostRowsUp) : (0, row);
            var place = Vector3.UnitY * ((stacksUp ? 1 : -1) * (TipRowHeight * height + growth / 2));
            var delay = (delayTime > 0 ? delayTime : TipInterval * risingTips) + turn * time;
            item.showTip(tip, OnAlertTipFinish, delay, time, fromPos + place, toPos + place, endPos + place);
        }
    }

    protected override void Created()
    {
        instance = this;
        Owner.Root.SurvivesSceneLoads = true;
        if (loadImagesOnLoad)
        {
            this.StartRoutine(ImageUtil.LoadAllAync());
        }
    }

    protected override void Step()
    {
        if (Input.WasPressed(Key.Escape) && !PointerRouter.AreKeysResting)
        {
            var top = GetTopPanel();
            top?.Send(CloseMessage);
            if (GetTopPanel() != top)
            {
                MusicManager.instance?.PlayButtonClick();
            }
        }
        while (closed.TryTakeStale(out var panel))
        {
            PanelsPool.Remove(panel.TemplateName);
            panel.Destroy();
        }
    }

    private UIAlertItem? LatestTip => AlertTipPanel.Children[^1].Get<UIAlertItem>();

    private void Raise(string tip, float seconds)
    {
        var height = AlertTipPanel.LocalPosition.Y;
        var (bottom, top) = (height + defaultFromPos.Y - TipRowHeight / 2f, height + defaultTopPos.Y + TipRowHeight / 2f);
        var way = Signboard.WayRound(GetTopPanel(), bottom, top);
        var detour = Vector3.UnitY * way;
        var isBoardBelow = Signboard.WayRound(GetTopPanel(), bottom + way - TipRowHeight, bottom + way) != 0;
        ShowAlertTip(
            tip, delayTime: -1, seconds, defaultFromPos + detour, defaultTopPos + detour, defaultEndPos + detour, stacksUp: isBoardBelow);
    }

    private static bool HasTemplate(string panelName) => Content.FindFile(PanelFolder + panelName, ".xml") is not null;

    private static void SendIfActive(SceneObject? panel, string message)
    {
        if (panel is { Active: true })
        {
            panel.Send(message);
        }
    }

    /// <summary>A pooled panel, or one that the scene brought.</summary>
    private SceneObject? Find(string panelName) => GetPanel(panelName) ?? UIRoot.Child(panelName);

    /// <summary>A tip that still says so.</summary>
    private UIAlertItem? FindTip(string text)
    {
        foreach (var shown in AlertTipPanel.Children)
        {
            if (shown.Get<UIAlertItem>() is { } item && item.Says(text))
            {
                return item;
            }
        }
        return null;
    }

    private SceneObject? Create(string panelName)
    {
        var original = Content.Borrow<Template>(PanelFolder + panelName)?.Root
            ?? UIRoot.Child(panelName)
            ?? UIRoot.Child(panelName + SceneObject.CopySuffix);
        return original is null ? null : PanelsPool[panelName] = original.Copy(UIRoot, static copy =>
        {
            copy.Active = false;
            copy.Child("Veil")?.Add<CloseBeside>();
        });
    }

    private void OnAlertTipFinish(UIAlertItem item, bool isHalf)
    {
        if (isHalf)
        {
            risingTips--;
        }
        else
        {
            item.Owner.Destroy();
        }
    }
}
