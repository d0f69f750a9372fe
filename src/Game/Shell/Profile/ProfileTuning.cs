namespace Tumbleway.Game;

/// <summary>The numbers and switches that the profile carries for others to read; content/Shell/Services.xml sets them.</summary>
public abstract class ProfileTuning : ProfileValues
{
    public const int StoreBuy10DiamondNeedAdsTimes = 1;
    public const int StoreBuy50DiamondNeedAdsTimes = 5;
    public const int StoreBuy1000CoinNeedAdsTimes = 1;
    public const int StoreBuy5000CoinNeedAdsTimes = 5;
    public const int StoreDailyGet10DiamondTimesLimit = 1;
    public const int StoreDailyGet50DiamondTimesLimit = 1;
    public const int StoreDailyGet1000CoinTimesLimit = 1;
    public const int StoreDailyGet5000CoinTimesLimit = 1;
    public const int GetVIPByAdsNeedCount = 30;

    /// <summary>Days.</summary>
    public const int VipDuration = 7;

    /// <summary>The cruising speed that a stalled runner is given.</summary>
    public float PLAYER_NPC_InitSpeed = 15;

    public bool isAllResourcePackage;
    public bool isOpenPush;
    public bool isNoCharge;
    public bool isADSActive;

    /// <summary>A rewarded video grants at once, without playing.</summary>
    public bool isGPSpecialVersion;

    /// <summary>Seconds between the computer racers' looks ahead.</summary>
    public float JianceJ = 0.3f;

    // Random power-ups: the metres between two, the chance that a due one appears, and which.
    public float minPropCreateDistance = 400;
    public float maxPropCreateDistance = 600;
    public float propCreateProbability = 1;
    public ItemRandom[] propIds = [];

    // Skateboard pieces and materials: seconds between drops, the most in a run and in a day, and chances from 0 to 1.
    public float GameRefreshPieceIntervalMin;
    public float GameRefreshPieceIntervalMax;
    public float GameRefreshMatIntervalMin;
    public float GameRefreshMatIntervalMax;
    public int GameGotPieceMax;
    public int GameGotMatMax;
    public int GameDailyGotPieceMax;
    public int GameDailyGotMatMax;
    public float GameGotPieceRate;
    public float GameGotMatRate;
    public float WatchADGotPieceRate;
    public int VIPWatchADWithSkateBoardMax;

    // While the player is free of adverts: at which places, and how often a day, a reward comes without its video.
    public List<CommonVideoType> FreeWatchADPosList = [];
    public int FreeWatchADLimit;
    public bool IgnoreFreeWatchADLimit;

    /// <summary>Seconds.</summary>
    public float InterstitialInterval = 30;

    /// <summary>Behind a banner that is narrower than the screen.</summary>
    public Colour BannerBGColor = Colour.Black;

    /// <summary>Seconds.</summary>
    public float RankRefreshInterval = 60;

    public int defaultRandomSkinRate = 30;
    public int defaultRandomPackageRateInMain = 50;

    /// <summary>Year, month and day, joined by "-".</summary>
    public string activityStartTime = "";

    public string activityEndTime = "";

    public int _renderWidth = 480;
    public int _renderHeight = 480;

    private static readonly int[] InvitationCounts = [7, 20, 5, 6, 4, 2, 6];

    public static bool isOpenRedeemCode => false;
    public static bool isOpenActivity => false;
    public static bool isOpenChangeReadyUI => false;
    public static float s_randomShow => GameHelper.GetIntParamNet("randomRole", 0) / 100f;
    public static bool s_randomOpen => ButtonPayConfig.s_isGlobalOpen && GameHelper.GetIntParamNet("isOpenSwitchRole", 0) == 1;

    public float CameraHIA => 1;

    // The game is offline, so what a server might tune answers with its default.
    public int GetResurrectMax(int defaultValue) => defaultValue;

    public bool ShowDropBox(bool defaultValue) => defaultValue;

    public string GetDropBoxRate() => "";

    public int GetIntParam(string key, int defaultValue) => defaultValue;

    public string GetStringParam(string key, string defaultValue) => defaultValue;

    public bool GetBoolParam(string key, bool defaultValue) => defaultValue;

    public int GetFishCount() => 5;

    public int GetRandomSkinRateInMain() => defaultRandomSkinRate;

    public int GetRandomRatePackageInMain() => defaultRandomPackageRateInMain;

    public int GetCountryInvitationCount(int couponId) => InvitationCounts[couponId - (int)ItemIDCustom.CouponVanuatu];
}
