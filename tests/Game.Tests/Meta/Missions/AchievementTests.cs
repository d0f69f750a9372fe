namespace Tumbleway.Game.Tests;

public class AchievementTests : GameTest
{
    private const int Coins = 102;

    public AchievementTests() => StartServices();

    private static IAchievementManager Goals => DataController.instance.AchievementMgr!;

    [Fact]
    public void APrizeIsPaidOnceForEachStageThatIsReached()
    {
        Assert.False(Goals.Receive(Coins));
        Goals.UpdateAchieve(AchievementType.CollectCoin, 0, 3000);
        Assert.Equal((Coins, 200, 1), (Goals.GetAchieveList()[0].Id, View(Coins).TargetValue, Goals.AchievementRedpoint));

        var before = (GameHelper.s_itemCoin.Count, GameHelper.s_itemDiamond.Count);
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(_ => Goals.Receive(Coins)));
        Assert.Equal((before.Item1 + 100, before.Item2 + 15), (GameHelper.s_itemCoin.Count, GameHelper.s_itemDiamond.Count));
        Assert.Equal((15000, 3000, 0), (View(Coins).TargetValue, View(Coins).Progress, Goals.AchievementRedpoint));
    }

    [Fact]
    public void EachDayBringsFiveNewTasksAndKeepsTheAchievements()
    {
        var first = Goals.GetDailyList().Select(task => task.Id).ToList();
        Assert.Equal(5, first.Distinct().Count());
        Goals.UpdateAchieve(AchievementType.CollectCoin, 0, 700);
        Goals.UpdateAchieve(AchievementType.RunningDis, 0, 9000);

        Reopen();
        Assert.Equal(first.Order(), Goals.GetDailyList().Select(task => task.Id).Order());
        Assert.Equal(700, View(Coins).Progress);

        // Nobody has found them yet.
        Reopen(days: 1);
        Assert.Equal(first.Order(), Goals.GetDailyList().Select(task => task.Id).Order());

        Unfolding.ShowAll();
        Reopen(days: 2);
        Assert.All(Goals.GetDailyList(), task => Assert.Equal((0, false), (task.Progress, task.Got)));
        Assert.Equal((5, 700), (Goals.GetDailyList().DistinctBy(task => task.Desc).Count(), View(Coins).Progress));
    }

    /// <summary>Otherwise two sets of tasks would take turns.</summary>
    [Fact]
    public void YesterdaysTaskMayComeAgain()
    {
        const int FewCoins = 1;
        Unfolding.ShowAll();
        var days = Enumerable.Range(0, 60).Select(_ =>
        {
            Goals.RefreshDaily();
            return Goals.GetDailyList().Exists(task => task.Id == FewCoins);
        }).ToList();
        Assert.Contains(days.Zip(days.Skip(1)), both => both is (true, true));
    }

    [Fact]
    public void ADamagedRecordCountsFromNothingAndSparesTheOthers()
    {
        Goals.UpdateAchieve(AchievementType.CollectCoin, 0, 50);
        Goals.UpdateAchieve(AchievementType.RunningDis, 0, 60);
        var saved = Settings.GetString("achieves");
        Assert.Contains("102_50_0", saved);

        Settings.SetString("achieves", saved.Replace("102_50_0", "102_5?_0") + ";x;999_1_1;7");
        Reopen();
        Assert.Equal((0, 60, 17), (View(Coins).Progress, View(101).Progress, Goals.GetAchieveList().Count));
    }

    /// <summary>The record has the prize as it was shown. One table asks for more by now, and the other has lost the row.</summary>
    [Theory]
    [InlineData("102_50_0_2_100", 102)]
    [InlineData("999_600_0_2_100", 999)]
    public void APrizeThatWaitsOutlivesAChangeOfTheTables(string record, int id)
    {
        Settings.SetString("achieves", record);
        Reopen();
        Assert.DoesNotContain($"{id}_{record.Split('_')[1]}_0", Settings.GetString("achieves"));
        Assert.Equal([(2, 100)], LeftPrizes.Pay([])!.Value.Prizes.Select(static prize => (prize.itemId, prize.Count)));
        Reopen();
        Assert.Null(LeftPrizes.Pay([]));
    }

    /// <summary>Every prize can be given, and every stage has one.</summary>
    [Fact]
    public void StagesRiseAndAllHavePrizes()
    {
        var rows = FileUtil.LoadRows<AchievementData>("Achievements");
        Assert.Equal(17, rows.Count);
        Assert.All(rows.Concat(FileUtil.LoadRows<AchievementDailyData>("Achievements_Daily")), row =>
        {
            Assert.Equal(row.GetTargetValues.Count, row.GetRewards.Count);
            Assert.Equal(row.GetTargetValues.Order().Distinct(), row.GetTargetValues);
            Assert.All(row.GetRewards, reward => Assert.NotEmpty(ItemManager.instance.GetItem(reward.Id).spriteName));
        });
    }

    private static AchievementUIData View(int id) => Goals.GetAchieveList().Single(view => view.Id == id);

    private static void Reopen(int days = 0)
    {
        var next = Clock.Now.AddDays(days);
        Restart();
        Clock.Calendar = () => next;
        StartServices();
    }
}
