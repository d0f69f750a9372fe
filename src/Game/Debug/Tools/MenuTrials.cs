namespace Tumbleway.Game;

/// <summary>
/// What further buttons of the hub and the title would do, for developers to try. See <see cref="HubExtras"/> and <see
/// cref="TitleExtras"/>.
/// </summary>
public static class MenuTrials
{
    private static readonly Dictionary<string, Action<HubExtras>> hub = new()
    {
        ["score"] = static hub => hub.showHighScoreUI(),
        ["shortfall"] = static hub => hub.onclickTest(),
        ["banner"] = static hub => hub.TestBanner(),
        ["share"] = static hub => hub.ShowUIShareFaceBook(),
        ["rank"] = static hub => hub.OnClickPkRank(),
        ["chests"] = static hub => hub.OnclickBoxMask(),
        ["mech"] = static hub => hub.OnClickMechPlane(),
        ["task"] = static _ => SelectSceneControl.Insatance?.OnEnterTask(),
        ["taskover"] = static _ => SelectSceneControl.Insatance?.OnExitTask(),
    };

    private static readonly Dictionary<string, Action<TitleExtras>> title = new()
    {
        ["classic"] = static title =>
        {
            title.OnClickClassic();
            SelectModelUI.s_instance!.StartGame();
        },
        ["lucky"] = static title => title.OnClickPackageLucky(),
        ["jigsaw"] = static title => title.OnClickPuzzle(),
        ["share"] = static title => title.OnclickShare(),
        ["age"] = static title => title.OnClickSuitableAge(),
        ["help"] = static title => title.OpenKefu(),
        ["music"] = static title => title.OnClickTestMusic(),
    };

    public static string OfHub => string.Join('|', hub.Keys);

    public static string OfTitle => string.Join('|', title.Keys);

    public static string UseHub(string part) => Use(UIMain.instance.OrNull(), hub, part);

    public static string UseTitle(string part) => Use(SelectModelUI.s_instance.OrNull(), title, part);

    private static string Use<T>(Component? menu, Dictionary<string, Action<T>> parts, string part) where T : Component
    {
        if (menu is not { IsLive: true } || menu.Owner.Get<T>() is not { } extras)
        {
            return "That menu isn't open.";
        }
        if (!parts.TryGetValue(part, out var use))
        {
            return $"It has no {part}.";
        }
        use(extras);
        return "OK";
    }
}
