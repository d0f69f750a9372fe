namespace Tumbleway.Game;

/// <summary>
/// What the profile renews by the device's calendar: each day, each week, at the leaderboard's deadline, and when VIP ends.
/// </summary>
public static class ProfileCalendar
{
    private const string DayFormat = "yyyyMMdd";
    private const int DeadlineHour = 8;
    private const int HoursPerDay = 24;
    private const int DaysPerWeek = 7;
    private const int MostDaysAhead = 2;

    extension(DataController profile)
    {
        /// <summary>Seconds since 1970 began in local time.</summary>
        public static long CurTimeSpan => (long)(Clock.Now - DateTime.UnixEpoch).TotalSeconds;

        public bool IsVip => profile.userisVip;
        public bool IsFreeAD => profile.NoAdsEndTime >= Clock.Now;

        /// <summary>The profile hasn't followed the calendar yet. Any other day counts as a new one, an earlier one too.</summary>
        public bool IsNewDay => profile.datacontrollerIsNewDay != Clock.Today.ToString(DayFormat);

        /// <summary>For the hub, so that a game that stayed open over night has its new day, too.</summary>
        public void FollowCalendar()
        {
            profile.UpdatePerDay();
            profile.CheckWeeklyRefresh();
            WordTaskManger.instance.UpdateSaveTime();
        }

        public void UpdatePerDay()
        {
            if (!profile.IsNewDay)
            {
                return;
            }

            using var together = Settings.Together();
            if (DateOnly.TryParseExact(profile.datacontrollerIsNewDay, DayFormat, out var last))
            {
                VIPManager.instance.EndDay(last);
            }
            profile.datacontrollerIsNewDay = Clock.Today.ToString(DayFormat);
            profile.LoginGameTimes++;
            DataController.isAppearUnlock = false;
            profile.AchievementMgr?.RefreshDaily();
        }

        /// <summary>
        /// Weeks begin on Monday, and only a later one counts as new. After a clock was set back, that is the next one.
        /// </summary>
        public void CheckWeeklyRefresh()
        {
            var today = Clock.Today;
            var monday = today.AddDays(-((today.DayOfWeek - DayOfWeek.Monday + DaysPerWeek) % DaysPerWeek)).ToDateTime(default);
            if (ProfileValues.ReadTime(profile.LastWeeklyRefresh) is not { } last || monday > last)
            {
                profile.UpdatePerWeek(monday);
            }
            else if (monday < last)
            {
                profile.LastWeeklyRefresh = ProfileValues.IsoText(monday);
            }
        }

        public void UpdatePerWeek(DateTime monday)
        {
            BriscoLog.Log("周一刷新");
            using var together = Settings.Together();
            profile.LastWeeklyRefresh = ProfileValues.IsoText(monday);
            profile.GetRewardCount = 0;
        }

        /// <summary>
        /// Moves the leaderboard's daily deadline on, and calls back if one has passed. One that a changed clock has left far ahead is
        /// set anew.
        /// </summary>
        public void CheckWeeklyThursRefresh(Action? callback = null)
        {
            var now = Clock.Now;
            var next = now.Date.AddHours(now.Hour < DeadlineHour ? DeadlineHour : DeadlineHour + HoursPerDay);
            if (ProfileValues.ReadTime(profile.NextRankRefresh) is not { } deadline || deadline > now.AddDays(MostDaysAhead))
            {
                profile.IsReceiveReankReward = true;
                profile.NextRankRefresh = ProfileValues.IsoText(next);
            }
            else if (now > deadline)
            {
                profile.IsReceiveReankReward = false;
                callback?.Invoke();
                profile.NextRankRefresh = ProfileValues.IsoText(next);
            }
        }

        public void ReceiveRankReward()
        {
            (profile.IsReceiveReankReward, profile.HighScoreWithRank) = (true, 0);
            profile.RankMgr?.ClearMyRankData();
        }

        public void RefreshRankData() => profile.RankMgr?.GetRankList(() => { });

        public void GetServerTime(Action<DateTime>? callback) => callback?.Invoke(Clock.Now);

        /// <summary>Follows the end of the VIP period. A clock that was set back makes no period longer than its full length.</summary>
        public void judgeNewSubscribe()
        {
            if (profile.VipEndTime > Clock.Now.AddDays(ProfileTuning.VipDuration))
            {
                profile.AddVipDays(ProfileTuning.VipDuration);
            }
            if (profile.NoAdsEndTime > Clock.Now.AddDays(ProfileTuning.VipDuration))
            {
                profile.NoAdsEndTime = Clock.Now.AddDays(ProfileTuning.VipDuration);
            }
            profile.userisVip = profile.VipEndTime >= Clock.Now;
            if (!profile.userisVip && profile.GotVipReward)
            {
                profile.GotVipReward = false;
            }
        }

        /// <summary>The days count from now, not from the end of a running period.</summary>
        public void AddVipDays(int days)
        {
            profile.VipEndTime = Clock.Now.AddDays(days);
            BriscoLog.Log("增加VIP时间:{0}", profile.VipEndTime);
        }

        public void AddNoAdsEndTime(int seconds)
        {
            profile.NoAdsEndTime = Clock.Now.AddSeconds(seconds);
            BriscoLog.Log("增加免广告时间:{0}", profile.NoAdsEndTime);
        }
    }

    /// <summary>Strictly between two dates such as "2026-3-1"; a text that is no date counts as the beginning of time.</summary>
    public static bool IsNowBetween(string start, string end) => DateOf(start) < Clock.Now && Clock.Now < DateOf(end);

    internal static DateTime DateOf(string text) =>
        DateOnly.TryParseExact(text, "yyyy-M-d", out var date) ? date.ToDateTime(default) : default;
}
