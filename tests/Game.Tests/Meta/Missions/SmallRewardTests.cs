namespace Tumbleway.Game.Tests;

/// <summary>The small reward tables, which no screen of the game opens.</summary>
public class SmallRewardTests : GameTest
{
    public SmallRewardTests() => StartServices();

    private static int CoinsOwned => GameHelper.s_itemCoin.Count;

    [Fact]
    public void ACardComesByItsWeightAndSeveralAreNeverTheSame()
    {
        CardManager.Initilize();
        Assert.Equal([1, 2, 3, null], new[] { 50, 50.01f, 100, 100.1f }.Select(drawn => CardManager.CardAt(drawn)?.id));
        Assert.Equal([2, 3], CardManager.GetRandomCard(5, excluded: [1]).Select(card => card.id).Order());
    }

    [Fact]
    public void BundlesAndLevelGiftsComeInOrderAndEnd()
    {
        var bundles = LuckyMananger.instance;
        List<int?> coins = [];
        for (var i = 0; i < 3; i++)
        {
            coins.Add(bundles.getCurLuckyReward()?.listItem[0].Count);
            bundles.setNextLuckReward();
        }
        Assert.Equal([50, 100, null], coins);
        Assert.Equal((50, 1, null), (
            LevelGiftManager.getRewardItem(1, 1)!.rewardCount, LevelGiftManager.getRewardItem(1, 2)!.rewardCount,
            LevelGiftManager.getRewardItem(2, 1)));
    }

    [Fact]
    public void OddsThatDontAddUpAreReportedAndAnAwardGoesToTheRun()
    {
        Assert.Equal([30f, 30f, 40f], PrivilegeManage.instance.getPrivilegeItem(1).m_itemProbabilityForDiamond);
        var wrong = new PrivilegeItem { ID = 9, infostring = "2_500_90" };
        wrong.init();
        Assert.Equal([90, 0, 0], TakeErrors().Select(error => int.Parse(error.Split("== ")[1].Split('—')[0])));

        PrivilegeManage.instance.setPrivilegeAward(new Privilege(30, 2, 1, 0, 0, 0));
        PrivilegeManage.instance.UsePrivilege();
        Assert.Equal(
            (30, 2), (GameDataManager.getVali(G_DataType.Coin_Collection), GameDataManager.getVali(G_DataType.Diamond_Collectdion)));
    }

    [Fact]
    public void AFullTaskCardPaysItsCoinsOnceAndTurnsToTheNext()
    {
        var cards = TaskCardsManager.intance;
        cards.Initialize();
        cards.TakeReward();
        for (var task = 0; task < TaskCardsManager.TasksPerCard; task++)
        {
            cards.SaveProgress(task, 100);
        }

        var before = CoinsOwned;
        TaskCardsUI.Show();
        PointerRouter.Pressable().Find(button => button.Owner.Name == "Take")!.Press();
        cards.TakeReward();
        Assert.Equal((before + 100, 1, 0), (CoinsOwned, cards.m_curTask, cards.GetProgress(0)));
    }

    [Fact]
    public void TheStrayFriendIsFoundOnceAndThenOtherGoalsCome()
    {
        var missions = new SceneObject("Missions").Add<RandomMissionManager>();
        GameDataManager.setVal(G_DataType.Distance_Game, 120.7f);
        missions.Initialize();
        Assert.Equal((RandomMissionType.Frellow, 3120), (missions.curMissionType, missions.targetDistance));

        missions.UpdateDistance(3119);
        Assert.False(RandomMissionManager.IsCompletedFrellow);
        missions.UpdateDistance(3120);
        missions.UpdateDistance(3121);
        Assert.Equal((1, RandomMissionType.None), (ItemManager.instance.GetItem(30).Count, missions.curMissionType));

        missions.GetRandomMission();
        Assert.InRange(missions.targetDistance, 320, 619);
    }

    [Fact]
    public void RewardsOfOneItemShareACard()
    {
        var before = CoinsOwned;
        QuestRewardUI.getRewardList.AddRange(
            new[] { 100, 50 }.Select(count => new OverReward { itemId = 2, count = count, spriteName = "coin" }));
        QuestRewardUI.Show();
        Assert.Equal(before + 150, CoinsOwned);
        Run(5);
        Assert.Equal([150], QuestRewardUI.instance!.cardParent.GetAllInChildren<QuestRewardItem>().Select(card => card.rewardNum));
    }
}
