namespace Tumbleway.Game;

/// <summary>Plays mission levels, one after another, without the map and its panels.</summary>
/// <param name="stepWorld">Called for each step, after the player has had their turn.</param>
public sealed class LevelTrial(Action stepWorld)
{
    private const float MostSeconds = 400;

    /// <param name="player">Null for a child who has put the game down.</param>
    /// <returns>Null if the level never came to its end.</returns>
    public LevelOutcome? Play(int level, BotSettings? player, int seed)
    {
        Chance.Seed(seed);
        var (before, end) = (LevelEnding.Latest, Clock.RealTime + MostSeconds);
        var bot = player is null ? null : new Bot(player with { Mood = seed * 0.37f });
        if (!LTUIInterface.instance.GoToLevel(level))
        {
            return null;
        }
        while (ReferenceEquals(LevelEnding.Latest, before))
        {
            if (Clock.RealTime > end)
            {
                return null;
            }
            bot?.Step();
            stepWorld();
        }
        // A new best score has its own show before the result.
        HighScoreScene.instance?.DestroyPlayer();
        foreach (var panel in (string[])[UIHighScore.c_name, GameRetreatPanel.Name, UIGameResult.c_name, .. RunWatch.OtherResults])
        {
            GameHelper.HidePanelPoor(panel);
        }
        return LevelEnding.Latest;
    }
}
