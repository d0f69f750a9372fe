/*
 * Presses for one kind of errand, keeps a copy of the store at each save on the way, and then
 * starts the game again from every copy as if it had been killed there. Endure picks the kind by
 * number and gets from Try the belongings before the press, the copies and the belongings after
 * it. A copy must lead back to the old or the new belongings, and a second press must not give
 * again for nothing what has already come. Both methods work on the current Settings.Store and on
 * Now, so the order of Arrive, GoTo and Press matters.
 */
namespace Tumbleway.Endurance.Tests;

/// <summary>
/// One kind of purchase, draw or reward, killed after each save between the press and the shown reward. The player who comes back
/// has either all of it or nothing, and what is given once comes once.
/// </summary>
public sealed class CutShort : ErrandTrial
{
    /// <summary>A draw may bring nothing.</summary>
    private const int MostTries = 8;

    private const string Maps = "MapSunnyStreet";
    private const int ClubTier = 803;
    private const int LevelWithGift = 36;

    /// <summary>
    /// The first play takes place eight days before this moment, and HoursLater is counted from it.
    /// </summary>
    private static readonly DateTime Today = new(2026, 3, 12, 10, 0, 0);

    /// <summary>
    /// Ready prepares the store at Today, Before leads to the button, and the press script is the
    /// part that gets cut short. Again decides what a second press may do: IsFree may give more
    /// without a price, TakesAGame is not pressed again, and the others may give more only if
    /// something is paid or nothing had come yet. For the free chest, OpenChests runs at Today, the
    /// clock moves on 30 hours, and only then is the panel opened.
    /// </summary>
    private static readonly Errand[] Kinds =
    [
        new("a better power-up", "UIRoleUpgrade", "press Magnet/Buy"),
        new("a hero", UIMain.c_name, "press Unlock", Before: "press Next; wait 1; press Next; wait 1"),
        new("a dear hero", UIMain.c_name, "press Unlock; wait 1", Before: "press Previous; wait 1"),
        new("a hero's skill", UIRoleSkill.c_name, "press Buy"),
        new("a pet", UIPet.c_name, "press Buy", Before: "press Next; wait 1"),
        new("a pet's rest", UIPet.c_name, "press Rest/Step", Before: "press Next; wait 1; press Buy; wait 4; press Hooray; wait 1"),
        new("a pet's reach", UIPet.c_name, "press Reach/Step", Before: "press Next; wait 1; press Buy; wait 4; press Hooray; wait 1"),
        new("a pet's skill", UIPetSkill.c_name, "press Buy"),
        new("wings", UIWing.c_name, "press Buy; wait 1"),
        new("a mech", UIMechSkillPush.c_name, "press Buy"),
        new("a board", UISkateboardUpgrade.c_name, "press Buy"),
        new("a backpack", UIBackpack.c_name, "press Buy"),
        new("a companion", UICompanionMain.c_name, "press Buy"),
        new("a thrower", EquipmentUI.Name, "press Buy"),
        new("a pack", UIPackageBasic.c_name, "press Buy"),
        new("the club", UIVIP.c_name, "press Buy; wait 2"),
        new("the club's gift", UIVIP.c_name, "press Collect; wait 2", Again.GivesNothing, () => ItemManager.instance.AddItem(ClubTier, 1)),
        new("the stall", ActiveUI.c_name, "press Buy; wait 2"),
        new("the shop's video", StoreUI.c_name, "press Watch; wait 8", Again.IsFree),
        new("stamina", UI_ModelLeveBuyPhysicalPanel.c_name, "press Add; wait 2", Ready: GetTired),
        new("endless stamina", UI_ModelLeveBuyPhysicalPanel.c_name, "press Endless; wait 2", Ready: GetTired),
        new("a help for a race", PKRunStartPanel.c_name, "press Energy/Price; wait 1",
            Before: "press Start; wait 1; press Board/Video; wait 8"),

        new("an egg", OpenEggUI.c_name, "press One; wait 5"),
        new("ten eggs", OpenEggUI.c_name, "press Ten; wait 9"),
        new("a spin", LuckWheelUI.c_name, "press Spin; wait 14", Again.IsFree),
        new("the star wheel", UIBigWheelMainPanel.Name, "press Start; wait 14", Ready: KnowTickets, Before: "wait 3; press Start; wait 14"),
        new("a guess", UIGuessMainPanel.Name, "press SmallButton; wait 6", Before: "wait 3; press Start; wait 4"),
        new("the first chest", ChestBoxPanel.c_name, "press Unlock; wait 5; press Open; wait 5", Again.GivesNothing, FindChest),
        new("a found chest", ChestBoxPanel.c_name, "press First/Open; wait 5", Again.GivesNothing, OpenChests),
        new("a chest for sale", ChestBoxPanel.c_name, "press Buy; wait 0.5; press Buy; wait 5", Ready: OpenChests),
        new("the free chest", ChestBoxPanel.c_name, "press Free/Open; wait 5", Again.GivesNothing, OpenChests, HoursLater: 30),

        new("the day's gift", SevenDayRewardUI.c_name, "press Collect; wait 3", Again.GivesNothing),
        new("the day's video", DailyAdRewardUI.c_name, "press Watch; wait 8", Again.IsFree),
        new("the super gift", SuperGiftPanel.c_name, "press Watch; wait 8", Again.IsFree),
        new("the gift for play time", Online_Reward_Panel.Name, "press Open; wait 3", Again.GivesNothing, LookRound, HoursLater: 5),
        new("the dear gift for play time", Online_Reward_Panel.Name, "press Buy; wait 3",
            Ready: static () => Online_Reward_Mananger.instance.TrueGetNormalReward()),
        new("a goal", UIAchievement.c_name, "press Achievements; wait 1; press Take; wait 2", Again.IsFree),
        new("a task", UITask.c_name, "press HandIn; wait 2", Again.IsFree),
        new("a level's gift", Maps, "press First; wait 3", Again.GivesNothing, StandAtAGift),
        new("the map's timed gift", Maps, "press TimedGift; wait 3", Again.GivesNothing, LookRound, HoursLater: 5),
        new("the ship", Maps, "press Ship; wait 3", Again.GivesNothing, LookRound, HoursLater: 5),
        new("the tap box", Maps, "press TapBox; wait 3", Again.IsFree),
        new("the leaderboard's prize", UIMain.c_name, "press Record; wait 3", Again.GivesNothing),
        new("a run", UIMain.c_name, "wait 8; press Next; wait 3", Again.TakesAGame, Before: "press Start; wait 5"),
        new("a race", UIMain.c_name, "wait 8; press Next; wait 3", Again.TakesAGame, Before: "press Play; wait 0.5; press Race; wait 2; press Start"),
        new("a level", Maps, "wait 8; press Map; wait 3", Again.TakesAGame, Before: "press L1; wait 0.5; press Start"),
        new("a duel", Maps, "wait 3; press Next; wait 4; press Next; wait 3", Again.TakesAGame,
            Before: "press Arena; wait 0.5; press Join; wait 0.5; press Fight"),
    ];

