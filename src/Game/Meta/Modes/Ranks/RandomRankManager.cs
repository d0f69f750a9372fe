namespace Tumbleway.Game;

/// <summary>
/// Names and faces for the toys of the town whom the player meets as rivals. A name is a first and a last syllable, such as "Bolino":
/// it is saved in Latin letters, and shown in those that the player reads.
/// </summary>
public sealed class RandomRankManager
{
    public const string Random_Rank_File_Name = "randomRank";

    /// <summary>Those of the town's folk, in the order of their items.</summary>
    private static readonly List<string> Faces = ["HeroHead01", "HeroHead02", "HeroHead03", "HeroHead04", "HeroHead05"];

    private ILookup<bool, RandomRank> syllables = Enumerable.Empty<RandomRank>().ToLookup(static row => row.IsFirst);

    public static RandomRankManager instance { get; } = new();

    /// <summary>Every name that there can be.</summary>
    public IEnumerable<string> randoms =>
        syllables[true].SelectMany(first => syllables[false].Select(last => first.EnglishName + last.EnglishName));

    public void InitData()
    {
        var rows = FileUtil.LoadRows<RandomRank>(Random_Rank_File_Name, _ => InitData(), FileUtil.HasRows);
        syllables = rows.ToLookup(static row => row.IsFirst);
    }

    public string GetRandomName() =>
        string.Concat(new[] { true, false }.Select(isFirst => Chance.Pick([.. syllables[isFirst]]).EnglishName));

    public string GetRandomIcon() => Chance.Pick(Faces);

    /// <summary>The item of who has such a face.</summary>
    public static int FolkOf(string icon) => (int)ItemIDCustom.Companion + Math.Max(0, Faces.IndexOf(icon));

    /// <summary>The name in the player's letters. What is no toy's name stays as it is.</summary>
    public string Read(string name) =>
        syllables[true].FirstOrDefault(row => name.StartsWith(row.EnglishName, StringComparison.Ordinal)) is { } first
        && syllables[false].FirstOrDefault(row => first.EnglishName + row.EnglishName == name) is { } last
            ? first.Spelled + last.Spelled
            : name;
}

/// <summary>A row of data/randomRank.xml: a syllable in the letters of each language.</summary>
public sealed class RandomRank
{
    [RowId] public int ID;

    /// <summary>It begins a name; the others end one.</summary>
    public bool IsFirst;

    public string EnglishName = "";
    public string ChineseName = "";
    public string RussianName = "";
    public string JapaneseName = "";

    public string Spelled => languageManager.instance.curLanguageType switch
    {
        Language.Chinese or Language.ChineseSimplified or Language.ChineseTraditional => ChineseName,
        Language.Russian => RussianName,
        Language.Japanese => JapaneseName,
        _ => EnglishName,
    };
}
