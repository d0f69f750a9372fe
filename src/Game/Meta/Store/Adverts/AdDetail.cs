namespace Tumbleway.Game;

/// <summary>Where an advert unit stands between being asked for and being shown.</summary>
public enum AdUnitState
{
    Idle,
    Loading,
    Ready,

    /// <summary>Held back for a moment after a failure.</summary>
    Failed,
}

/// <summary>One advert unit of a pool, as the configuration lists it, and how far its loading has come.</summary>
public sealed class AdDetail
{
    private const char Separator = '|';
    private const int Fields = 7;

    public string mAdPlat { get; init; } = "";
    public string mAdAppID { get; init; } = "";
    public string mAdAppKey { get; init; } = "";
    public string mAdUnitID { get; init; } = "";
    public AdType mAdUnitType { get; init; }

    /// <summary>Plays a day.</summary>
    public int mAdUnitLimit { get; init; }

    /// <summary>What it earns: higher ones are loaded and shown first.</summary>
    public float mAdUnitECPM { get; init; }

    public AdType mPoolType { get; init; }

    // Set by each request to show it.
    public bool bottom { get; set; }
    public string? bgColor { get; set; }

    public AdUnitState State { get; set; }
    public int LoadFailures { get; set; }

    /// <summary>In seconds of <see cref="Clock.RealTime"/>.</summary>
    public float FailedAt { get; set; }

    /// <summary>Fires when a load gets no answer.</summary>
    public AdTimer? Timeout { get; set; }

    /// <summary>Reads "platform|application|key|unit|type|daily limit|value"; null for anything else, and the log tells why.</summary>
    public static AdDetail? Parse(string text, AdType pool)
    {
        var fields = text.Split(Separator, StringSplitOptions.TrimEntries);
        var unitType = (int)AdType.Null;
        var fault = fields.Length < Fields ? $"广告详情格式不正确: {text}, 分割长度小于[{Fields}]"
            : fields[0] == "" ? "平台名称不能为空字符"
            : !int.TryParse(fields[4], out unitType) || unitType == (int)AdType.Null ? $"指定广告类型不正确： {fields[4]}"
            : null;
        if (fault is not null)
        {
            LogHelper.logI("{0}", fault);
            return null;
        }

        return new AdDetail
        {
            mAdPlat = fields[0],
            mAdAppID = fields[1],
            mAdAppKey = fields[2],
            mAdUnitID = fields[3],
            mAdUnitType = (AdType)unitType,
            mAdUnitLimit = int.TryParse(fields[5], out var limit) ? limit : 0,
            mAdUnitECPM = float.TryParse(fields[6], System.Globalization.CultureInfo.InvariantCulture, out var value) ? value : 0,
            mPoolType = pool,
        };
    }

    public override string ToString() =>
        $"广告平台[{mAdPlat}] 广告类型[{mAdUnitType}] 广告ID[{mAdAppID}] 广告单元[{mAdUnitID}] 日上限[{mAdUnitLimit}] ECPM[{mAdUnitECPM}] ";
}
