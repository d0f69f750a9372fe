namespace Tumbleway.Game.Tests;

/// <summary>Walks through every door of the menus and back. A new screen adds its row.</summary>
public class DoorTests : HubTest
{
    /// <summary>Out of a screen, and out of the sheet that led there.</summary>
    private const string TwoStepsBack = "key Escape; wait 0.5; key Escape";

    private static readonly Door[] Doors =
    [
        new(UIMain.c_name, "press Upgrades", "UIRoleUpgrade"),
        new(UIMain.c_name, "press Gear; wait 0.5; press Pets", UIPet.c_name),
        new(UIPet.c_name, "press Skill", UIPetSkill.c_name),
        new(UIPet.c_name, "press Pack", UIPackageBasic.c_name),
        new(UIMain.c_name, "press Gear; wait 0.5; press Wings", UIWing.c_name),
        new(UIMain.c_name, "press Gear; wait 0.5; press Mechs", UIMechSkillPush.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Gear; wait 0.5; press Boards", UISkateboardUpgrade.c_name),
        new(UIMain.c_name, "press Gear; wait 0.5; press Backpacks", UIBackpack.c_name),
        new(UIMain.c_name, "press Gear; wait 0.5; press Companions", UICompanionMain.c_name),
        new(UIMain.c_name, "press Gear; wait 0.5; press Skill", UIRoleSkill.c_name, TwoStepsBack),
        new(UISkateboardUpgrade.c_name, "press Six; wait 0.5; press Leaderboard", UIRank.c_name),
        new(UIMain.c_name, "press Record", UIRank.c_name),
        new(UIRank.c_name, "press Rules", UIRankRegular.c_name),
        new(UIMain.c_name, "press Play; wait 0.5; press Ready", UIReady.c_name),
        new(UIReady.c_name, "press Pet", UIPet.c_name),
        new(UIReady.c_name, "press Thrower", EquipmentUI.Name),
        new(UIReady.c_name, "press Wings", UIWing.c_name),
        new(UIReady.c_name, "press Trick", UIMechSkillPush.c_name),
        new(UIReady.c_name, "press Club", UIVIP.c_name),
        new(UIMain.c_name, "press Play; wait 0.5; press Race; wait 2", PKRunStartPanel.c_name, "key Escape; wait 2"),
        new(UIMain.c_name, "press Goals", UIAchievement.c_name),
        new(UIMain.c_name, "press Map", "MapSunnyStreet"),
        new(UIMain.c_name, "press Play; wait 0.5; press Duels", UITurnBased.c_name, TwoStepsBack),
        new("MapSunnyStreet", "press Arena", UITurnBasedRegistered.c_name),
        new("MapSunnyStreet", "press Tasks", UITask.c_name),
        new("MapSunnyStreet", "press Pet", UIPet.c_name),
        new("MapSunnyStreet", "press Points", UI_ModelLeveBuyPhysicalPanel.c_name),
        new("MapSunnyStreet", "press L1", UI_ModelLevelShowPanel.c_name),
        new(UI_ModelLevelShowPanel.c_name, "press Upgrade", UpgradeInGame.Name),
        new(UIMain.c_name, "press Gifts; wait 0.5; press PlayTime", Online_Reward_Panel.Name, TwoStepsBack),
        new(UIMain.c_name, "press Gifts; wait 0.5; press DailyVideo", DailyAdRewardUI.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Gifts; wait 0.5; press SignIn", SevenDayRewardUI.c_name, "press Close; wait 0.5; key Escape"),
        new(UIMain.c_name, "press Gifts; wait 0.5; press SuperGift", SuperGiftPanel.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Gear; wait 0.5; press Jigsaw", LightPuzzleUI.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Gifts; wait 0.5; press LuckWheel", LuckWheelUI.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Gifts; wait 0.5; press Eggs", OpenEggUI.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Chests", ChestBoxPanel.c_name),
        new(ChestBoxPanel.c_name, "press Help", BoxRewardInstruction.c_name),
        new(UIMain.c_name, "press Coins", StoreUI.c_name),
        new(UIMain.c_name, "press Shop; wait 0.5; press Store", StoreUI.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Shop; wait 0.5; press Stall", ActiveUI.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Shop; wait 0.5; press VipWeek", UIPackageNewSubScription.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Shop; wait 0.5; press VipClub", UIVIP.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Shop; wait 0.5; press MechPack", UIPackageBasic.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Shop; wait 0.5; press WingPack", UIPackageBasic.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Shop; wait 0.5; press CompanionPack", UIPackageBasic.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Settings; press ShowHelp", UIHelp.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Title; wait 1.5", SelectModelUI.c_name, "key Enter"),
        new(UIMain.c_name, "key Escape; wait 1.5", SelectModelUI.c_name, "press Play"),
        new(SelectModelUI.c_name, "press Eggs", OpenEggUI.c_name),
        new(SelectModelUI.c_name, "press Club", UIVIP.c_name),
        new(SelectModelUI.c_name, "press Cards; wait 2", UIGuessMainPanel.Name, TwoStepsBack),
        new(SelectModelUI.c_name, "press StarWheel; wait 1; press HintOK", UIBigWheelMainPanel.Name),
        new(SelectModelUI.c_name, "press Leaderboard", UIRank.c_name),
        new(SelectModelUI.c_name, "press Settings; press ShowHelp", UIHelp.c_name, TwoStepsBack),
        new(SelectModelUI.c_name, "key Escape", ExitUI.c_name),
        new(SelectModelUI.c_name, "key Escape; wait 0.5", ExitUI.c_name, "key Enter"),
    ];

    [Fact]
    public void EveryDoorOpensItsScreenAndLeadsBack()
    {
        OpenHub();
        TutorialManager.instance!.EndTutorSlideGame();
        SpeakSystem.instance.visit(SpeakSystemOffset.c_offsetUIMap);
        Give(ItemID.RideShard, 1);
        GameHelper.chestboxInGameCount = 1;
        ItemManager.instance.AddItem(4000, 1);
        PlayerUtils.Save("isChangeName", true);
        DataController.instance.HighBestScore = 100;
        Hub.Refresh();
        var wrong = Doors.SelectMany(Walk).ToList();
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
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

    /// <summary>From the pause of a duel, a boss or a classic run, Home leads to the title, and a run can start from there.</summary>
    [Theory]
    [InlineData(GameModel.TurnBased)]
    [InlineData(GameModel.Classic)]
    [InlineData(GameModel.Boss)]
    public void LeavingAnotherModeLeadsToTheTitleAndOn(GameModel mode)
    {
        OpenHub();
        Play("press Start; until GameRunPanel; wait 2");
        GameDataManager.SetGameMode((int)mode);
        Play("key Escape; wait 0.3; press Home; wait 1");
        Assert.Equal(SelectModelUI.c_name, TopPanel);

        Play("key Enter; wait 1");
        Assert.Equal((UIMain.c_name, true, true), (TopPanel, MusicManager.instance.isMenuBGM(), Road.curGround?.IsLive));
        Play("key Enter; until GameRunPanel; wait 2");
        Assert.True(DynamicData.RunDistance > 10);
    }

    /// <summary>Goes to where the door is, through it, and all the way back.</summary>
    private static IEnumerable<string> Walk(Door door)
    {
        var way = new List<Door> { door };
        while (way[0].From != UIMain.c_name)
        {
            way.Insert(0, Doors.First(other => other.To == way[0].From));
        }

        var steps = way.Select(next => (next.Press, Leads: next.To))
            .Concat(way.AsEnumerable().Reverse().Select(last => (Press: last.Back, Leads: last.From)));
        foreach (var (press, leads) in steps)
        {
            Play(press + "; wait 0.6");
            if (TopPanel != leads)
            {
                yield return $"{door.From}, {door.Press}: after '{press}' comes {TopPanel}, not {leads}";
            }
        }
    }

    /// <param name="From">The panel that it is on.</param>
    /// <param name="Press">What the player does there.</param>
    /// <param name="To">The panel that opens.</param>
    /// <param name="Back">How the player comes back.</param>
    private sealed record Door(string From, string Press, string To, string Back = "key Escape");
}
