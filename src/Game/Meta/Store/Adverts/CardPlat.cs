namespace Tumbleway.Game;

/// <summary>
/// The game's own adverts: cards with a hero and a tip, from the packaged configuration. Nothing is sent anywhere. Two of its
/// platforms only exist to be tried out: one fails to load, the other never says a word once it is shown.
/// </summary>
public sealed class CardPlat : IPlat
{
    private const string Cards = "cards";
    private const string Broken = "broken";
    private const string Silent = "silent";

    private const string Configuration = "data/adverts";
    private const string Extension = ".json";

    /// <summary>Milliseconds.</summary>
    private const int LoadTime = 200;

    private const int BannerHeight = 90;

    private string eventObject = "";
    private bool isBannerShown;

    /// <summary>Developers get one with faults, adverts between screens and a banner.</summary>
    private static string ConfigurationPath => Configuration + (Device.HasDeveloperTools ? "-dev" : "");

    public override bool HasAdType(string platName, AdType type) =>
        platName is Cards or Broken or Silent && type is AdType.AD or AdType.Video or AdType.Banner;

    public override void GetAdConfig(Action<string> callback) =>
        ADStringCallback.newInstance("getADConfig", callback)
            .Owner.Send(ADStringCallback.METHOD, Content.ReadText(ConfigurationPath, Extension) ?? "");

    public override string GetDefaultAdConfig() => """
        {
          "status": 1,
          "coverParam": [{ "site": 0, "rate": 100, "limit": 2 }],
          "data": [
            { "pool_type": 0, "ad_detail": ["cards|||spare-0|0|20|1"] },
            { "pool_type": 1, "ad_detail": ["cards|||spare-1|1|20|1"] }
          ]
        }
        """;

    public override void setEventObjName(string name) => eventObject = name;

    public override void LoadAd(AdType poolType, IReadOnlyList<AdDetail> items)
    {
        foreach (var item in items)
        {
            GHandler.WaitForMillSeconds(LoadTime, () => Tell(item.mAdPlat == Broken ? "onLoadFail" : "onLoadSuccess", poolType, item));
        }
    }

    public override void ShowAd(int position, AdType type, AdDetail item)
    {
        if (item.mAdPlat == Silent)
        {
            return;
        }

        Tell("onStartShow", type, item);
        if (type == AdType.Banner)
        {
            isBannerShown = true;
            Tell("onPlaySuccess", type, item);
            return;
        }

        VideoCard.Show(watched =>
        {
            // Nobody has to watch what comes between two screens.
            Tell(watched || position > 0 ? "onPlaySuccess" : "onPlayFail", type, item);
            Tell("onClose", type, item);
        });
    }

    public override int GetBannerHeight() => isBannerShown ? BannerHeight : 0;

    public override bool IsBannerShown() => isBannerShown;

    public override void HideBanner() => isBannerShown = false;

    private void Tell(string message, AdType poolType, AdDetail item) => World.Find(eventObject)?.Send(message, Json.Write(
        new Dictionary<string, object?> { ["revert"] = Echo(poolType, item), ["ecpm"] = item.mAdUnitECPM }));
}