    /// <summary>
    /// The store after the first play, made once and used by all later variants of this instance.
    /// Each try wraps it in a new Ledger.
    /// </summary>
    private SettingsStore? start;

    /// <summary>
    /// A number from here on wraps round to the first kinds, because Endure takes the remainder.
    /// </summary>
    public static int Count => Kinds.Length;

    /// <summary>What is there to be taken, once and for nothing.</summary>
    public static Errand[] Gifts => [.. Kinds.Where(static kind => kind.Again == Again.GivesNothing)];

    protected override void Endure(int number)
    {
        var kind = Kinds[number % Kinds.Length];
        Variant = kind.Name;
        Now = Today.AddDays(-8);
        start ??= PlayFirst();

        var (before, saves, after) = Try(kind);
        // Without a gain, before and after would not differ in what was won, and the checks below
        // would prove little. This also fails if chance gave nothing in all tries.
        Assert.True(before.ChangesTo(after).More is not [], $"Nothing was given. {Watchdog.Situation}");
        foreach (var (index, killed) in saves.Index())
        {
            // Now is not set back, so the player returns at the time that Try chose for the press,
            // Today plus HoursLater.
            Arrive(new Ledger(killed));
            // The steps of Before belong to the first visit. On the way back only Waits takes
            // their place.
            GoTo(kind with { Before = kind.Waits });
            var back = new Ledger(Settings.Store);
            // Owned is compared as a whole, so a price that is paid without its goods fails just
            // like goods that came without their price. A game that was cut off may have paid in
            // part, and is let through.
            Assert.True(back.Owned == before.Owned || back.Owned == after.Owned || kind.Again == Again.TakesAGame,
                $"Only a part is there after save {index + 1} of {saves.Count}. Missing: {string.Join(", ", back.ChangesTo(after).More)}");
            // Pressing again would need the whole game to be played once more, so for these kinds
            // the comparison below covers no second press.
            if (kind.Again != Again.TakesAGame)
            {
                Press(kind);
            }
            var (more, less) = back.ChangesTo(new Ledger(Settings.Store));
            // A second gain is fine if something was paid for it, if the kind is free, or if the
            // kill had left nothing, in which case this press is really the first. What remains is
            // a gain on top of a finished one.
            Assert.True(more is [] || less is not [] || kind.Again == Again.IsFree || back.Owned == before.Owned,
                $"It comes twice after save {index + 1} of {saves.Count}: {string.Join(", ", more)}");
        }
    }

