namespace Tumbleway.Game.Tests;

/// <summary>Walks through every <see cref="Door"/> of the menus and back.</summary>
public class DoorTests : HubTest
{
    private const int Presses = 12;
    private const int MostScreens = 6;

    private static readonly string[] IntoARun =
        [UIReady.c_name, PKRunStartPanel.c_name, UITurnBased.c_name, "MapSunnyStreet", SelectModelUI.c_name, UIMainFragment.c_name];

    private static string? Place => Keys.Focus?.Owner.Name;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    [InlineData(true, WideSight)] // the window is drawn wide in the hub
    public void EveryDoorOpensItsScreenAndLeadsBack(bool byKeys, float sight = Canvas.Width)
    {
        OpenHubWithEveryDoor();
        Device.SightWidth = MathF.Max(sight, Device.SightWidth);
        var wrong = Door.All.SelectMany(door => Walk(door, byKeys)).ToList();
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <summary>Whoever went somewhere and then only presses Enter spends nothing and watches nothing. It may lead home, and to a run.</summary>
    [Fact]
    public void EnterAloneSpendsNothingBehindAnyDoor()
    {
        OpenHubWithEveryDoor();
        var wrong = new List<string>();
        foreach (var door in Door.All.Where(static door => door.From == UIMain.c_name && !IntoARun.Contains(door.To)).DistinctBy(static door => door.To))
        {
            Give(ItemID.Coin, 50_000);
            Give(ItemID.Diamond, 5000);
            Play(door.Press + "; wait 1");
            var (before, isFilm) = ((Coins, GameHelper.s_itemDiamond.Count), false);
            for (var press = 0; press < Presses && !Master.IsAway && !isFilm; press++)
            {
                Play("key Enter; wait 1");
                isFilm = TopPanel == VideoCard.c_name;
            }
            Play("wait 2"); // the last press may have begun a run
            if (isFilm || Coins < before.Coins || GameHelper.s_itemDiamond.Count < before.Count)
            {
                wrong.Add($"{door.Press}: {TopPanel}, {before} became {(Coins, GameHelper.s_itemDiamond.Count)}");
            }
            if (isFilm || Master.IsAway)
            {
                Restart();
                OpenHubWithEveryDoor();
            }
            for (var screen = 0; screen < MostScreens && !(TopPanel == UIMain.c_name && CanPress("Start")); screen++)
            {
                Play("key Escape; wait 1");
            }
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <summary>From Start each arrow leads to what is seen there, also for who comes back, and then Enter leads on to the road.</summary>
    [Theory]
    [InlineData("Left", "Upgrades")]
    [InlineData("Right", "Map")]
    [InlineData("Up", "Next")]
    [InlineData("Left", "Upgrades", WideSight)]
    [InlineData("Right", "Map", WideSight)]
    [InlineData("Up", "Next", WideSight)]
    public void TheSameArrowLeadsToTheSameDoor(string arrow, string door, float sight = Canvas.Width)
    {
        Device.SightWidth = sight;
        OpenHub();
        TakeTodaysGift();
        for (var time = 0; time < 2; time++)
        {
            Play($"key Down; wait 0.2; key {arrow}; wait 0.2");
            Assert.Equal(door, Place);
            Play("press Upgrades; wait 1; key Escape; wait 1.5");
            Assert.Equal("Upgrades", Place);
            Play("key Right; wait 0.2");
            Assert.Equal((UIMain.c_name, "Start"), (TopPanel, Place));
        }
    }

    /// <summary>The hero's name lies above Start: there left and right look at the others, and Enter sets off with whom one sees.</summary>
    [Fact]
    public void WhoeverTurnsHeroesWithTheArrowsStillPlaysWithEnter()
    {
        OpenHub();
        TakeTodaysGift();
        Play("wait 3; key Up; wait 0.5; key Right; wait 0.5; key Right; wait 0.5; key Left; wait 0.5");
        Assert.Equal((2, "Next"), (Hub.Carousel.m_roleIndex, Place));
        Play("key Left; wait 0.5; key Enter; until GameRunPanel");
        Assert.Equal(Pip, HeroOnStage);
    }

    [Fact]
    public void EnterAloneLeadsThroughATrayAndOut()
    {
        OpenHub();
        Play("press Shop; wait 0.5; key Z; wait 3");
        var places = new List<string?> { Place };
        while (places.Count < 3)
        {
            Play("key Enter; wait 2");
            places.Add(Place);
        }
        Assert.Equal(["Store", "Leave", "Close"], places);
    }

    [Fact]
    public void EnterStaysAtTheHeroOfTheUpgrades()
    {
        OpenHub();
        TakeTodaysGift();
        Play("wait 3; key Down; wait 0.2; key Left; wait 0.2; key Enter; wait 1");
        Assert.Equal((UIRoleUpgrade.c_name, "Select"), (TopPanel, Readiness.Aim?.Owner.Name));
        var hero = UIRoleUpgrade.instance!.m_roleAttr;
        Play("key Enter; wait 1; key Enter; wait 1");
        Assert.Equal((UIRoleUpgrade.c_name, hero), (TopPanel, UIRoleUpgrade.instance.m_roleAttr));
    }

    [Theory]
    [InlineData("press Unlock")]
    [InlineData("press Upgrades; wait 0.5; press Next; wait 0.5; press Select")]
    [InlineData("press Gear; wait 0.5; press Wings; wait 0.5; press Buy")]
    public void TheWayFromAHeroInPiecesToTheRivalEndsInALevelWithNothingOverIt(string way)
    {
        OpenHub(hero: Luma);
        ItemManager.instance.AddItem(ItemID.GameLevel, 10);
        Play($"{way}; wait 0.5; press Rival; wait 0.5; press Start");
        RunUntil(() => Master.IsGameRun, limit: 60);
        Assert.Equal(
            [PanelNames.TutorialPanel, GameRunUI.c_name, GameRunSend.c_name],
            UIManager.instance.UIRoot.Children.Where(static panel => panel.Active).Select(static panel => panel.TemplateName));
    }

    [Fact]
    public void OnlyAYesToLeavingEndsTheGame()
    {
        OpenHub();
        Play("key Escape; wait 1.5; key Escape; wait 0.5; key Enter; wait 0.5");
        Assert.Equal((SelectModelUI.c_name, false), (TopPanel, World.IsQuitting));
        Play("key Escape; wait 0.5; press No");
        Assert.True(World.IsQuitting);
    }

    /// <summary>From the pause of a boss or a classic run, Home leads to the hub, and a run can start from there.</summary>
    [Theory]
    [InlineData(GameModel.Classic)]
    [InlineData(GameModel.Boss)]
    public void LeavingAnotherModeLeadsToTheHubAndOn(GameModel mode)
    {
        OpenHub();
        TakeTodaysGift();
        Play("wait 3; press Start; until GameRunPanel; wait 2");
        GameDataManager.SetGameMode((int)mode);
        Play("key Escape; wait 0.3; press Home; wait 0.5; press No; until UIMain; wait 1");
        Assert.Equal((UIMain.c_name, true, true), (TopPanel, MusicManager.instance.isMenuBGM(), Road.curGround?.IsLive));
        Play("key Enter; until GameRunPanel; wait 2");
        Assert.True(DynamicData.RunDistance > 10);
    }

    [Fact]
    public void FromTheWingsOneComesBackToTheirHero()
    {
        OpenHub();
        Play("press Upgrades; wait 1; press Next; wait 0.5");
        var hero = UIRoleUpgrade.instance!.m_roleAttr;
        UIRoleUpgrade.instance.OnClickWing();
        Run(0.6f);
        Assert.Equal(UIWing.c_name, TopPanel);

        Play("key Escape; wait 0.6");
        Assert.Equal((UIRoleUpgrade.c_name, hero), (TopPanel, UIRoleUpgrade.instance.m_roleAttr));
    }

    [Fact]
    public void OnlyWhoWantsToSeeTheHeroOfSomeWingsIsLedThere()
    {
        const int WingsOfBo = 1502;
        OpenHub();
        ItemManager.instance.AddItem(WingsOfBo, 1);
        Play("press Gear; wait 0.5; press Wings; wait 0.6; press Next; press Next; wait 0.3; key Escape; wait 0.6");
        Assert.Equal(Pip, Hub.Carousel.m_roleAttr.itemID);

        Play("press Wings; wait 0.6; press Next; press Next; wait 0.3; press Buy; wait 0.6; press OK; wait 0.6");
        Assert.Equal((UIMain.c_name, Bo, Pip), (TopPanel, Hub.Carousel.m_roleAttr.itemID, Roles.ICurrentID));
    }

    private static void OpenHubWithEveryDoor()
    {
        OpenHub();
        TutorialManager.instance!.EndTutorSlideGame();
        SpeakSystem.instance.visit(SpeakSystemOffset.c_offsetUIMap);
        Give(ItemID.RideShard, 1);
        Give(ItemID.Diamond, 1000);
        GameHelper.chestboxInGameCount = 1;
        ItemManager.instance.AddItem(4000, 1);
        UIGuessManager.instance.init(UIGuessManager.CardStall);
        PlayerUtils.Save("isChangeName", true);
        DataController.instance.HighBestScore = 100;
        Hub.Refresh();
    }

    /// <summary>Goes to where the door is, through it, and all the way back.</summary>
    private static IEnumerable<string> Walk(Door door, bool byKeys)
    {
        var way = door.Way;
        var steps = way.Select(next => (next.Press, Leads: next.To))
            .Concat(way.Reverse().Select(last => (Press: last.Back, Leads: last.From)));
        foreach (var (press, leads) in steps)
        {
            foreach (var step in press.Split("; "))
            {
                if (byKeys && step.StartsWith("press "))
                {
                    PressByKeys(step["press ".Length..]);
                }
                else
                {
                    Play(step);
                }
            }
            Run(0.6f);
            if (TopPanel != leads)
            {
                yield return $"{door.From}, {door.Press}: after '{press}' comes {TopPanel}, not {leads}";
            }
        }
    }

    private static void PressByKeys(string name)
    {
        RunUntil(() => CanPress(name));
        GoByKeys(name is "Previous" ? "Next" : name);
        Play(name switch { "Previous" => "key Left", "Next" => "key Right", _ => "wait 0.3; key Enter" }); // as soon as one sees where one stands
    }
}
