namespace Tumbleway.Game.Tests;

public class ProfileTests : GameTest
{
    public ProfileTests() => StartServices();

    private static DataController Profile => DataController.instance;

    [Fact]
    public void TheStartingGiftsAndTheRaceNameAreGivenOnce()
    {
        var name = GameHelper.PKPlayerName;
        ItemManager.instance.UseItem(ItemID.Coin, 500);
        Relaunch(Now);

        Assert.Equal([1, 1500, 20, 1, 1, 1], new[] { 100, 2, 1, 3, 4, 5 }.Select(id => ItemManager.instance.GetItem(id).Count));
        Assert.Equal((1, name), (ItemManager.instance.GetItem(100).Level, GameHelper.PKPlayerName));
        Assert.Matches(@"\d{5}$", name);
    }

    // The first launch is on a Wednesday.
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(4, true, false)]
    [InlineData(5, true, true)]
    [InlineData(7, true, true)]
    [InlineData(-10, true, false)]
    public void AnyOtherDayIsNewButOnlyALaterWeek(int days, bool isNewDay, bool isNewWeek)
    {
        (Profile.todayEnterGameTimes, Profile.isGetGoldADBox, Profile.GetRewardCount, Profile.TotalEnterGameTimes) = (3, false, 2, 9);
        UniversalVideoManager.SetADPosFreeCount((int)CommonVideoType.Revive, 3);
        Relaunch(Now.AddDays(days));

        Assert.Equal(
            isNewDay ? (0, true, 2) : (3, false, 1),
            (Profile.todayEnterGameTimes, Profile.isGetGoldADBox, Profile.LoginGameTimes));
        Assert.Equal(isNewDay ? 0 : 3, UniversalVideoManager.GetADPosFreeCount((int)CommonVideoType.Revive));
        Assert.Equal((isNewWeek ? 0 : 2, 9), (Profile.GetRewardCount, Profile.TotalEnterGameTimes));
    }

    [Fact]
    public void AClockThatWasAheadKeepsTheNextWeekFromNobody()
    {
        Relaunch(Now.AddYears(1));
        Profile.GetRewardCount = 5;
        Relaunch(Now.AddYears(-1));
        Assert.Equal(5, Profile.GetRewardCount);
        Relaunch(Now.AddDays(7));
        Assert.Equal(0, Profile.GetRewardCount);
    }

    [Fact]
    public void TheLeaderboardsDeadlineFallsAtEightEachDay()
    {
        var (day, passed) = (Now.Date, 0);
        foreach (var (hour, expectedPassed, nextDeadline) in new[] { (7, 0, 8), (8, 0, 8), (31, 1, 32), (33, 2, 56), (55, 2, 56) })
        {
            Now = day.AddHours(hour);
            Profile.CheckWeeklyThursRefresh(() => passed++);
            Assert.Equal((expectedPassed, day.AddHours(nextDeadline)), (passed, ProfileValues.ReadTime(Profile.NextRankRefresh)));
            Assert.Equal(passed == 0, Profile.IsReceiveReankReward);
        }
    }

    [Fact]
    public void VipDaysCountFromNowAndEndWhileTheGameRuns()
    {
        Profile.AddVipDays(3);
        Profile.AddVipDays(7);
        Profile.GotVipReward = true;
        Now = Now.AddDays(7);
        Run(1);
        Assert.True(Profile.IsVip);

        Now = Now.AddSeconds(1);
        Run(1);
        Assert.Equal((false, false), (Profile.IsVip, Profile.GotVipReward));
    }

    [Fact]
    public void ValuesHaveTheirDefaultsAndKeys()
    {
        PlayerUtils.Save("HasClickPrivacy", 2);
        Profile.HighBestScore = 77;
        Assert.Equal(("pc", 7038, false), (Profile.NickName, Profile.CurrentSkateBoard, Profile.HasClickPrivacy));
        Assert.Equal((77, 1), (PlayerUtils.GetInt("record_HighBestScore"), PlayerUtils.GetInt("")));
    }

    [Theory]
    [InlineData("2026-3-1", "2026-3-5", true)]
    [InlineData("soon", "2026-03-05", true)]
    [InlineData("2026-3-1", "2026-13-40", false)]
    [InlineData("2026-3-1", "2026-3-4", false)]
    public void TheActivityWindowIsOpenBetweenItsDates(string start, string end, bool isOpen) =>
        Assert.Equal(isOpen, ProfileCalendar.IsNowBetween(start, end));

    [Fact]
    public void OnlyAHeroWhoWasChosenRuns()
    {
        GameHelper.initPoor(UIManager.instance, PanelPool.MenuGroup);
        ItemManager.instance.AddItem(102, 1);
        Profile.SaveGameData();
        Assert.Equal(0, GameDataManager.getVali(G_DataType.Role_Id));

        RoleManager.instance.ICurrentID = 102;
        Profile.SaveGameData(isFromPetPurchase: true);
        Assert.Equal(0, GameDataManager.getVali(G_DataType.Role_Id));

        Profile.SaveGameData();
        Assert.Equal(
            [2, Profile.CurrentRole!.getBlood(1), -1, -1],
            new[] { G_DataType.Role_Id, G_DataType.Health_Max, G_DataType.Pet_ID, G_DataType.Weapon_Id }
                .Select(slot => GameDataManager.getVali(slot)));
    }

    [Fact]
    public void DayCountsLastADayAndATimeIsFixedByItsFirstReader()
    {
        var first = Now;
        GameHelper.saveCountToday("spins", int.MinValue);
        Assert.Equal(0, GameHelper.getCountToday("spins"));
        GameHelper.saveCountToday("spins", 4);
        Assert.Equal((4, first), (GameHelper.getCountToday("spins"), GameHelper.getTimeByKey("gift", first.AddMilliseconds(300))));

        Relaunch(Now.AddDays(1));
        Assert.Equal((0, first), (GameHelper.getCountToday("spins"), GameHelper.getTimeByKey("gift", Now)));
    }

    [Fact]
    public void ACountLabelFollowsItsItemAndAListenerIsHeldOnce()
    {
        var (label, calls) = (new SceneObject().Add<Label>(), 0);
        CallBack_Void_I listener = _ => calls++;
        GameHelper.addItemListener(ItemID.Coin, label);
        GameHelper.addListenerCount(listener);
        GameHelper.addListenerCount(listener);
        ItemManager.instance.AddItem(ItemID.Coin, 5);
        Assert.Equal(("2005", 1), (label.Text, calls));
    }

    private void Relaunch(DateTime time)
    {
        Now = time;
        Restart();
        StartServices();
    }
}