    /// <summary>The first ticket that is won brings a card, which would lie over the wheel.</summary>
    private static void KnowTickets()
    {
        UIBigWheelManager.instance.Return(UIBigWheelManager.StarWheelStall);
        UIBigWheelManager.instance.IsHintRead = true;
    }

    private static void FindChest() => GameHelper.chestboxInGameCount = 1;

    private static void OpenChests()
    {
        // The count has to be there before the refresh below, and the first box of the list is
        // used right after it.
        FindChest();
        ChestBoxManager.isFirstTutorialOpenBoxEnd = true;
        ChestBoxManager.instance.refreshBoxinGame();
        ChestBoxManager.instance._BoxInGameList[0].boxStatus = BoxStatus.Unlocking;
        ChestBoxManager.instance._ChestBoxShowList.ForEach(box => box.NoteSeen());
    }

    /// <summary>
    /// Adds only the difference, so that the player stands at the same level whatever the first
    /// play reached: with 20 levels passed, 16 are added to make 36.
    /// </summary>
    private static void StandAtAGift() =>
        ItemManager.instance.AddItem(ItemID.GameLevel, LevelWithGift - ModelLevelCompleteManager.LevelsPassed);

    /// <summary>Many a wait begins when it is first seen.</summary>
    private static void LookRound()
    {
        // The value is dropped, because the reading itself is what counts. The errands that use
        // this method then let HoursLater pass, so that the wait is over when they press.
        _ = Online_Reward_Mananger.instance.SecondsLeft;
        UIMapManager.instance.ShowMap();
        Run(2);
        LevelMapUI.Hide();
    }

    private static void GetTired() => PhysicalSystem.instance.costPhysicalPoint(40);

    /// <summary>
    /// Plays the errand from the same start with one seed after another until something is gained.
    /// The seeds run from 0 to MostTries inclusive, so there are at most nine tries, and the last
    /// one is returned even if it brought nothing.
    /// </summary>
    private (Ledger Before, List<Ledger> Saves, Ledger After) Try(Errand kind)
    {
        for (var seed = 0; ; seed++)
        {
            Now = Today;
            Arrive(new Ledger(start!));
            kind.Ready?.Invoke();
            // The clock moves only after Ready, so that a wait begun there has run for HoursLater
            // when the panel opens.
            Now = Today.AddHours(kind.HoursLater);
            GoTo(kind);
            // The first is a snapshot that stays as it is, the second the live store that goes on
            // recording. The cast holds because Arrive was given a Ledger.
            var (before, ledger) = (new Ledger(Settings.Store), (Ledger)Settings.Store);
            // Saves made on the way to the button are no part of the errand, so only those of the
            // press are kept.
            ledger.Copies.Clear();
            // Seeded right before the press, so that the draw depends on the seed and not on how
            // much chance the way here used up.
            Chance.Seed(seed);
            Press(kind);
            var after = new Ledger(ledger);
            if (seed == MostTries || before.ChangesTo(after).More is not [])
            {
                return (before, [.. ledger.Copies], after);
            }
        }
    }
}
