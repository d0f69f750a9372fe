namespace Tumbleway.Game;

/// <summary>The facade's saved values: a few that several modules share, counts that hold for one day, and points in time.</summary>
public static class SharedSaves
{
    private const string TimeFormat = "yyyy-M-d H:m:s";

    extension(GameHelper)
    {
        public static string PKPlayerName
        {
            get => PlayerUtils.GetString("PKPlayerName");
            set => PlayerUtils.Save("PKPlayerName", value);
        }

        public static int chestboxInGameCount
        {
            get => PlayerUtils.GetInt("chestboxInGameCount");
            set => PlayerUtils.Save("chestboxInGameCount", value);
        }

        public static int DiamondInsufficientTimes
        {
            get => PlayerUtils.GetInt("DiamondInsufficientTimes");
            set => PlayerUtils.Save("DiamondInsufficientTimes", value);
        }

        public static int CoinInsufficientTimes
        {
            get => PlayerUtils.GetInt("CoinInsufficientTimes");
            set => PlayerUtils.Save("CoinInsufficientTimes", value);
        }

        public static bool userHasCharged
        {
            get => PlayerUtils.GetBool("userHasCharged");
            set => PlayerUtils.Save("userHasCharged", value);
        }

        public static void saveCountToday(string key, int count) => new DatedCount(key).Today = count;

        public static int getCountToday(string key, int defaultValue = 0) =>
            new DatedCount(key) is { IsBegun: true } count ? count.Today : defaultValue;

        public static void setTimeByKey(string key, DateTime time) => PlayerUtils.Save(key, time.ToString(TimeFormat));

        /// <summary>The first reader of a key fixes its time, to the second; so does one who finds it damaged.</summary>
        public static DateTime getTimeByKey(string key, DateTime time)
        {
            if (DateTime.TryParse(PlayerUtils.GetString(key), out var saved))
            {
                return saved;
            }
            GameHelper.setTimeByKey(key, time);
            return time.AddTicks(-(time.Ticks % TimeSpan.TicksPerSecond));
        }

        /// <summary>Writes a table of equal rows, for an author to fill in.</summary>
        public static void writeFile<T>(T c, string path, int count) =>
            FileUtil.writeConfigToPath(path, Enumerable.Repeat(c, count).ToList());
    }
}
