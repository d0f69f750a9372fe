namespace Tumbleway.Game;

/// <summary>Where the adverts come from. It answers by messages to an object of the scene, whose name it is told.</summary>
public abstract class IPlat
{
    public abstract bool HasAdType(string platName, AdType type);

    /// <summary>Answers with "onStartShow", then with "onPlaySuccess" or "onPlayFail", then with "onClose".</summary>
    public abstract void ShowAd(int position, AdType type, AdDetail item);

    /// <summary>Calls back once, with an empty text if there is none.</summary>
    public abstract void GetAdConfig(Action<string> callback);

    public abstract string GetDefaultAdConfig();

    /// <summary>Answers for each unit with "onLoadSuccess" or "onLoadFail".</summary>
    public abstract void LoadAd(AdType poolType, IReadOnlyList<AdDetail> items);

    /// <summary>For a platform that counts presses; none are counted.</summary>
    public virtual void SendFirebaseLog(string category, string action) { }

    public abstract int GetBannerHeight();

    public abstract bool IsBannerShown();

    public abstract void HideBanner();

    public abstract void setEventObjName(string name);

    /// <summary>What a unit's every answer brings back under "revert".</summary>
    protected static Dictionary<string, object?> Echo(AdType poolType, AdDetail detail) => new()
    {
        ["channel"] = detail.mAdPlat,
        ["ecpm"] = detail.mAdUnitECPM,
        ["limit"] = detail.mAdUnitLimit,
        ["unitType"] = (int)detail.mAdUnitType,
        ["unit"] = detail.mAdUnitID,
        ["pool"] = (int)poolType,
    };
}

public static class PlatManager
{
    public static IPlat CurrentPlat { get => field ??= new CardPlat(); set; }
}
