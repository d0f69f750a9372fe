/*
 * Runs one typed line against the live game and answers with text. Run splits the line into a name
 * and its words, looks the name up in the table of commands and calls the function stored there,
 * whose result is the answer. Short commands are written in the table itself, longer ones are
 * private methods below, and many that concern the hero or the menus go to HeroTrials and
 * MenuTrials. Run also turns wrong arguments and file errors into answers, so the commands can
 * parse their words without checking them. Nothing is remembered here between commands; what they
 * change lies in the game's managers, panels and static settings.
 */
using System.Diagnostics;
using System.Globalization;

namespace Tumbleway.Game;

/// <summary>
/// What a developer can type: changes to what the player has, and looks at the game's files. "help" lists them. "die" ends the program
/// as an empty battery does.
/// </summary>
public static class DeveloperCommands
{
    /// <summary>
    /// A limit, not a fixed length: shorter files are shown whole. Each byte takes two hex digits,
    /// so at most 400 are printed.
    /// </summary>
    private const int BytesShown = 200;

    /// <summary>
    /// Arguments is the text shown as help, Run the work. A function gets only the words after the
    /// name and indexes them directly: a missing word raises IndexOutOfRangeException and a bad
    /// number FormatException, and the method Run answers both with the help text. Keep to that
    /// when adding a command, and put optional words in square brackets. Names are matched with
    /// their case.
    /// </summary>
    private static readonly Dictionary<string, (string Arguments, Func<string[], string> Run)> commands = new()
    {
        ["item"] = ("ID COUNT", words => Give(int.Parse(words[0]), int.Parse(words[1]))),
        ["grow"] = ("ID LEVEL", words => Grow(int.Parse(words[0]), int.Parse(words[1]))),
        ["collection"] = ("ID", words => OpenCollection(int.Parse(words[0]))),
        ["panel"] = ("NAME", words => Done(() => ShowAlone(words[0]))),
        ["pack"] = ("ID", words => Done(() => UIPackageBasic.Show((OfferPanel)int.Parse(words[0])))),
        ["hub"] = (MenuTrials.OfHub, words => MenuTrials.UseHub(words[0])),
        ["title"] = (MenuTrials.OfTitle, words => MenuTrials.UseTitle(words[0])),
        ["takeoff"] = ("", _ => Master.IsGameRun ? Done(static () => FlyEarthControl.Insatance?.CreateCoverPlanes()) : "There is no run."),
        ["doors"] = ("[GAMES]", words => Done(() => OpenDoors(words))),
        ["chests"] = ("COUNT", words => Done(() => GameHelper.chestboxInGameCount = int.Parse(words[0]))),
        ["pieces"] = ("", _ => Done(static () => LightPuzzleUI.instance.OrNull()?.OnResult())),
        ["place"] = ("OBJECT", words => World.Find(words[0]) is { } found ? Done(() => found.Add<PositionTest>()) : $"There is no {words[0]}."),
        ["show"] = ("ID", words => Describe(int.Parse(words[0]))),
        ["slot"] = ("NUMBER [VALUE]", SetSlot),
        ["levels"] = ("COUNT", words => Give((int)ItemIDCustom.GameLevel, int.Parse(words[0]) - LevelsPassed)),
        ["stars"] = ("LEVEL COUNT", words => SetStars(int.Parse(words[0]), int.Parse(words[1]))),
        ["arena"] = ("TIER", words => Done(() => MeetRival(int.Parse(words[0])))),
        ["races"] = ("WON", words => Done(() => NPCManager.instance?.PlayerGetChampionTimes = int.Parse(words[0]))),
        ["stumbles"] = ("COUNT", words => Done(() => DynamicData.Stumbles = int.Parse(words[0]))),
        ["lesson"] = ("", _ => Done(TutorialManager.SkipLessons)),
        ["tables"] = ("", _ => Done(DefaultTables.WriteAll)),
        ["magnet"] = ("[buy]", words => words is ["buy"] ? BuyMagnet() : DescribeMagnet()),
        ["mech"] = ("", _ => Done(() => DataController.instance.onEvent2?.Invoke())),
        ["skill"] = ("", _ => Done(() => DataController.instance.onEvent3?.Invoke())),
        ["win"] = ("", _ => Done(() => GameRunUI.instance.OrNull()?.Target.GameFinish())),
        ["goal"] = ("alone|hide", words => Done(() => ShowGoal(words[0] == "alone"))),
        ["bosses"] = ("", _ => Done(() => World.First<GameOverShootUI>()?.test1())),
        ["listeners"] = ("", _ => GameRunUI.instance.OrNull()?.test() ?? "There is no run."),
        ["intro"] = ("NAME", words => GameOpenning.instance?.Rehearse(words[0]) == true ? "OK" : $"There is no intro {words[0]}."),
        ["anim"] = ("STATE", words => HeroTrials.PlayAnim(words[0])),
        ["wear"] = ("MATERIAL", words => HeroTrials.Wear(words[0])),
        ["copy"] = ("TEMPLATE", words => HeroTrials.Copy(words[0])),
        ["guide"] = ("hub|skills|upgrade [STEP]", words => Guide(words[0], words.Length > 1 ? int.Parse(words[1]) : 0)),
        ["pet"] = ("INDEX", words => HeroTrials.ChangePet(int.Parse(words[0]))),
        ["pickpet"] = ("ID", words => Done(() => GameEventDispatcher.dispatcherEvent(
            PickUpPetEvent.Evt_Tag, new PickUpPetEvent(int.Parse(words[0]))))),
        ["fist"] = ("", _ => HeroTrials.StrikeAsMech()),
        ["weapon"] = ("SECONDS", words => HeroTrials.ShowWeapon(Number(words[0]))),
        ["coins"] = ("SECONDS", words => HeroTrials.LayCoins(Number(words[0]))),
        ["pets"] = ("COUNT", words => HeroTrials.SendPets(int.Parse(words[0]))),
        ["ride"] = ("INDEX", words => HeroTrials.Ride(int.Parse(words[0]))),
        ["shoot"] = ("on|off", words => HeroTrials.Shoot(words[0] == "on")),
        ["carry"] = ("SECONDS", words => HeroTrials.Carry(Number(words[0]))),
        ["rival"] = ("rub|tap|fly|beat", words => TryRival(words[0])),
        ["fall"] = ("POSE", words => HeroTrials.Fall(int.Parse(words[0]))),
        ["search"] = ("on|off", words => $"{OwnGroundSearch.isDrawNPCFindRoad = words[0] == "on"}"),
        ["marks"] = ("on|off", words => RoadMarks.Show(words[0] == "on")),
        ["splash"] = ("", _ => Done(static () => CameraFollow.Instance?.ShowWaterEffect())),
        ["merge"] = ("", _ => HeroTrials.MergeRoad()),
        ["road"] = ("TEMPLATE", words => HeroTrials.TakeRoad(words[0])),
        ["runaway"] = ("0|1|2", words => HeroTrials.SendRunaway(int.Parse(words[0]))),
        ["cutin"] = ("", _ => HeroTrials.CutIn()),
        ["limit"] = ("SECONDS", words => HeroTrials.Limit(Number(words[0]))),
        ["racers"] = ("", _ => HeroTrials.InviteRacers()),
        ["bend"] = ("ACROSS UP SECONDS", words => Bend(new(Number(words[0]), Number(words[1])), Number(words[2]))),
        ["ease"] = ("TIME FAST SLOW", words => $"{EaseProbe.Ease(Number(words[0]), Number(words[1]), Number(words[2]))}"),
        ["border"] = ("PICTURE ACROSS UP", words => $"{SpriteScale.setScale(words[0], Number(words[1]), Number(words[2]))}"),
        ["read"] = ("FILE", words => LTool.DecryptFile(words[0])),
        ["bytes"] = ("FILE", words => Spell(words[0])),
        ["heroes"] = ("FILE", words => CountHeroes(words[0])),
        ["write"] = ("FILE", words => $"{FileUtil.writeToFile("这是一个测试文本"u8.ToArray(), words[0])}"),
        ["watch"] = ("", _ => Done(WatchItems)),
        ["scenery"] = ("", _ => string.Join('\n', World.All<BuildGroup>().Select(CountMeshes))),
        ["join"] = ("ROAD ROAD...", JoinRoads),
        ["die"] = ("", _ => Done(static () => Process.GetCurrentProcess().Kill())),
        ["score"] = ("POINTS", words => SendRankSorce(int.Parse(words[0]))),
        ["enemies"] = ("", _ => string.Join('\n', EnemyCounter.PrintAllMapRandoms())),
    };

