namespace Tumbleway.Bench;

/// <summary>
/// Plays every mode, and writes down what the speakers are told to play. <c>art/sound/listen.py</c> mixes and measures it.
/// </summary>
public sealed class Sounds(string folder)
{
    private const int LongMinutes = 60;
    private const int ShortMinutes = 4;
    private const int LongDuel = 503;

    /// <summary>The buttons of the hub that lead to each screen, and last those of the title.</summary>
    private static readonly string[] Doors =
    [
        "Upgrades", "Gear Pets", "Gear Wings", "Gear Mechs", "Gear Backpacks", "Gear Companions", "Gear Skill", "Gear Wish",
        "Record", "Play Ready", "Play Ready Club", "Play Race", "Play Duels", "Goals", "Map", "Map L1", "Gifts PlayTime",
        "Gifts DailyVideo", "Gifts SignIn", "Gifts SuperGift", "Gifts LuckWheel", "Gifts Eggs", "Shop Store", "Shop Stall",
        "Shop VipWeek", "Shop VipClub", "Title", "Title Cards", "Title StarWheel", "Title Club",
    ];

    private static readonly (string Name, MenuTarget Menu, string Script)[] Screens =
    [
        ("hub", MenuTarget.HubAfterPause, "wait 15; press Next; wait 5; press Previous; wait 5; press Record; wait 5; key Escape; wait 25"),
        ("idle", MenuTarget.HubAfterPause, "wait 180"),
        ("mechs", MenuTarget.HubAfterPause, "press Gear; wait 0.6; press Mechs; wait 75; key Escape; wait 1; key Escape; wait 1"),
        ("pets", MenuTarget.HubAfterPause, "press Gear; wait 0.6; press Pets; wait 75; key Escape; wait 1; key Escape; wait 1"),
        ("race", MenuTarget.HubAfterPause, "press Play; wait 0.5; press Race; wait 1; press Start; until GameRunPanel; bot 70"),
        ("spinner", MenuTarget.HubAfterPause, "press Gifts; wait 0.5; press LuckWheel; wait 10; press Spin; wait 22; key Escape; wait 1; key Escape; wait 2"),
        ("stars", MenuTarget.Title, "press StarWheel; wait 2; key Enter; wait 12; press Start; wait 10; press Back; wait 2"),
        ("cards", MenuTarget.Title, "dev item 2007 5; press Cards; wait 2.6; press Start; wait 75"),
    ];

    private readonly Sitting sitting = new();
    private SoundLog? log;

    /// <param name="names">Of the recordings; without any, all.</param>
    public void Write(string[] names)
    {
        Directory.CreateDirectory(folder);
        Scenes.Load(GameSetup.FirstScene);
        while (!Sitting.ShowsHub)
        {
            sitting.Step();
        }
        sitting.Play(1);
        Record("endless", () => sitting.Play(ShortMinutes, () => log?.Follow()));
        Record("varied", () =>
        {
            sitting.Player = new(BotSettings.Child with { IsCurious = true });
            sitting.Play(LongMinutes, () => log?.Follow());
        });
        var trial = new LevelTrial(Step);
        var levels = FileUtil.LoadRows<ModelLevelMessage>(ModelLevelManager.FILE_NAME).Select(row => row.levelID);
        foreach (var level in levels.Where(level => ModelLevelManager.instance.FaultOf(level) is null))
        {
            Record($"level{level}", () => trial.Play(level, BotSettings.Expert, seed: 1));
        }
        foreach (var (name, player) in (ReadOnlySpan<(string, BotSettings)>)[("wonDuel", BotSettings.Expert), ("lostDuel", new(0, 60))])
        {
            Record(name, () =>
            {
                trial.Play(LongDuel, player, seed: 1);
                Play("wait 20");
            });
        }
        Sitting.GetRich();
        UIGuessManager.instance.init(UIGuessManager.CardStall);
        Record("left", () =>
        {
            OpenMenu(MenuTarget.HubAfterPause);
            World.SetFocus(false);
            Play("wait 60");
            World.SetFocus(true);
            Play("wait 5");
        });
        foreach (var (name, menu, script) in Screens)
        {
            Record(name, () =>
            {
                OpenMenu(menu);
                Play(script);
            });
        }
        Record("alone", LeaveScreensAlone);
        sitting.Dispose();
        Console.WriteLine(Environment.ExitCode == 0 ? "Nothing nags, clashes or rattles." : "Not all is pleasant to hear.");

        void Record(string name, Action play)
        {
            if (names.Length == 0 || names.Contains(name))
            {
                MusicManager.StopGame();
                using (log = new SoundLog(Path.Combine(folder, name + ".log")))
                {
                    if (Master.IsGameRun)
                    {
                        MusicManager.instance.PlayBGM();
                    }
                    play();
                    Judge(name, "two fanfares at once", SoundRules.Clashes(log.Effects));
                    Judge(name, "the same again and again", SoundRules.Rattles(log.Effects));
                }
            }
        }
    }

    private static void Judge(string recording, string fault, IEnumerable<string> found)
    {
        if (string.Join(", ", found) is not "" and var list)
        {
            Console.WriteLine($"{recording,-10} {fault}: {list}");
            Environment.ExitCode = 1;
        }
    }

    /// <summary>What a screen does by itself is soon only seen.</summary>
    private void LeaveScreensAlone()
    {
        foreach (var door in Doors)
        {
            OpenMenu(MenuTarget.HubAfterPause);
            Play(string.Concat(door.Split(' ').Select(static button => $"press {button}; wait 1.5; ")) + "wait 30");
            var before = log!.Effects.Count;
            Play("wait 45");
            Judge("alone", door, log.Effects.Skip(before).Select(static effect => effect.Clip.Name).Distinct());
            Play("key Escape; wait 1; key Escape; wait 1");
        }
    }

    private void Step()
    {
        World.Step();
        log?.Follow();
    }

    private void Play(string script)
    {
        for (var player = new ScriptedPlayer(script); !player.IsDone;)
        {
            player.Step();
            Step();
        }
    }

    private void OpenMenu(MenuTarget menu)
    {
        ModelLevelUIController.ModelLevelImpl.OnGameOver((int)menu);
        Play("wait 3");
        while (menu != MenuTarget.Title && UIManager.instance.GetTopPanel()?.TemplateName != UIMain.c_name)
        {
            if (UIManager.instance.GetTopPanel()?.TemplateName == SelectModelUI.c_name)
            {
                SelectModelUI.s_instance!.OnClickAvantrue();
                Play("wait 1");
            }
            else
            {
                // Out of an offer or a gift of the day.
                Play("key Escape; wait 1");
            }
        }
    }
}
