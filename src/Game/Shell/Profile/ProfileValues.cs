using System.Runtime.CompilerServices;

namespace Tumbleway.Game;

/// <summary>
/// The player's saved counters and flags; each goes straight to the store. Unless it gives a key, a value is saved under the
/// name of its property, so renaming one loses what players have saved.
/// </summary>
public abstract class ProfileValues : Component
{
    private const string IsoFormat = "o";
    private const int FirstSkateboard = (int)ItemIDCustom.Skateboard1;

    public static int s_enterGameCount { get => Settings.GetInt("enterGameCount"); set => Settings.SetInt("enterGameCount", value); }

    public static bool s_firstGame
    {
        get => Settings.GetInt("firstEnterGame") == 1;
        set => Settings.SetInt("firstEnterGame", value ? 1 : 0);
    }

    // Runs and days
    public int TotalEnterGameTimes { get => Number(); set => Save(value); }
    public int CurTaskEnterTimes { get => Number(); set => Save(value); }
    public int GameEnterTimes { get => Number(); set => Save(value); }
    public int GameOverTimes { get => Number(); set => Save(value); }
    public int LevelId { get => Number(); set => Save(value); }
    public int LoadingTimes { get => Number(); set => Save(value); }
    public int curCollectEnergyNum { get => Number(); set => Save(value); }
    public int SkateBoardUsedTimes { get => Number(); set => Save(value); }
    public int GetTutorialchestBoxNum { get => Number(); set => Save(value); }
    public int FreeResurrectionTimes { get => Number(); set => Save(value); }
    public int AfterGetVIPReviveCount { get => Number(); set => Save(value); }
    public int TaskCumulativeScore { get => Number(); set => Save(value); }
    public int LoginGameTimes { get => Number(key: ""); set => Save(value, ""); }

    // Presses, of which the screens treat the first few specially
    public int MainStartButtonClickTimes { get => Number(); set => Save(value); }
    public int SelectStartButtonClickTimes { get => Number(); set => Save(value); }
    public int SelectFirstStartButtonClickTimes { get => Number(); set => Save(value); }
    public int GameOverPanelTaskButtonClickTimes { get => Number(); set => Save(value); }
    public int GameOverPanelRestartButtonClickTimes { get => Number(); set => Save(value); }
    public int TrialMechClickTimes { get => Number(); set => Save(value); }
    public int GiveUpTrialMechClickTimes { get => Number(); set => Save(value); }
    public int TaskPanelStartButtonClickTime { get => Number(); set => Save(value); }
    public int PlayFlyAniTimes { get => Number(); set => Save(value); }
    public int PlayChangeAniTimes { get => Number(); set => Save(value); }
    public int GamePackageSendTimes { get => Number(); set => Save(value); }

    // Things that happen once
    public bool HasClickPrivacy { get => Flag(); set => Save(value); }
    public bool FirstChangeRoleButtonClick { get => Flag(); set => Save(value); }
    public bool SceondChangeRoleButtonClick { get => Flag(); set => Save(value); }
    public bool isUIBoxTutorialEnd { get => Flag(); set => Save(value); }
    public bool isPKClickTutorialEnd { get => Flag(); set => Save(value); }
    public bool isForceTutorialEnd { get => Flag(); set => Save(value); }
    public bool FinishRoleUpGradeTutorialShowVip { get => Flag(); set => Save(value); }
    public bool GameOverPanelHasFirstShow { get => Flag(); set => Save(value); }
    public bool FirstPackageisDeliverd { get => Flag(); set => Save(value); }
    public bool HasZoramFirstUpgrade { get => Flag(); set => Save(value); }
    public bool IsCheckOldTask { get => Flag(); set => Save(value); }
    public bool Reward1HasCollect { get => Flag(); set => Save(value); }
    public bool Reward2HasCollect { get => Flag(); set => Save(value); }
    public bool Reward3HasCollect { get => Flag(); set => Save(value); }

