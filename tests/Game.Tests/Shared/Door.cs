namespace Tumbleway.Game.Tests;

/// <summary>A way from one screen of the menus to another. A new screen adds its row.</summary>
/// <param name="From">The panel that it is on.</param>
/// <param name="Press">What the player does there.</param>
/// <param name="To">The panel that opens.</param>
/// <param name="Back">How the player comes back.</param>
public sealed record Door(string From, string Press, string To, string Back = "key Escape")
{
    /// <summary>Out of a screen, and out of the sheet that led there.</summary>
    private const string TwoStepsBack = "key Escape; wait 0.5; key Escape";
    private const string ThreeStepsBack = $"{TwoStepsBack}; wait 0.5; key Escape";

    public static IReadOnlyList<Door> All { get; } =
    [
        new(UIMain.c_name, "press Upgrades", "UIRoleUpgrade"),
        new(UIMain.c_name, "press Gear; wait 0.5; press Pets", UIPet.c_name, TwoStepsBack),
        new(UIPet.c_name, "press Skill", UIPetSkill.c_name),
        new(UIPet.c_name, "press Pack", UIPackageBasic.c_name),
        new(UIMain.c_name, "press Gear; wait 0.5; press Wings", UIWing.c_name, TwoStepsBack),
        new(UIWing.c_name, "press Pack", UIPackageBasic.c_name),
        new(UIMain.c_name, "press Gear; wait 0.5; press Mechs", UIMechSkillPush.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Gear; wait 0.5; press Boards", UISkateboardUpgrade.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Gear; wait 0.5; press Backpacks", UIBackpack.c_name, TwoStepsBack),
        new(UIBackpack.c_name, "press Promotion", UIVIP.c_name),
        new(UIMain.c_name, "press Gear; wait 0.5; press Companions", UICompanionMain.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Gear; wait 0.5; press Skill", UIRoleSkill.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Gear; wait 0.5; press Wish", PriceQuestion.c_name, TwoStepsBack),
        new(UISkateboardUpgrade.c_name, "press Six; wait 0.5; press Leaderboard", UIRank.c_name),
        new(UIMain.c_name, "press Next; wait 1.5; press Unlock", UIMainFragment.c_name, "key Escape; press Previous; wait 1.5"),
        new(UIMain.c_name, "press Record", UIRank.c_name),
        new(UIRank.c_name, "press Rules", UIRankRegular.c_name),
        new(UIMain.c_name, "press Play; wait 0.5; press Ready", UIReady.c_name, TwoStepsBack),
        new(UIReady.c_name, "press Pet", UIPet.c_name),
        new(UIReady.c_name, "press Thrower", EquipmentUI.Name),
        new(EquipmentUI.Name, "press Trick", UIEquipmentSkill.c_name),
        new(EquipmentUI.Name, "press GreatTrick", UIEquipmentSkill.c_name),
        new(UIReady.c_name, "press Wings", UIWing.c_name),
        new(UIReady.c_name, "press Trick", UIMechSkillPush.c_name),
        new(UIReady.c_name, "press Club", UIVIP.c_name),
        new(UIMain.c_name, "press Play; wait 0.5; press Race; wait 2", PKRunStartPanel.c_name, "key Escape; wait 2"),
        new(PKRunStartPanel.c_name, "press Boards", UISkateboardUpgrade.c_name),
        new(UIMain.c_name, "press Goals", UIAchievement.c_name),
        new(UIMain.c_name, "press Map", "MapSunnyStreet"),
        new(UIMain.c_name, "press Play; wait 0.5; press Duels", UITurnBased.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Play; wait 0.5; press Duels; wait 0.5; press Wings", UIWing.c_name, ThreeStepsBack),
        new(UIMain.c_name, "press Play; wait 0.5; press Duels; wait 0.5; press Thrower", EquipmentUI.Name, ThreeStepsBack),
        new(UITurnBased.c_name, "press Club", UIVIP.c_name),
        new("MapSunnyStreet", "press Arena", UITurnBasedRegistered.c_name),
        new("MapSunnyStreet", "press Tasks", UITask.c_name),
        new("MapSunnyStreet", "press Advert", UIPet.c_name),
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
        new(UIMain.c_name, "press Shop; wait 0.5; press Packs", UIPackageBasic.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Shop; wait 0.5; press MechPack", UIPackageBasic.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Shop; wait 0.5; press WingPack", UIPackageBasic.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Shop; wait 0.5; press CompanionPack", UIPackageBasic.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Settings; press ShowHelp", UIHelp.c_name, TwoStepsBack),
        new(UIMain.c_name, "press Title; wait 1.5", SelectModelUI.c_name, "press Play"),
        new(UIMain.c_name, "key Escape; wait 1.5", SelectModelUI.c_name, "key Enter"),
        new(SelectModelUI.c_name, "press Eggs", OpenEggUI.c_name),
        new(SelectModelUI.c_name, "press Club", UIVIP.c_name),
        new(SelectModelUI.c_name, "press Cards; wait 2", UIGuessMainPanel.Name),
        new(SelectModelUI.c_name, "press StarWheel; wait 1", UIBigWheelMainPanel.Name),
        new(SelectModelUI.c_name, "press SignIn", SevenDayRewardUI.c_name, "press Close"),
        new(SelectModelUI.c_name, "press Leaderboard", UIRank.c_name),
        new(SelectModelUI.c_name, "press Settings; press ShowHelp", UIHelp.c_name, TwoStepsBack),
        new(SelectModelUI.c_name, "key Escape", ExitUI.c_name),
        new(SelectModelUI.c_name, "key Escape; wait 0.5", ExitUI.c_name, "key Enter"),
    ];

    /// <summary>All doors from the hub to this one.</summary>
    public IReadOnlyList<Door> Way => From == UIMain.c_name ? [this] : [.. All.First(other => other.To == From).Way, this];
}
