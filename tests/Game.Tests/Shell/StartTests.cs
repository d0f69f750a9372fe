namespace Tumbleway.Game.Tests;

public class StartTests : GameTest
{
    [Theory]
    [InlineData(7, false)]
    [InlineData(-30, false)]
    [InlineData(0, true)]
    public void EveryStartEndsInAHubFromWhichARunStarts(int daysLater, bool isDamaged)
    {
        Start();
        Assert.InRange(Clock.RealTime, 5.2f, 6);

        Restart();
        Now = Now.AddDays(daysLater);
        foreach (var key in isDamaged ? Settings.Store.Keys.ToList() : [])
        {
            Settings.SetString(key, "?!damaged");
        }
        Start();

        Assert.Equal((LoadingGameUI.MainScene, UIMain.c_name), (Scenes.Current, UIManager.instance.GetTopPanel()?.TemplateName));
        Assert.True(DataController.instance.CurrentRole!.isGet());
        Assert.Equal(2000, GameHelper.s_itemCoin.Count);
        Assert.NotNull(World.First<Ground>());
        Assert.True(MusicManager.instance.isMenuBGM());

        Run(3);
        Assert.Equal("UIMain", UIManager.instance.GetTopPanel()?.TemplateName);
        Input.FeedKeyStroke(Key.Enter);
        RunUntil(() => LTUIInterface.instance.IsGameRunState());
        Assert.All(isDamaged ? TakeErrors() : [], error => Assert.Contains(SettingsJournal.FileName, error));
    }

    [Fact]
    public void ANetworkNoticePausesOnlyARunThatIsUnderWay()
    {
        Start();
        DataController.instance.TarnellManager_OnNetErrorShowEvent(true);
        Run(3);
        Assert.Equal("UIMain", UIManager.instance.GetTopPanel()?.TemplateName);

        Input.FeedKeyStroke(Key.Enter);
        RunUntil(() => LTUIInterface.instance.IsGameRunState());
        DataController.instance.TarnellManager_OnNetErrorShowEvent(true);
        Assert.Equal(("GamePausePanel", false), (UIManager.instance.GetTopPanel()?.TemplateName, LTUIInterface.instance.IsGameRunState()));
    }

    [Theory]
    [InlineData(7)]
    [InlineData(106)]
    public void ASavedChoiceThatIsNoHeroCountsAsTheFirst(int choice)
    {
        Settings.SetInt("role_currents_id", choice);
        Start();
        Assert.Equal(RoleManager.FirstRoleId, DataController.instance.CurrentRole!.itemID);
    }

    [Fact]
    public void ADamagedCountNeverTakesTheFirstHeroAway()
    {
        Settings.SetString(PlayerUtils.GetKey(Item.KEY_COUNT + RoleManager.FirstRoleId), MD5Code.Encode($"{int.MinValue}"));
        Start();
        Assert.Equal(1, ItemManager.instance.GetItem(RoleManager.FirstRoleId).Count);
    }

    [Fact]
    public void AFirstSceneThatIsCutOffGivesWayToItsSpare()
    {
        WriteContent("Scene/Loading.xml", "<Scene><Use templ");
        Start();
        Assert.Equal(UIMain.c_name, UIManager.instance.GetTopPanel()?.TemplateName);
        ExpectError("Scene/Loading.xml");
    }

    [Fact]
    public void MilestonesThatArePassedAtOnceAreReportedOneByOne()
    {
        var milestones = new LoadingMilestones();
        Assert.Equal([null, 0.8f, 0.6f, 0.4f, 0.2f, null], new[] { 0.2f, 0.9f, 0.9f, 0.9f, 1, 1 }.Select(milestones.Report));
    }

    [Fact]
    public void AssetsThatNeverArriveAreReportedAndTheScreenGoesAway()
    {
        WriteContent("Scene/Main.xml", "<Scene />");
        Start(patience: 1);
        Assert.Contains(TakeErrors(), error => error.Contains("assets could be loaded"));
    }

    [Theory]
    [InlineData(1, "一")]
    [InlineData(10, "十")]
    [InlineData(15, "十五")]
    [InlineData(20, "二十")]
    [InlineData(23, "二十三")]
    public void LevelsAreCountedInChineseNumerals(int level, string expected) =>
        Assert.Equal(expected, LoadGameSceneUI.ChineseNumeral(level));

    private static void Start(float patience = 10)
    {
        Scenes.Load(GameSetup.FirstScene);
        var screen = World.First<LoadingGameUI>()!;
        screen.patience = patience;
        var shown = 0f;
        RunUntil(() =>
        {
            Assert.True(screen.ShownProgress >= shown, "The bar went back.");
            shown = screen.ShownProgress;
            return !screen.Exists;
        });
    }
}