    // Each date has its own
    public int todayEnterGameTimes { get => NumberOfToday(); set => SaveToday(value); }
    public int todayEntertimesCondi { get => NumberOfToday(); set => SaveToday(value); }
    public int TodayLottertTimes { get => NumberOfToday(); set => SaveToday(value); }
    public int StoreBuy10DiamondByAdsTodayTimes { get => NumberOfToday(); set => SaveToday(value); }
    public int StoreBuy50DiamondByAdsTodayTimes { get => NumberOfToday(); set => SaveToday(value); }
    public int StoreBuy1000CoinByAdsTodayTimes { get => NumberOfToday(); set => SaveToday(value); }
    public int StoreBuy5000CoinByAdsTodayTimes { get => NumberOfToday(); set => SaveToday(value); }
    public int VIPDailyCollectTime { get => NumberOfToday(); set => SaveToday(value); }
    public bool isGetFirstDailyAd { get => FlagOfToday(); set => SaveToday(value); }
    public bool isFirstEnterDailyAdToday { get => FlagOfToday(true); set => SaveToday(value); }
    public bool isGetRoleADBox { get => FlagOfToday(true); set => SaveToday(value); }
    public bool isGetMochaADBox { get => FlagOfToday(true); set => SaveToday(value); }
    public bool isGetPetADBox { get => FlagOfToday(true); set => SaveToday(value); }
    public bool isGetGoldADBox { get => FlagOfToday(true); set => SaveToday(value); }
    public bool isGetDiamondADBox { get => FlagOfToday(true); set => SaveToday(value); }
    public int vipTodayResurrec { get => NumberOfToday(1); set => SaveToday(value); }

    /// <summary>The last one on which the game was open.</summary>
    public string datacontrollerIsNewDay { get => Text(); set => Save(value); }

    // Renewed each week
    public int GetRewardCount { get => Number(key: "RefreshDailyAdReward"); set => Save(value, "RefreshDailyAdReward"); }
    public string LastWeeklyRefresh { get => Text(); set => Save(value); }

    // Scores and leaderboard
    public int HighBestScore { get => Number(key: "record_HighBestScore"); set => Save(value, "record_HighBestScore"); }
    public int HighBestRank { get => Number(key: "record_HighBestRank"); set => Save(value, "record_HighBestRank"); }
    public int HighScoreWithRank { get => Number(); set => Save(value); }
    public int HighDistanceWithRank { get => Number(); set => Save(value); }
    public int CurMyRankIndex { get => Number(); set => Save(value); }
    public int RankPreiod { get => Number(); set => Save(value); }
    public bool IsReceiveReankReward { get => Flag(); set => Save(value); }
    public string GameRankData { get => Text(); set => Save(value); }
    public string MyGameRankData { get => Text(); set => Save(value); }
    public string NickName { get => Text("pc"); set => Save(value); }
    public string NextRankRefresh { get => Text(key: "LastRankRefresh"); set => Save(value, "LastRankRefresh"); }

    // VIP, videos and skateboard
    public int GetVIPByAdsCount { get => Number(); set => Save(value); }
    public int closeNoAdsTimes { get => Number(); set => Save(value); }
    public bool GotVipReward { get => Flag(); set => Save(value); }
    public DateTime VipEndTime { get => Time(); set => Save(value); }
    public DateTime NoAdsEndTime { get => Time(); set => Save(value); }
    public DateTime LastPlayInterstitialTime { get => Time(); set => Save(value); }
    public int CurrentSkateBoard { get => Number(FirstSkateboard, "SelectedSkateBoard"); set => Save(value, "SelectedSkateBoard"); }

    public static string IsoText(DateTime time) => DateTime.SpecifyKind(time, DateTimeKind.Local).ToString(IsoFormat);

    /// <summary>Null for a text that is empty or damaged.</summary>
    public static DateTime? ReadTime(string text) => DateTime.TryParse(text, out var time) ? time : null;

    private static int Number(int fallback = 0, [CallerMemberName] string key = "") => PlayerUtils.GetInt(key, fallback);

    private static bool Flag(bool fallback = false, [CallerMemberName] string key = "") => PlayerUtils.GetBool(key, fallback);

    private static int NumberOfToday(int fallback = 0, [CallerMemberName] string key = "") => GameHelper.getCountToday(key, fallback);

    private static bool FlagOfToday(bool fallback = false, [CallerMemberName] string key = "") => NumberOfToday(fallback ? 1 : 0, key) == 1;

    private static string Text(string fallback = "", [CallerMemberName] string key = "") => PlayerUtils.GetString(key, fallback);

    private static DateTime Time([CallerMemberName] string key = "") => ReadTime(Text(key: key)) ?? DateTime.MinValue;

    private static void SaveToday(int value, [CallerMemberName] string key = "") => GameHelper.saveCountToday(key, value);

    private static void SaveToday(bool value, [CallerMemberName] string key = "") => SaveToday(value ? 1 : 0, key);

    private static void Save(int value, [CallerMemberName] string key = "") => PlayerUtils.Save(key, value);

    private static void Save(bool value, [CallerMemberName] string key = "") => PlayerUtils.Save(key, value);

    private static void Save(string value, [CallerMemberName] string key = "") => PlayerUtils.Save(key, value);

    private static void Save(DateTime value, [CallerMemberName] string key = "") => Save(value.ToString(IsoFormat), key);
}
