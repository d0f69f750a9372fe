namespace Tumbleway.Game;

/// <summary>
/// Chooses the language at the start and translates by key or by Chinese source text. Every label asks it by itself.
/// </summary>
public sealed class languageManager : Component
{
    public const string TableName = "languageConfig";

    private const string EnglishSuffix = "_en";

    private readonly Dictionary<string, LangVersionItem> lastByKey = [];
    private readonly Dictionary<string, LangVersionItem> firstBySource = [];
    private readonly Dictionary<string, LangVersionItem> lastBySource = [];

    public static languageManager instance { get; private set; } = null!;

    public List<LangVersionItem> LanguageConfList { get; private set; } = [];
    public Language curLanguageType { get; private set; }
    public bool IsChinese => curLanguageType is Language.Chinese or Language.ChineseSimplified;

    /// <summary>The language for a system tag such as "pt-BR".</summary>
    public static Language Choose(string tag) => tag.ToLowerInvariant().Split('-') switch
    {
        ["zh", "hant" or "tw" or "hk" or "mo", ..] => Language.ChineseTraditional,
        ["zh", ..] => Language.Chinese,
        ["ja", ..] => Language.Japanese,
        ["ru", ..] => Language.Russian,
        ["pt", ..] => Language.Portuguese,
        ["id" or "in", ..] => Language.Indonesian,
        ["fr", ..] => Language.French,
        ["tr", ..] => Language.Turkish,
        ["pl", ..] => Language.Polish,
        _ => Language.English,
    };

    public static bool HasChinese(ReadOnlySpan<char> text) => text.ContainsAnyInRange('\u4E00', '\u9FFF');

    public bool isLanType(Language tempLan) => tempLan == curLanguageType;

    public void initData()
    {
        LanguageConfList = FileUtil.LoadRows<LangVersionItem>(TableName, isUsable: FileUtil.HasRows);
        lastByKey.Clear();
        firstBySource.Clear();
        lastBySource.Clear();
        foreach (var row in LanguageConfList)
        {
            lastByKey[row.langKey] = row;
            lastBySource[row.CHS] = row;
            firstBySource.TryAdd(row.CHS, row);
        }
    }

    /// <summary>A text without a row comes back as it is, here and in the other lookups.</summary>
    public string GetKeyByCHS(string ch) => firstBySource.GetValueOrDefault(ch)?.langKey ?? ch;

    public string GetLanguageStrByKey(string key) => lastByKey.GetValueOrDefault(key)?.In(curLanguageType) ?? key;

    /// <summary>
    /// Reports a Chinese text that has no row and is no translation either. To players who read Chinese any text that was put together
    /// is one.
    /// </summary>
    public string GetLanguageStrByCHS(string key)
    {
        if (lastBySource.TryGetValue(key, out var row))
        {
            return row.In(curLanguageType);
        }
        if (HasChinese(key) && curLanguageType is not (Language.Chinese or Language.ChineseSimplified or Language.ChineseTraditional)
            && !LanguageConfList.Exists(other => other.In(curLanguageType) == key))
        {
            Log.ErrorOnce($"The Key{key}is not Exist!");
        }
        return GetLanguageStrByKey(key);
    }

    /// <summary>The wording for a key or a Chinese source text.</summary>
    public string Translate(string text) => GetLanguageStrByKey(GetKeyByCHS(text));

    /// <summary>The name of a picture's variant in this language.</summary>
    public string GetSpriteName(string str) => curLanguageType switch
    {
        Language.English => WithEnglishSuffix(str),
        Language.Indonesian => str + "_indon",
        Language.Japanese => str + "_jap",
        Language.Portuguese => str + "_por",
        Language.Russian => str + "_rus",
        Language.ChineseTraditional => str + "_cht",
        _ => str,
    };

    public string GetSpriteNameExcpCHT(string str) => curLanguageType switch
    {
        Language.ChineseTraditional => WithEnglishSuffix(str),
        Language.Russian => str,
        _ => GetSpriteName(str),
    };

    protected override void Created()
    {
        instance = this;
        Owner.Root.SurvivesSceneLoads = true;
        curLanguageType = Choose(Device.Language);
        initData();

        GameHelper.evtjudgeLanType += isLanType;
        GameHelper.GetkeyByChs = GetKeyByCHS;
        GameHelper.GetValueByKey = GetLanguageStrByKey;
        GameHelper.GetValueByChs = GetLanguageStrByCHS;
        Label.Translate = Translate;
        Lettering.Language = LetteringTag();
    }

    protected override void Destroyed() => Label.Translate = null;

    private static string WithEnglishSuffix(string name) => name.Contains(EnglishSuffix) ? name : name + EnglishSuffix;

    /// <summary>Picks the fonts: some characters have another form in Chinese and Japanese.</summary>
    private string LetteringTag() => curLanguageType switch
    {
        Language.Chinese or Language.ChineseSimplified => "zh-Hans",
        Language.ChineseTraditional => "zh-Hant",
        Language.Japanese => "ja",
        Language.Russian => "ru",
        Language.Portuguese => "pt",
        Language.Indonesian => "id",
        _ => "en",
    };
}
