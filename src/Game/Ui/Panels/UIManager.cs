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

    public SceneObject UIRoot = null!;
    public AlertTips Tips = null!;
    public PrizeStage Prizes = null!;
    public bool loadImagesOnLoad;

    private static Type? implType;
    private static object? uiInterface;

    private readonly Dictionary<string, SceneObject> PanelsPool = [];
    private readonly List<SceneObject> showUIList = [];
    private readonly ClosedPanels closed = new();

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
            Tips.MakeRoom();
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
                Button.PlaySound?.Invoke(PanelSounds.Close);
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
            Tips.LeaveWindow();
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
        if (Input.WasPressed(Key.Escape) && !Readiness.AreKeysResting && !InputField.HasKeys)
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

    private static bool HasTemplate(string panelName) => Content.FindFile(PanelFolder + panelName, ".xml") is not null;

    /// <summary>Also where one lies over a whole screen. A screen with wide layers of its own fills the window already.</summary>
    private static void LetCardsGrow(SceneObject overVeil)
    {
        if (overVeil.GetInParents<CardLayer>() is null && overVeil.GetInChildren<WideLayer>(includeInactive: true) is null or CardLayer)
        {
            overVeil.Add<CardLayer>();
        }
    }

    private static void SendIfActive(SceneObject? panel, string message)
    {
        if (panel is { Active: true })
        {
            panel.Send(message);
        }
    }

    /// <summary>A pooled panel, or one that the scene brought.</summary>
    private SceneObject? Find(string panelName) => GetPanel(panelName) ?? UIRoot.Child(panelName);

    private SceneObject? Create(string panelName)
    {
        var original = Content.Borrow<Template>(PanelFolder + panelName)?.Root
            ?? UIRoot.Child(panelName)
            ?? UIRoot.Child(panelName + SceneObject.CopySuffix);
        return original is null ? null : PanelsPool[panelName] = original.Copy(UIRoot, static copy =>
        {
            copy.Active = false;
            copy.Child("Veil")?.Add<CloseBeside>();
            copy.GetAllInChildren<Veil>(includeInactive: true).ForEach(static veil => LetCardsGrow(veil.Owner.Parent!));
        });
    }
}
