namespace Tumbleway.Bench;

/// <summary>Runs races of the race mode, one after another, without the hub and the way back to it.</summary>
/// <param name="stepWorld">Called for each step, after the player has had their turn.</param>
internal sealed class RaceTrial(Action stepWorld)
{
    private const float MostSeconds = 150;

    /// <summary>In the last race, with those before the hero got up again.</summary>
    public int Stumbles { get; private set; }

    /// <returns>1 to 3, or null for a race that wasn't run to its end.</returns>
    public int? Run(BotSettings player, int seed)
    {
        Chance.Seed(seed);
        TutorialManager.SkipLessons();
        var gameplay = Sitting.ShowHubStage(stepWorld);
        GameDataManager.SetGameMode((int)GameModel.Race);
        gameplay.RemoveAllGround();
        gameplay.StartLoadGame();
        gameplay.InitPKRun();
        StepUntil(() => PKRunStartPanel.instance is { IsLive: true });
        PKRunStartPanel.instance!.OnClickStartGame();
        StepUntil(() => Master.IsGameRun);
        var bot = new Bot(player with { Mood = seed * 0.37f });
        (Stumbles, var counted) = (0, 0);
        StepUntil(() =>
        {
            bot.Step();
            Stumbles += Math.Max(0, DynamicData.Stumbles - counted);
            counted = DynamicData.Stumbles;
            return GameHelper.isPkEnd;
        });
        int? place = GameHelper.isPkEnd ? NPCManager.instance!.GetPlayerRank() : null;

        // The next race begins when this one's show is over.
        StepUntil(() => !GameHelper.isPkEnd);
        GameHelper.HidePanelPoor(PKGameOver.c_name);
        return place;
    }

    private void StepUntil(Func<bool> isSo)
    {
        for (var end = Clock.RealTime + MostSeconds; !isSo() && Clock.RealTime < end;)
        {
            stepWorld();
        }
    }
}