    /// <summary>
    /// Progress is kept as the count of an item. "levels" therefore gives the difference: with 12
    /// passed, "levels 20" adds 8 and "levels 5" adds -7.
    /// </summary>
    private static int LevelsPassed => ItemManager.instance.GetItem((int)ItemIDCustom.GameLevel).Count;

    /// <summary>
    /// Looked up afresh at each use and tied to Role1, whichever hero is being played.
    /// </summary>
    private static RolePropAttr Magnet => RoleManager.instance.GetRolePropAttrByRoleId((int)ItemIDCustom.Role1, TypeProp.Magnet);

    /// <returns>The answer, or what is wrong with the line.</returns>
    public static string Run(string line)
    {
        // Repeated spaces count as one, since empty pieces are dropped. An empty line has no name
        // and fails the pattern, and "help" is not in the table, so both end in the list of
        // commands, as does any unknown name.
        if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var name, .. var words]
            || !commands.TryGetValue(name, out var command))
        {
            return string.Join('\n', commands.Select(known => $"{known.Key} {known.Value.Arguments}"));
        }
        try
        {
            // Only the kinds of exception named below become answers; any other reaches the
            // caller. What a command did before it failed stays done.
            return command.Run(words);
        }
        catch (Exception mistake) when (mistake is FormatException or OverflowException or IndexOutOfRangeException)
        {
            // The command's own help line is the answer, for instance "item ID COUNT" after "item
            // 5". The exception is known by its type alone, so one of these types thrown deeper in
            // the game gives the same answer.
            return $"{name} {command.Arguments}";
        }
        catch (Exception error) when (SafeFile.IsFileError(error))
        {
            return error.Message;
        }
    }

    /// <summary>
    /// The invariant culture makes "1.5" mean one and a half on a device whose language writes a
    /// comma there.
    /// </summary>
    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>
    /// "OK" means that the action returned without an exception. Many actions use ?. on a panel or
    /// manager, and where that is null they do nothing and still answer "OK".
    /// </summary>
    private static string Done(Action action)
    {
        action();
        return "OK";
    }

    /// <summary>Whom one meets next in the arena is one of that tier.</summary>
    private static void MeetRival(int tier)
    {
        // Progress runs through s_levelMax steps in each tier, so the product is the first step of
        // the wanted one: with 5 steps to a tier, tier 2 would begin at 10. It is set before the
        // draw so that the new rival comes from there.
        TurnBasedData.s_progress = tier * TurnBasedData.s_levelMax;
        TurnBasedData.DrawRival();
    }

    /// <summary>All of them, or those that a player finds in so many games.</summary>
    private static void OpenDoors(string[] words)
    {
        Unfolding.ShowAll();
        // Exactly one word sets the number of games; with none, or more than one, everything stays
        // shown. The number is parsed after ShowAll, so a bad one leaves all doors shown and skips
        // the redraw below.
        if (words is [var games])
        {
            Unfolding.Step = int.Parse(games);
        }
        // The main menu's buttons are redrawn to match the new state, if the menu exists.
        UIMain.instance.OrNull()?.Buttons.Redraw();
    }

    /// <summary>What no road does to the rival who runs ahead.</summary>
    private static string TryRival(string what)
    {
        const int LastHurt = 10;
        // Each case needs a rival on the road, so this is checked once for all of them.
        if (PlebManager.Instance?.Current is not { } rival)
        {
            return "There is no rival.";
        }
        switch (what)
        {
            case "fly":
                rival.Away.HitFly();
                break;
            case "beat":
                rival.test();
                break;
            // Both "rub" and "tap" come here, and so does any word without a case of its own.
            default:
                rival.Scuffle.OnHurtByPlayer(LastHurt);
                // A tap is the same hurt followed by the next prompt; "rub" stops after the hurt.
                if (what == "tap")
                {
                    rival.Scuffle.ShowNextQTE();
                }
                break;
        }
        return "OK";
    }

    /// <summary>Opens a panel with its example in it, in the place of all that are open.</summary>
    private static void ShowAlone(string panel)
    {
        // The top panel is asked for anew on each pass, and the loop ends when there is none. It
        // depends on HidePanel taking the panel off the top at once; a panel that stayed there
        // would keep it running.
        while (UIManager.instance.GetTopPanel() is { } open)
        {
            UIManager.instance.HidePanel(open.TemplateName, isDestroy: true);
        }
        GameSetup.PreviewPanel(UIManager.PanelFolder + panel);
    }

    private static void ShowGoal(bool isAlone)
    {
        // Without a run the goal is null, and both branches then do nothing. The caller passes
        // false for any word but "alone".
        var goal = GameRunUI.instance.OrNull()?.Target;
        if (isAlone)
        {
            goal?.PlayGameEndAni();
        }
        else
        {
            goal?.HideUIElements();
        }
    }

    private static string Give(int itemId, int count)
    {
        // The count can be negative, as "levels" uses this to go back. The description is made
        // afterwards and so shows the new count.
        ItemManager.instance.AddItem(itemId, count);
        return Describe(itemId);
    }

    private static string Grow(int itemId, int level)
    {
        // The item is added before it is upgraded, so that a level can also be given for one the
        // player didn't have yet.
        ItemManager.instance.AddOnly(itemId);
        ItemManager.instance.UpgradeItemTo(itemId, level);
        return Describe(itemId);
    }

    /// <summary>
    /// Opens the screen of an item's family, those that no door leads to included; a pack with pets or wings has a page there.
    /// </summary>
    private static string OpenCollection(int itemId)
    {
        var item = ItemManager.instance.GetItem(itemId);
        // The hub is hidden before the new screen opens. Most of the screens below take
        // UIMain.ShowAgain as a callback, with which they can bring it back.
        UIMain.Hide();
        switch (item.tag)
        {
            case ModelFamily.Pet:
                // An item without pet attributes opens the screen at AnyPage instead of a page of
                // its own.
                UIPet.Show(UIMain.ShowAgain, PetManager.instance.getPetAttributeByItemID(itemId)?.m_Config.index ?? UIPet.AnyPage);
                break;
            // This guarded case has to stand before the general one for packages, so that the pack
            // with pets opens the pets' screen and other packs go on to the wings.
            case ModelFamily.Package when itemId == (int)OfferPanel.UIPackagePet:
                UIPet.Show(UIMain.ShowAgain, UIPet.PackPage);
                break;
            case ModelFamily.Wing or ModelFamily.Package:
                UIWing.Show(itemId, UIMain.ShowAgain);
                break;
            case ModelFamily.Equipment:
                EquipmentUI.Show(UIMain.ShowAgain, EquipmentManage.instance.getEquipmentByItemID(itemId));
                break;
            case ModelFamily.Mech:
                // The mech is looked up by item, but its screen wants the index among the mechs.
                // An item with the mech tag must therefore have an entry in MechManage.
                UIMech.Show(MechManage.instance.getMechByItemId(itemId)!.index);
                break;
            case ModelFamily.Backpack:
                UIBackpack.Show(UIMain.ShowAgain);
                break;
            case ModelFamily.Skateboard:
                UISkateboardUpgrade.Show();
                break;
            case ModelFamily.Companion:
                UICompanionMain.Show(UIMain.ShowAgain);
                break;
            default:
                // No screen will call ShowAgain here, so the hub hidden above is brought back at
                // once.
                UIMain.ShowAgain();
                return $"{itemId} has no screen";
        }
        return Describe(itemId);
    }

    private static string Describe(int itemId)
    {
        var item = ItemManager.instance.GetItem(itemId);
        // Name in the current language, then count and level, such as "Name__3__2". Most commands
        // that change an item end with this, so the answer shows what the game now holds.
        return $"{GameHelper.GetStrByKey(item.name)}__{item.Count}__{item.Level}";
    }

    private static string DescribeMagnet() => $"角色属性1等级 {GameHelper.getLevel(Magnet)}";

    private static string BuyMagnet()
    {
        // The callback passed to dealPay sets this. The answer is put together as soon as dealPay
        // returns, so a result that came later would still read False here. The level is read
        // after the payment and includes the upgrade.
        var isPaid = false;
        GameHelper.dealPay(Magnet, DealReason.Upgrade, paid => isPaid = paid);
        return $"{isPaid}: {DescribeMagnet()}";
    }

    /// <summary>Bends the world, or with nothing to bend by straightens it.</summary>
    private static string Bend(Vector2 by, float seconds)
    {
        // Without the manager there is nothing to bend, and the answer says so instead of "OK".
        if (CurvedShaderManager.Instance is not { } world)
        {
            return "There is no road.";
        }
        // "bend 0 0 2" gives a zero target and turns isOpen off, with 2 as the duration; any other
        // vector turns it on.
        world.SetCurved(new ObstacleComponentCurvedVO { isOpen = by != Vector2.Zero, target = by, duration = seconds });
        return "OK";
    }

    /// <summary>The three numbers at the head of an enveloped file, and the first of its bytes.</summary>
    private static string Spell(string file)
    {
        // The whole file is read, though only its start is shown. A missing or locked file raises
        // an exception, which Run answers with its message if SafeFile counts it as a file error.
        var bytes = File.ReadAllBytes(file);
        // Only whole numbers of four bytes are read: a file of 6 bytes gives one, a file of 3
        // none. They are read in the byte order of the machine.
        var head = Enumerable.Range(0, Math.Min(3, bytes.Length / sizeof(int)))
            .Select(index => BitConverter.ToInt32(bytes, index * sizeof(int)));
        return $"{string.Join(' ', head)}\n{Convert.ToHexString(bytes.AsSpan(0, Math.Min(bytes.Length, BytesShown)))}";
    }

    private static string CountHeroes(string file)
    {
        List<RoleAttr> rows = [];
        // The parts of the text are evaluated from left to right, so the rows are counted after
        // the call has filled or replaced the list through ref.
        return $"result : {LTool.OpenSerializedInfo(file, ref rows)}__{rows.Count}";
    }

    /// <summary>From now on every change of an item is logged.</summary>
    private static void WatchItems()
    {
        // The same method serves both lists, since each passes on an item's ID. No command takes
        // it off again.
        GameHelper.addListenerCount(LogItem);
        GameHelper.addListenerLevel(LogItem);
    }

    /// <summary>
    /// The item is described when the change is reported, so the line shows the count and level at
    /// that moment.
    /// </summary>
    private static void LogItem(int itemId) => Log.Info($"{itemId}: {Describe(itemId)}");

    /// <summary>Each mesh is named in the log.</summary>
    private static string CountMeshes(BuildGroup plan)
    {
        // The first list leaves out objects that are not active, the second includes them; the
        // answer "Name: 12_15" thus means that 3 of 15 are inactive.
        var (shown, all) = (plan.Owner.GetAllInChildren<MeshRenderer>(), plan.Owner.GetAllInChildren<MeshRenderer>(includeInactive: true));
        // A mesh on an active object can itself be switched off. It still counts as shown, but the
        // log marks it.
        shown.ForEach(mesh => Log.Info($"Mesh {mesh.Owner.Position} Name is :{mesh.Owner.Name}{(mesh.IsOn ? "" : " 此对象为隐藏状态")}"));
        return $"{plan.Owner.Parent?.Name}: {shown.Count}_{all.Count}";
    }

    /// <summary>
    /// The road of several templates, such as Road/Levels/Level8, stands in the world from now on. "enemies" counts there, too.
    /// </summary>
    private static string JoinRoads(string[] paths)
    {
        // All paths are checked before anything is created, so a wrong one leaves no object
        // behind. Find gives the first path whose template is missing or has no MapRandom at its
        // root, or null if there is none, which is also the case for an empty list.
        if (Array.Find(paths, path => Template.Load(path)?.Root.Get<MapRandom>() is null) is { } stranger)
        {
            return $"{stranger} is no road.";
        }
        var joined = new SceneObject("Joined").Add<CombineMapRandom>();
        // The roads are read from the templates themselves, without placing them in the world. The
        // list must be filled before Combine, which reads it at once.
        joined.mapRandoms = [.. paths.Select(path => Template.Require(path).Root.Require<MapRandom>())];
        joined.Combine();
        // With no paths Combine returns early and adds no MapRandom, which leads to the request
        // for names.
        return joined.Owner.Get<MapRandom>() is { } road
            ? $"{road.mapContentArrList.Length} lists, {road.mapLib.Length} libraries, {road.mapPackage.Length} packages"
            : "Name some roads.";
    }

    /// <summary>A score for the leaderboard, which takes it when it is next opened, if it beats the day's best.</summary>
    private static string SendRankSorce(int points) =>
        $"{DataController.instance.HighScoreWithRank = Math.Max(points, DataController.instance.HighScoreWithRank)}";

    /// <summary>Shows the guide of a panel that is open.</summary>
    private static string Guide(string place, int step)
    {
        // A case whose panel isn't there fails its pattern and falls to the default, together with
        // unknown places.
        switch (place)
        {
            case "hub" when UIMain.instance.OrNull()?.Owner.Get<HubGuide>() is { m_guid: { } guide }:
                return $"{guide.ShowStep(step)}";
            // Steps count from 0 but buttons from 1: step 0, which is used when none is typed,
            // needs button 1. The guide starts only if that button is visible in the world.
            case "skills" when GameRunUI.instance.OrNull()?.m_skillUI is { } skills:
                return skills.ButtonOf(step + 1)?.Owner.IsActiveInWorld == true
                    ? Done(() => skills.initGuid(step))
                    : "That button isn't there.";
            // This one opens its panel itself, so it needs none open beforehand, and it ignores
            // the step.
            case "upgrade":
                UpgradeInGame.Show(GameHelper.getDataCurrent(RoleManager.instance)!, isGuid: true);
                return "OK";
            default:
                return $"The {place} is not open.";
        }
    }

    private static string SetStars(int levelId, int count)
    {
        if (ModelLevelManager.instance.getModelLevelMessage(levelId) is not { } level)
        {
            return $"There is no level {levelId}";
        }
        // A level can have as many stars as it has conditions. With three of them, 5 becomes 3 and
        // -1 becomes 0, and the answer shows the number that was kept.
        level.star = Math.Clamp(count, 0, level.getStarCondition().Length);
        return $"{levelId}: {level.star}";
    }

    private static string SetSlot(string[] words)
    {
        // The cast accepts any number, including one that G_DataType doesn't name.
        var slot = (G_DataType)int.Parse(words[0]);
        if (words.Length > 1)
        {
            GameDataManager.setVal(slot, int.Parse(words[1]));
        }
        // One word only reads the slot. After a change the value is read back from the manager, so
        // the answer shows what is stored and not what was typed.
        return $"value is : {GameDataManager.getVali(slot)}";
    }
}
