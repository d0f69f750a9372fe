using System.Reflection;

namespace Tumbleway.Game.Tests;

public class GameplayFacadeTests : GameTest
{
    private readonly List<string> calls;

    public GameplayFacadeTests()
    {
        StartServices();
        var gameplay = DispatchProxy.Create<UIInterface, Recorder>();
        calls = ((Recorder)gameplay).Calls;
        Facade.SetUIInterface(gameplay);
    }

    private static LTUIInterface Facade => LTUIInterface.instance;

    [Theory]
    [InlineData(0, 5)]
    [InlineData(3, 20)]
    [InlineData(9, 50)]
    [InlineData(30, 50)]
    public void AfterTheOneFreeReviveThePriceRisesWithinARun(int revives, int price)
    {
        GameDataManager.setVal(G_DataType.Resurrect_Count, revives);
        Assert.Equal(0, Revives.getResurrectCost());

        Revives.PayPlayerResurrection();

        Assert.Equal(price, Revives.getResurrectCost());
        Assert.Equal([nameof(UIInterface.Resurrection)], calls);
    }

    [Fact]
    public void AVipRevivesFreeOnceADay()
    {
        Revives.PayPlayerResurrection(force: true);
        Assert.True(Revives.CanFreeResurrect());
        Revives.PayPlayerResurrection();
        ItemManager.instance.AddItem(ItemID.VIP, 1);
        Assert.Equal(0, Revives.getResurrectCost());

        Revives.PayPlayerResurrection(force: true);
        Assert.Equal(0, Revives.getResurrectCost());
        Revives.PayPlayerResurrection();

        Assert.Equal(5, Revives.getResurrectCost());
    }

    [Fact]
    public void TheFiguresOfARunComeWithTheHerosBonuses()
    {
        GameDataManager.setVal(G_DataType.Role_Id, 5);
        GameDataManager.setVal(G_DataType.Coin_Collection, 100);
        (DynamicData.RunScore, DynamicData.RunTime) = (1000.9f, 3725.9f);

        Assert.Equal((10, 100), (Facade.GetPlayerSingleRoundCurrencyAdd(), Facade.GetPlayerRunScoreAdd()));
        Assert.Equal("01:02:05", Facade.GetPlayerRunTime());
    }

    [Fact]
    public void ARelayBringsTheNewHerosHitPoints()
    {
        Facade.StartRelay(2);

        Assert.Equal((102, 4), (GameDataManager.getCurrentRoleId(), GameDataManager.getVali(G_DataType.Health_Max)));
        Assert.Equal(["CreatRole", "ChangeAnimatorControl", "Resurrection"], calls);
    }

    [Fact]
    public void WhoTakesOverFliesOnTheirOwnWings()
    {
        Facade.StartRelay(2);
        var strength = AdditionManager.instance.CalcFighting();
        var wings = WingManager.instance.WingOfRole(102)!.itemID;
        ItemManager.instance.AddItem(wings, 1);
        Facade.StartRelay(2);
        Assert.True(AdditionManager.instance.CalcFighting() > strength);

        Facade.StartRelay(3);
        Assert.Equal(AdditionManager.instance.CalcAdditionCount().fighting,
            AdditionManager.instance.RowOf(RoleManager.instance.getRoleAttr(103))!.fighting);
    }

    [Theory]
    [InlineData(MenuTarget.HubAfterResult, true)]
    [InlineData(MenuTarget.Title, false)]
    public void OnlyAReturnToTheHubLaysAFreshRoad(MenuTarget target, bool toHub)
    {
        Clock.Scale = 0;
        GameDataManager.setVal(G_DataType.Game_Level, 3);

        Facade.GotoMenuScene(target, PlayBGM: toHub);
        Step(2);

        Assert.Equal(toHub, calls.Contains(nameof(UIInterface.InitNormalGround)));
        Assert.Equal((1f, GameDataManager.NoLevel), (Clock.Scale, GameDataManager.getVali(G_DataType.Game_Level)));
        Assert.Equal(1, DataController.instance.GameTimes);
    }

    [Fact]
    public void ASecondSceneChangeIsIgnoredWhileOneRuns()
    {
        WriteContent($"Scene/{LTUIInterface.GameSceneName}.xml", "<Scene><Object name=\"Road\" /></Scene>");
        WriteContent($"UI/{PanelNames.LoadGameScene}.xml", "<Object />");
        GameDataManager.setVal(G_DataType.Game_Level, 3);

        Facade.GoToLevelModelScene();
        Facade.GotoGameScene();
        Facade.GotoMenuScene(MenuTarget.Title);
        RunUntil(() => World.Find("Road") != null);

        Assert.Equal((LTUIInterface.GameSide, 3), (Facade.getLoadScene(), GameDataManager.getVali(G_DataType.Game_Level)));
        Assert.True(Facade.Exists);
    }

    [Fact]
    public void NoOperationOfTheGameplayMissesItsSignatureAndLeavesTheDefaultAnswering()
    {
        var gameplay = typeof(VessaUIGameInterface);
        var reached = typeof(UIInterface).GetInterfaces().SelectMany(part => gameplay.GetInterfaceMap(part).TargetMethods).ToList();

        var missed = gameplay.GetMethods().Where(own => !reached.Contains(own) && reached.Exists(other => other.Name == own.Name));

        Assert.Empty(missed);
    }

    [Fact]
    public void TheNextCardLiesSomeWayAhead() => Assert.InRange(Facade.GetNextCardDistance(), 1000, 1999);

    /// <summary>A gameplay that only notes what it is asked.</summary>
    public class Recorder : DispatchProxy
    {
        public List<string> Calls { get; } = [];

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            Calls.Add(method!.Name);
            return method.ReturnType.IsValueType && method.ReturnType != typeof(void)
                ? Activator.CreateInstance(method.ReturnType)
                : null;
        }
    }
}
