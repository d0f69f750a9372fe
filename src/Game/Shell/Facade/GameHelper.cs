namespace Tumbleway.Game;

/// <summary>
/// The facade through which modules reach shared services without knowing who provides them. The hooks, flags and texts stand
/// here; each further job (item listeners, saved values, panels, pool, payment) adds its operations from a file of its own.
/// </summary>
public static class GameHelper
{
    /// <summary>Seconds for which <see cref="isCoverShow"/> stays set.</summary>
    public const int coverShowTime = 10;

    private const int FirstTurnBasedLevel = 503;
    private const int LastTurnBasedLevel = 507;
    private const int ArenaLevel = 520;
    private const int SpecialLevel = 600;

    /// <summary>Seconds of the run for which holes stay covered.</summary>
    private static float coverLeft;

    public static Func<string, string> GetkeyByChs { get; set; } = text => text;
    public static Func<string, string> GetValueByKey { get; set; } = key => key;
    public static Func<string, string> GetValueByChs { get; set; } = text => text;
    public static judgeLanType? evtjudgeLanType { get; set; }
    public static isHasADS? evtIsHasADS { get; set; }
    public static PlayVideoDelegate? evtPlayVideo { get; set; }
    public static SendUseLog? evtSendUseLog { get; set; }

    /// <summary>Raised with item id and amount after coins or diamonds were spent, whatever for.</summary>
    public static Action<int, int>? ItemCharge { get; set; }

    public static Action? ShowStoreUI { get; set; }
    public static Action? UIUniversalViewCallback { get; set; }
    public static Action<string, int>? BridgeGP_setRanks { get; set; }

    public static bool IsGP => true;
    public static bool IsIos => false;
    public static bool isAndroid => false;
    public static bool isInternet => false;
    public static bool IsShowCodeBtn => false;

    /// <summary>Holes in the road are covered: after a revival and a flight, and for as long as the hero is a mech.</summary>
    public static bool isCoverShow
    {
        get => coverLeft > 0;
        set => coverLeft = value ? float.PositiveInfinity : 0;
    }

    public static bool isPkEnd { get; set; }

    /// <summary>False when a gameplay scene runs without the menus, which it must then not call.</summary>
    public static bool isFromLoading => UIManager.instance is { Exists: true };

    /// <summary>Covers holes for a while. It never shortens a longer time of grace.</summary>
    public static void CoverHoles() => coverLeft = MathF.Max(coverLeft, coverShowTime);

    /// <summary>Covers that had no end, as those for a mech, stay for a while yet.</summary>
    public static void UncoverHolesLater() => coverLeft = MathF.Min(coverLeft, coverShowTime);

    /// <summary>The run has gone on for a step.</summary>
    public static void CountCoverTime() => coverLeft -= Clock.Delta;

    public static string GetStrByKey([Names<LangVersionItem>] string key) => GetValueByKey(key);

    /// <summary>Takes a key as well as a Chinese source text.</summary>
    public static string GetStrByCHS([Names<LangVersionItem>] string text) => GetValueByKey(GetkeyByChs(text));

    /// <summary>As "6/9". Whoever has more than enough has "9/9".</summary>
    public static string Reached(int held, int needed) => $"{Math.Min(held, needed)}/{needed}";

    /// <summary>Translates a key or source text and fills its placeholders.</summary>
    public static string Format([Names<LangVersionItem>] string text, params ReadOnlySpan<object?> values) =>
        string.Format(GetStrByCHS(text), values);

    public static void ShowAlertTip([Names<LangVersionItem>] string text) => ShowAlertTipStright(GetStrByCHS(text));

    public static void ShowAlertTipWithKey([Names<LangVersionItem>] string key) => ShowAlertTipStright(GetValueByKey(key));

    public static void ShowAlertTipStright(string text) => UIManager.instance?.Tips.ShowNotice(text);

    /// <summary>Tells why something was not done.</summary>
    public static void ShowRefusal([Names<LangVersionItem>] string text) => UIManager.instance?.Tips.ShowRefusal(GetStrByCHS(text));

    public static bool judgeLanType(Language language) => evtjudgeLanType?.Invoke(language) ?? false;

    public static bool isposHasADS(int pos) => evtIsHasADS?.Invoke(pos) ?? false;

    public static bool isTurnBased(int levelId) => levelId is (>= FirstTurnBasedLevel and <= LastTurnBasedLevel) or ArenaLevel;

    public static bool isTurnBasedVS(int levelId) => levelId == ArenaLevel;

    public static bool isSpecialLevel(int levelId) => levelId == SpecialLevel;

    /// <summary>The part of a text at an index; an index out of range gives the first or the last part.</summary>
    public static string splitByIndex(string text, int index, char separator = '|')
    {
        var parts = text.Split(separator);
        return parts[Math.Clamp(index, 0, parts.Length - 1)];
    }

    public static string splitByIndex(string text, int index1, int index2, char separator1, char separator2) =>
        splitByIndex(splitByIndex(text, index1, separator1), index2, separator2);

    /// <summary>The number at <paramref name="level"/> in a list; -1 when there is none.</summary>
    public static int getIntFromString(string? text, int level, int index = 0, char separator = ',') =>
        int.TryParse(splitByIndex(text ?? "", level, separator), out var number) ? number : -1;

    public static int getIntFromString(string? text, int level, int index, char typeSeparator, char levelSeparator) =>
        getIntFromString(splitByIndex(text ?? "", index, typeSeparator), level, index, levelSeparator);

    // The game is offline: remote parameters answer with their default, and analytics go nowhere.
    public static int GetIntParamNet(string key, int defaultValue) => defaultValue;

    public static float GetFloatParamNet(string key, float defaultValue) => defaultValue;

    public static string GetStringParamNet(string key, string defaultValue) => defaultValue;

    public static void SendGPFirebaseLog(string eventName, string pageId, int isNewUser = 0) { }

    public static void sendLogButton(int page, int button, string other = "") { }

    public static void sendLogPage(int oldPage, int newPage, string other = "") { }
}
