/*
 * Keeps the road library's counters, dates, flags and sound volumes in the plain settings under
 * fixed keys. The first read of Instance builds the shared object, and its constructor notes the
 * first start and counts the session. Counters and flags are read from Settings at each call, with
 * no copy here, so a write shows at once. The music and effects volumes are fields instead: they
 * reach the settings through SaveSettings and come back through LoadSettings.
 */
namespace Tumbleway.Game;

/// <summary>The road library's own settings and its tally of sessions, plays, falls and rating questions.</summary>
public class ConfigParams
{
    private const string InstallDateKey = "InstallDateInSecs";
    private const string SessionsKey = "TotalSessions";
    private const string FirstStartKey = "FirstStart";
    private const string PlaysKey = "PlaysCount";
    private const string DeathsKey = "DeathsCount";
    private const string MusicVolumeKey = "MusicVol";
    private const string EffectsVolumeKey = "FXVol";
    private const string RatedKey = "Rated";
    private const string RateAskedKey = "AskRate";
    private const string RateQuestionDayKey = "LastRateQuestion";
    private const string NeverAskKey = "NeverAskForRate";
    private const string ShownOnceKey = "PondrelShowAtLeastOnce";

    private static ConfigParams? instance;

    public float masterVolume = 1;
    public float musicVolume = 1;
    public float fxVolume = 1;
    public string thousandsSeparator = ",";
    public string decimalSeparator = ".";

    protected ConfigParams()
    {
        using var together = Settings.Together();
        // Writes back the date already stored and takes the present moment only if there is none,
        // so later starts keep the first date. The next line does the same with its text.
        Settings.SetInt(InstallDateKey, Settings.GetInt(InstallDateKey, DateUtil.ConvertToInt32(Clock.Now)));
        Settings.SetString(FirstStartKey, Settings.GetString(FirstStartKey, StringUtil.GetTimeNow()));
        Settings.SetInt(SessionsKey, sessionsCount + 1);
    }

    /// <summary>
    /// The settings hold the number of a member, so a new order would change what a stored choice
    /// means.
    /// </summary>
    public enum Quality
    {
        Low,
        Med,
        High,
    }

    public static ConfigParams Instance => instance ??= new ConfigParams();

    public DateTime installDateTime => DateUtil.ConvertToDateTime(Settings.GetInt(InstallDateKey));

    public int daysFromFirstStart => DaysSince(FirstStartKey);

    public int daysFromLastRateQuestion => DaysSince(RateQuestionDayKey);

    public int sessionsCount => Settings.GetInt(SessionsKey);

    public int PlaysCount => Settings.GetInt(PlaysKey);

    public int DeathsCount => Settings.GetInt(DeathsKey);

    public bool alreadyRated => Settings.GetInt(RatedKey) == 1;

    public bool rateAsked => Settings.GetInt(RateAskedKey) == 1;

    public bool neverAskForRate => Settings.GetInt(NeverAskKey) == 1;

    public bool WasShownOnce => Settings.GetInt(ShownOnceKey) == 1;

    /// <summary>
    /// The key is the enum's own name, so renaming Quality would lose the stored choice.
    /// </summary>
    public Quality GetQualitySettings() => (Quality)Settings.GetInt(nameof(Quality), (int)GetDefaultSettingsByDevice());

    /// <summary>Every desktop gets the best; the engine lowers its own drawing quality when it must.</summary>
    public Quality GetDefaultSettingsByDevice() => Quality.High;

    /// <summary>
    /// Looks at the two final answers only; spacing the questions by days or sessions is up to the
    /// caller.
    /// </summary>
    public bool CanAskForRate() => !alreadyRated && !neverAskForRate;

    public void RateGame() => Settings.SetInt(RatedKey, 1);

    public void NeverAskForRate() => Settings.SetInt(NeverAskKey, 1);

    public void RateQuestionAsked()
    {
        Settings.SetString(RateQuestionDayKey, StringUtil.GetTimeNow());
        Settings.SetInt(RateAskedKey, 1);
    }

    public void SetPondrelShowAtLeastOnce() => Settings.SetInt(ShownOnceKey, 1);

    public void IncrementPlaysCount() => Settings.SetInt(PlaysKey, PlaysCount + 1);

    public void IncrementDeathsCount() => Settings.SetInt(DeathsKey, DeathsCount + 1);

    /// <summary>
    /// Sessions, dates, rating answers and volumes stay.
    /// </summary>
    public void ResetProgress()
    {
        Settings.Remove(PlaysKey);
        Settings.Remove(DeathsKey);
        Settings.Remove(ShownOnceKey);
    }

    public virtual void SaveSettings()
    {
        Settings.SetFloat(MusicVolumeKey, musicVolume);
        Settings.SetFloat(EffectsVolumeKey, fxVolume);
    }

    public virtual void LoadSettings()
    {
        // The present value is the fallback, so a missing key changes nothing.
        musicVolume = Settings.GetFloat(MusicVolumeKey, musicVolume);
        fxVolume = Settings.GetFloat(EffectsVolumeKey, fxVolume);
    }

    /// <summary>
    /// The text holds a day without its hour, so counting starts at midnight: a day noted at 23:00
    /// is 1 day ago two hours later. A missing key gives 0, just like today.
    /// </summary>
    private static int DaysSince(string key) =>
        Settings.Find(key) is { } day ? (Clock.Now - StringUtil.FromStringToDate(day)).Days : 0;
}
