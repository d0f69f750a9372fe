namespace Tumbleway.Game;

/// <summary>The player's profile.</summary>
public sealed class DataController : ProfileTuning
{
    private const int RaceMode = 5;

    public static DataController instance { get; private set; } = null!;
    public static bool isQualityLow { get; set; }
    public static bool isActivityShow { get; private set; }
    public static bool isFirstAppear { get; set; } = true;
    public static bool isAppearUnlock { get; set; }
    public static int EveryGameCreatBoxNum { get; set; }
    public static bool PackageisSucceed { get; set; }
    public static bool isFromGame { get; set; } = true;
    public static bool s_isShowWing { get; set; }
    public static bool isPkMode => GameDataManager.GetCurrentGameMode() == RaceMode;

    public IAchievementManager? AchievementMgr { get; set; }
    public ISkateBoardManager? SkateBoardMgr { get; set; }
    public float curPropCreateDistance { get; set; }
    public Vector3 curPropCreatePoint { get; set; }
    public float CurPKRoadLength { get; set; }
    public bool NeedShowVIP { get; set; }
    public bool userisVip { get; set; }
    public int GameTimes { get; set; }
    public bool IsFreeAD => NoAdsEndTime >= Clock.Now;
    public bool vipcanTodayResurrec => userisVip && vipTodayResurrec == 1;

    public void SetHeroID(int id) => GameDataManager.setVal(G_DataType.Role_Id, id);

    public void SaveGameData(bool isRunWeapon = false, bool isRunPet = false, bool isFromPetPurchase = false) =>
        GameDataManager.setVal(G_DataType.Box, 0);

    public void initGameData() { }

    public void initData()
    {
        AdditionManager.instance.init();
        SkillConfigManager.Initialize();
        RoleManager.instance.Initialize();
        PayConfigManager.Initialize();
    }

    protected override void Created()
    {
        instance = this;
        GameHelper.evtIsHasADS += UniversalVideoManager.isAdsOpen;
        GameHelper.evtPlayVideo += UniversalVideoManager.PlayVideo;
        UIUniversalView.evtPlayVideo += UniversalVideoManager.PlayVideo;
    }
}
