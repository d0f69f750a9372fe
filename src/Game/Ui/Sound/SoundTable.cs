namespace Tumbleway.Game;

/// <summary>
/// The table "Audios/MusicData": one line "key:clip|clip" for each sound, with a clip per hero, pet or variant. A single clip is for all.
/// Where one would be heard too often, several stand in its place, parted by commas, and take turns. Behind the key of a warning
/// stands a "!": the music makes room for it. Behind that of a fanfare stands a "*": only one rings at a time.
/// </summary>
public sealed class SoundTable
{
    private const string Folder = "Audios/";
    private const string EnglishFolder = Folder + "ENGAudios/";
    private const string MondryFolder = "Mondry/";

    private const char WarningMark = '!';
    private const char FanfareMark = '*';
    private const string Fanfare = "*";

    private readonly Dictionary<string, Turns[]> clipNames = [];
    private readonly Dictionary<string, string> warnings = [];

    /// <summary>For each clip that takes turns with others, the first of them; for a fanfare, that it is one.</summary>
    private readonly Dictionary<string, string> kinds = [];

    private readonly Dictionary<SoundClip, TuneChords?> chords = [];
    private readonly Dictionary<(string Name, bool IsCommon, bool IsMondry), SoundClip?> found = [];

    public SoundTable()
    {
        var text = Content.ReadText(Folder + "MusicData", ".txt") ?? "";
        foreach (var line in text.Replace("\r", "").Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.Split(':') is [var key, var list, ..] && clipNames.TryAdd(key.TrimEnd(WarningMark, FanfareMark), ClipsOf(list)))
            {
                Classify(key, list);
            }
            else
            {
                Log.Error($"{Folder}MusicData: the line '{line}' has no ':' or repeats a key.");
            }
        }
    }

    /// <summary>The clips that the table names and the content lacks. In play they are simply silent.</summary>
    public IEnumerable<string> Missing => AllNames.Where(name => Load(name, false, false) is null && Load(name, false, true) is null);

    /// <summary>The paths of the clips that no key names.</summary>
    public IEnumerable<string> Unused => Content.List(Folder, SoundClip.Extension)
        .Except(AllNames.SelectMany(name => PathsOf(name, false, false).Concat(PathsOf(name, false, true))));

    private IEnumerable<string> AllNames => clipNames.Values.SelectMany(places => places).SelectMany(place => place.Names).Where(name => name != "").Distinct();

    public int CountOf(string key) => clipNames.GetValueOrDefault(key)?.Length ?? 0;

    public bool Has(string key, int index) => CountOf(key) is var count && index >= 0 && (index < count || count == 1);

    /// <summary>The key of the warning that the clip is, if it is one: whoever doesn't hear it gets hurt.</summary>
    public string? WarningOf(SoundClip clip) => warnings.GetValueOrDefault(clip.Name);

    /// <summary>The same for all clips that take turns, and for all fanfares.</summary>
    public string KindOf(SoundClip clip) => kinds.GetValueOrDefault(clip.Name, clip.Name);

    public bool IsFanfare(SoundClip clip) => KindOf(clip) == Fanfare;

    /// <param name="isCommon">The clip has no words, so no English variant is looked for.</param>
    public SoundClip? Find(string key, int index, bool isCommon = false, bool isMondry = false)
    {
        if (Has(key, index))
        {
            var name = clipNames[key][CountOf(key) == 1 ? 0 : index].Next();
            var clip = Load(name, isCommon, isMondry);
            if (clip is null && name != "")
            {
                Log.ErrorOnce($"{Folder}MusicData: the sound '{key}' names the clip '{name}', which doesn't exist");
            }
            return clip;
        }
        // What shall have no sound has no key, a key without clips, or a negative index.
        var isSilent = key == "" || index < 0 || clipNames.GetValueOrDefault(key) is [];
        if (!isSilent)
        {
            Log.ErrorOnce($"{Folder}MusicData: the sound '{key}' has {CountOf(key)} clips, and none with the index {index}");
        }
        return null;
    }

    /// <summary>The chords of a tune, if it has any beside it.</summary>
    public TuneChords? ChordsOf(SoundClip? clip)
    {
        if (clip is null)
        {
            return null;
        }
        if (!chords.TryGetValue(clip, out var known))
        {
            chords[clip] = known = TuneChords.Of(clip);
        }
        return known;
    }

    /// <summary>Looks for each clip and reads its length and chords, one a step, so that no run has to.</summary>
    public IEnumerator<Wait> FindAll()
    {
        foreach (var name in AllNames)
        {
            Load(name, isCommon: true, isMondry: false);
            ChordsOf(Load(name, isCommon: false, isMondry: false));
            yield return Wait.Step;
        }
    }

    private void Classify(string key, string list)
    {
        foreach (var names in list.Split('|').Select(static place => place.Split(',').Select(static name => Path.GetFileName(name)).ToArray()))
        {
            foreach (var name in names)
            {
                if (key.EndsWith(WarningMark))
                {
                    warnings[name] = key;
                }
                if (key.EndsWith(FanfareMark))
                {
                    kinds[name] = Fanfare;
                }
                kinds.TryAdd(name, names[0]);
            }
        }
    }

    private static Turns[] ClipsOf(string list) => list == "" ? [] : [.. list.Split('|').Select(names => new Turns(names.Split(',')))];

    private static string[] PathsOf(string name, bool isCommon, bool isMondry)
    {
        var path = isMondry ? MondryFolder + name : name;
        string[] paths = isCommon ? [Folder + path] : [$"{EnglishFolder}{path}_en", Folder + path];
        return isMondry ? [.. paths, Folder + name] : paths;
    }

    private SoundClip? Load(string name, bool isCommon, bool isMondry)
    {
        if (!found.TryGetValue((name, isCommon, isMondry), out var clip))
        {
            clip = PathsOf(name, isCommon, isMondry).Select(SoundClip.Load).FirstOrDefault(candidate => candidate is not null);
            found[(name, isCommon, isMondry)] = clip;
        }
        return clip;
    }

    /// <summary>The clips of one place, of which each plays in turn.</summary>
    private sealed class Turns(string[] names)
    {
        private int latest = -1;

        public string[] Names => names;

        public string Next() => names[latest = (latest + 1) % names.Length];
    }
}
