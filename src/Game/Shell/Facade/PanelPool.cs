namespace Tumbleway.Game;

/// <summary>
/// How screens show and hide panels: with their closing motion, in groups that are prepared and destroyed together,
/// and without keeping any on a device that has little memory.
/// </summary>
public static class PanelPool
{
    public const string MenuGroup = "UI";
    public const string GameGroup = "GAME";

    private const int EnoughMegabytes = 513;

    private static readonly Vector2 s_vec2Pivot = new(0.5f);
    private static readonly OrderedDictionary<string, List<string>> s_dictPoorPanel = [];
    private static readonly List<string> s_listPoorDC = [];
    private static readonly HashSet<string> KeptReady = [];
    private static readonly List<string> ShownPanels = [];
    private static string m_stringPoorState = "";
    private static bool? hasLittleMemory;

    extension(GameHelper)
    {
        public static bool s_isLowRAM => hasLittleMemory == true;

        /// <summary>The names of the shown panels, the latest first.</summary>
        public static IReadOnlyList<string> s_listPanel => ShownPanels;

        public static void addPoor(UIManager manager, string key, IEnumerable<string> panels)
        {
            hasLittleMemory ??= Device.MemoryMegabytes < EnoughMegabytes;
            s_dictPoorPanel.TryAdd(key, []);
            s_dictPoorPanel[key].AddRange(panels);
            KeptReady.UnionWith(panels);
        }

        public static void addPoorDontClear(UIManager manager, IEnumerable<string> panels)
        {
            s_listPoorDC.AddRange(panels);
            KeptReady.UnionWith(panels);
        }

        /// <summary>Prepares the panels of one group and destroys those of the others.</summary>
        public static void initPoor(UIManager manager, string key)
        {
            m_stringPoorState = key;
            if (GameHelper.s_isLowRAM)
            {
                GC.Collect();
                return;
            }
            foreach (var (group, panels) in s_dictPoorPanel)
            {
                panels.ForEach(group == key ? manager.PrefarePanel : panel => Drop(manager, panel));
            }
            s_listPoorDC.ForEach(manager.PrefarePanel);
        }

        public static bool isPoorState(UIManager manager, string key) => key == m_stringPoorState;

        /// <returns>The panel, or null when there is none of that name.</returns>
        public static SceneObject? ShowPanelPoor(UIManager manager, string name, int z)
        {
            manager.GetPanel(name)?.Send(nameof(UITweenHelperClose.CancelClose));
            manager.ShowPanel(name, z);
            var panel = manager.GetPanel(name);
            panel?.Get<LayoutRect>()?.Pivot = s_vec2Pivot;
            panel?.LocalScale = Vector3.One;
            panel?.Get<WideLayer>()?.Fit();
            return panel;
        }

        public static SceneObject? ShowPanelPoor(string name, int z = 0) => GameHelper.ShowPanelPoor(UIManager.instance, name, z);

        /// <summary>Shows a panel and returns its component.</summary>
        public static T ShowPanelPoor<T>(string name, int z = 0) where T : class =>
            GameHelper.ShowPanelPoor(name, z)?.Require<T>() ?? throw new FileNotFoundException($"There is no panel '{name}'.");

        public static void HidePanelPoor(UIManager manager, string name, bool isDestroy = false) =>
            GameHelper.hidePanel(manager, name, isDestroy || GameHelper.s_isLowRAM);

        public static void HidePanelPoor(string name, bool isDestroy = false) =>
            GameHelper.HidePanelPoor(UIManager.instance, name, isDestroy);

        public static void hidePanel(UIManager manager, string name, bool isDestroy)
        {
            if (manager.GetPanel(name) is { IsActiveInWorld: true } panel && panel.Get<UITweenHelperClose>() is not null)
            {
                StartClosing(panel, name, isDestroy);
            }
            else
            {
                manager.HidePanel(name, isDestroy);
            }
        }

        /// <summary>Hides a panel without its closing motion.</summary>
        public static void movePanel(UIManager manager, string name) => manager.HidePanel(name);

        /// <summary>Starts to track the shown panels.</summary>
        public static void initLOG(Callback_I_ListString? pageOf = null)
        {
            UIManager.instance.PanelEvent -= panelEvent;
            UIManager.instance.PanelEvent += panelEvent;
        }

        public static bool IsOnlyPanel() => ShownPanels.Count(name => UIManager.instance.GetPanel(name) is { Active: true }) == 1;
    }

    /// <summary>Whether a panel is one of those that are prepared ahead.</summary>
    public static bool IsPooled(string name) => KeptReady.Contains(name);

    private static void panelEvent(string name, bool isShow, List<SceneObject> stack)
    {
        ShownPanels.Remove(name);
        if (isShow)
        {
            ShownPanels.Insert(0, name);
        }
    }

    private static void StartClosing(SceneObject panel, string name, bool isDestroy) =>
        panel.Components.OfType<UITweenHelperClose>().ToList().ForEach(closer => closer.Close(name, isDestroy));

    private static void Drop(UIManager manager, string panel)
    {
        if (manager.GetPanel(panel) is not null)
        {
            manager.HidePanel(panel, isDestroy: true);
        }
    }
}
