namespace Tumbleway.Bench;

/// <summary>
/// Plays every mode, and writes down what the speakers are told to play. <c>art/sound/listen.py</c> mixes and measures it.
/// </summary>
public sealed class Sounds(string folder)
{
    private const int LongMinutes = 60;
    private const int ShortMinutes = 4;

    private const string Browse = "wait 15; press Next; wait 5; press Previous; wait 5; press Record; wait 5; key Escape; wait 25";
    private const string Race = "press Play; wait 0.5; press Race; wait 1; press Start; until GameRunPanel; bot 70";
    private const string Spin = "press Gifts; wait 0.5; press LuckWheel; wait 10; press Spin; wait 22; key Escape; wait 1; key Escape; wait 2";
    private const string Star = "press StarWheel; wait 2; key Enter; wait 12; press Start; wait 10; press Back; wait 2";

    private static readonly (string Name, int Level)[] Levels =
        [("snooze", 8), ("mumble", 16), ("clatter", 24), ("boxes", 3), ("toys", 2), ("duel", 503), ("arena", 520), ("rival", 600)];

    private readonly Sitting sitting = new();

    /// <param name="names">Of the recordings; without any, all.</param>
    public void Write(string[] names)
    {
        Directory.CreateDirectory(folder);
        GameSetup.StartServices();
        Scenes.Load(GameSetup.FirstScene);
        while (!Sitting.ShowsHub)
        {
            sitting.Step();
        }
        sitting.Play(1);
        Record("endless", () => sitting.Play(ShortMinutes));
        Record("varied", () =>
        {
            sitting.Player = new(BotSettings.Child with { IsCurious = true });
            sitting.Play(LongMinutes);
        });
        var trial = new LevelTrial(World.Step);
        foreach (var (name, level) in Levels)
        {
            Record(name, () => trial.Play(level, BotSettings.Expert, seed: 1));
        }
        Sitting.GetRich();
        Follow("hub", MenuTarget.HubAfterPause, Browse);
        Follow("race", MenuTarget.HubAfterPause, Race);
        Follow("spinner", MenuTarget.HubAfterPause, Spin);
        Follow("stars", MenuTarget.Title, Star);
        sitting.Dispose();

        void Record(string name, Action play)
        {
            if (names.Length == 0 || names.Contains(name))
            {
                MusicManager.StopGame();
                using var log = new SoundLog(Path.Combine(folder, name + ".log"));
                play();
            }
        }

        static void Play(string script)
        {
            for (var player = new ScriptedPlayer(script); !player.IsDone;)
            {
                player.Step();
                World.Step();
            }
        }

        void Follow(string name, MenuTarget menu, string script) => Record(name, () =>
        {
            ModelLevelUIController.ModelLevelImpl.OnGameOver((int)menu);
            Play("wait 3");
            while (menu != MenuTarget.Title && UIManager.instance.GetTopPanel()?.TemplateName != UIMain.c_name)
            {
                // An offer or a gift of the day.
                Play("key Escape; wait 1");
            }
            Play(script);
        });
    }
}
