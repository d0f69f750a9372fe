namespace Tumbleway.Game;

/// <summary>The word of the day: its letters are collected over several runs, and the full word is paid once.</summary>
public sealed class WordTaskManger
{
    public const string Table = "wordAttr";
    private const string CurrentWordKey = "Current_Word_ID";
    private const string DayKey = "NOW_Time";
    private const string ProgressKey = "MissionKey_";
    private const string PaidKey = "boxState";
    private const char Separator = '_';
    private const string Lit = "1";
    private const string Unlit = "0";

    private List<WordTaskConfig> words = [];

    private WordTaskManger() { }

    public static WordTaskManger instance => field ??= new WordTaskManger();

    /// <summary>A word that the table lacks gives way to its first one.</summary>
    public int CurrentTaskID
    {
        get => Settings.GetInt(CurrentWordKey) is var saved && words.Exists(word => word.taskId == saved) ? saved : words.FirstOrDefault()?.taskId ?? 0;
        set => Settings.SetInt(CurrentWordKey, value);
    }

    public string TaskKey => $"{ProgressKey}{CurrentTaskID}";

    public void initData()
    {
        words = FileUtil.LoadRows<WordTaskConfig>(Table, _ => initData());
        UpdateSaveTime();
    }

    /// <summary>Null only while there are no words.</summary>
    public WordTaskConfig? GetCurrentWordConfig() => words.Find(word => word.taskId == CurrentTaskID);

    /// <summary>
    /// Which letters of the current word have been found, in their order. A word that was full stays full in another language; other
    /// progress of another length counts for nothing.
    /// </summary>
    public List<bool> UnReleaseWordState(int count)
    {
        var states = Settings.GetString(TaskKey).Split(Separator);
        return Array.TrueForAll(states, static state => state == Lit) ? [.. Enumerable.Repeat(true, count)]
            : states.Length == count ? [.. states.Select(static state => state == Lit)]
            : [.. new bool[count]];
    }

    /// <summary>The letters that are still to be found. One that the word needs twice more stands there twice.</summary>
    public List<string> MissingLetters()
    {
        var letters = GetCurrentWordConfig()?.wordlist ?? [];
        return [.. letters.Zip(UnReleaseWordState(letters.Count)).Where(static entry => !entry.Second).Select(static entry => entry.First)];
    }

    /// <summary>Remembers the letters that the word row shows as found.</summary>
    public void UpdateTaskData(List<bool> found) =>
        Settings.SetString(TaskKey, string.Join(Separator, found.ConvertAll(isFound => isFound ? Lit : Unlit)));

    public bool IsComplete() =>
        GetCurrentWordConfig() is { wordlist: { Count: > 0 } letters } && UnReleaseWordState(letters.Count).TrueForAll(isFound => isFound);

    /// <summary>The word was paid.</summary>
    public bool BoxState() => Settings.GetInt(PaidKey) == 1;

    /// <summary>Pays a full word, and tells so. Every end of a run may call it, and the hub does for runs that were left.</summary>
    /// <returns>Whether it was paid now.</returns>
    public bool ShowTip()
    {
        if (BoxState() || !IsComplete() || GetCurrentWordConfig() is not { } word)
        {
            return false;
        }

        using (Settings.Together())
        {
            Settings.SetInt(PaidKey, 1);
            word.getAwaardGift();
        }
        WordRewardUI.Show(word);
        return true;
    }

    /// <summary>Nobody will cheer for a full word any more, so the hub pays it with what else was left.</summary>
    public void Leave()
    {
        if (IsComplete() && !BoxState())
        {
            using var together = Settings.Together();
            Settings.SetInt(PaidKey, 1);
            LeftPrizes.Promise("letters", GetCurrentWordConfig()!.listItemReward);
        }
    }

    /// <summary>Another date brings another word.</summary>
    public void UpdateSaveTime()
    {
        var (today, saved) = ($"{Clock.Today:yyyyMMdd}", Settings.GetString(DayKey));
        if (saved == today)
        {
            return;
        }

        using var together = Settings.Together();
        if (saved != "")
        {
            Leave();
            Settings.Remove(TaskKey);
            Settings.Remove(PaidKey);
            if (words.FindAll(word => word.taskId != CurrentTaskID) is [_, ..] others)
            {
                CurrentTaskID = Chance.Pick(others).taskId;
            }
        }
        Settings.SetString(DayKey, today);
    }
}
