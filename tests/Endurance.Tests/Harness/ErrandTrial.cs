namespace Tumbleway.Endurance.Tests;

/// <summary>A player who has the means for everything, and to whom everything is due, goes to one thing and takes it.</summary>
public abstract class ErrandTrial : Trial
{
    private const float SecondsToFind = 6;

    /// <summary>
    /// What is paid with: coins and diamonds aside, pieces for boards, tokens of the stall, tickets of the fair, and what pets like.
    /// </summary>
    private static readonly int[] Means = [7037, 21, 2007, 51, 52, 53];

    /// <summary>A player who has the means for everything, and to whom everything is due.</summary>
    protected static SettingsStore PlayFirst()
    {
        Settings.Store = new SettingsStore();
        new Sitting().LearnToPlay();
        RunSettlement.SettleCutOff();
        var (items, profile) = (ItemManager.instance, DataController.instance);
        Fortune.GivePast(items, new Random(0));
        Fortune.GiveMoney(items);
        Array.ForEach(Means, item => items.AddItem(item, 900));
        TutorialManager.instance!.EndTutorSlideGame();
        SpeakSystem.instance.visit(SpeakSystemOffset.c_offsetUIMap);
        PlayerUtils.Save("isChangeName", true);
        (profile.HighBestScore, profile.CurMyRankIndex) = (100_000, 1);
        foreach (var type in Enum.GetValues<AchievementType>())
        {
            profile.AchievementMgr!.UpdateAchieve(type, 0, 100_000);
        }
        profile.AchievementMgr!.Save();
        foreach (var task in TaskManager.instance.getCurrentTask())
        {
            task.isStart = true;
            for (var goal = 0; goal < 60 * 100; goal++)
            {
                task.SetTargetEnemy(goal % 60);
                task.SetTargetLevel(goal % 60, stars: 3);
            }
        }

        // The map would hand it over before anything on it could be pressed.
        for (var level = 1; level <= ModelLevelManager.instance.LastLevel; level++)
        {
            ModelLevelManager.instance.getModelLevelMessage(level)!.isGetExtra = true;
        }
        return Settings.Store;
    }

    protected static void Press(Errand errand)
    {
        var sitting = new Sitting(isNew: false);
        if (errand.Again == Again.TakesAGame)
        {
            Spree.PlayToTheEnd(sitting, new Bot(BotSettings.Child));
        }
        Follow(sitting, errand.Press.Split("; "));
        Run(1);
    }

    /// <summary>The game starts, and the player closes what lies over the hub.</summary>
    protected static void Arrive(SettingsStore store)
    {
        Restart();
        Settings.Store = store;
        new Sitting().GoHome();
        Run(2);
    }

    /// <summary>From the hub.</summary>
    protected static void GoTo(Errand errand) => Follow(new Sitting(isNew: false), errand.Way);

    /// <summary>Says yes where the price is asked about.</summary>
    private static void Follow(Sitting sitting, IEnumerable<string> steps)
    {
        foreach (var step in steps)
        {
            var isPress = step.StartsWith("press");
            sitting.Play(new ScriptedPlayer(step), isPress ? SecondsToFind : float.MaxValue);
            if (isPress)
            {
                Run(0.2f);
                if (UIManager.instance.GetTopPanel()?.TemplateName == PriceQuestion.c_name)
                {
                    sitting.Play(new ScriptedPlayer("wait 1; press OK"), SecondsToFind);
                }
            }
        }
    }
}
