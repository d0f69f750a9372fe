namespace Tumbleway.Game;

/// <summary>The road library's own settings and its tally of sessions, plays and falls.</summary>
public class ConfigParams
{
    private const string InstallDateKey = "InstallDateInSecs";
    private const string SessionsKey = "TotalSessions";
    private const string FirstStartKey = "FirstStart";
    private const string PlaysKey = "PlaysCount";
    private const string DeathsKey = "DeathsCount";
    private const string MusicVolumeKey = "MusicVol";
    private const string EffectsVolumeKey = "FXVol";

    private static ConfigParams? instance;

    public float masterVolume = 1;
    public float musicVolume = 1;
    public float fxVolume = 1;
    public string thousandsSeparator = ",";
    public string decimalSeparator = ".";

    protected ConfigParams()
    {
        using var together = Settings.Together();
        Settings.SetInt(InstallDateKey, Settings.GetInt(InstallDateKey, DateUtil.ConvertToInt32(Clock.Now)));
        Settings.SetString(FirstStartKey, Settings.GetString(FirstStartKey, StringUtil.GetTimeNow()));
        Settings.SetInt(SessionsKey, sessionsCount + 1);
    }

    public enum Quality
    {
        Low,
        Med,
        High,
    }

    public static ConfigParams Instance => instance ??= new ConfigParams();

    public DateTime installDateTime => DateUtil.ConvertToDateTime(Settings.GetInt(InstallDateKey));

    public int daysFromFirstStart => (Clock.Now - StringUtil.FromStringToDate(Settings.GetString(FirstStartKey))).Days;

    public int sessionsCount => Settings.GetInt(SessionsKey);

    public int PlaysCount => Settings.GetInt(PlaysKey);

    public int DeathsCount => Settings.GetInt(DeathsKey);

    public Quality GetQualitySettings() => (Quality)Settings.GetInt(nameof(Quality), (int)Quality.High);

    public void IncrementPlaysCount() => Settings.SetInt(PlaysKey, PlaysCount + 1);

    public void IncrementDeathsCount() => Settings.SetInt(DeathsKey, DeathsCount + 1);

    public void ResetProgress()
    {
        Settings.Remove(PlaysKey);
        Settings.Remove(DeathsKey);
    }

    public virtual void SaveSettings()
    {
        Settings.SetFloat(MusicVolumeKey, musicVolume);
        Settings.SetFloat(EffectsVolumeKey, fxVolume);
    }

    public virtual void LoadSettings()
    {
        musicVolume = Settings.GetFloat(MusicVolumeKey, musicVolume);
        fxVolume = Settings.GetFloat(EffectsVolumeKey, fxVolume);
    }
}
