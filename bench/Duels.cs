namespace Tumbleway.Bench;

/// <summary>Tells whether it matters what one presses in a duel: how often who presses anything, who is right half the time and who always is win at once.</summary>
public sealed class Duels(TextWriter output)
{
    private const int Seeds = 12;

    /// <summary>A child of six presses about so often.</summary>
    private const float SecondsBetweenPresses = 0.6f;

    private static readonly (string Who, float Skill)[] Players = [("anything", 0), ("half right", 0.5f), ("right", 1)];

    public void Play(string[] numbers)
    {
        using var sitting = new Sitting();
        GameSetup.StartServices();
        foreach (var level in FileUtil.LoadRows<ModelLevelMessage>(ModelLevelManager.FILE_NAME))
        {
            if ((LevelType)level.levelType == LevelType.TurnBased && (numbers.Length == 0 || numbers.Contains($"{level.levelID}")))
            {
                output.WriteLine($"{level.levelID}  {string.Join("   ", Players.Select(player => $"{player.Who} {Tell(level.levelID, player.Skill)}"))}");
            }
        }
    }

    private static string Tell(int level, float skill)
    {
        var (wins, seconds) = (0, 0f);
        for (var seed = 1; seed <= Seeds; seed++)
        {
            var (hasFallen, time) = (false, 0f);
            TurnBasedData.DrawRival();
            var outcome = new LevelTrial(() =>
            {
                World.Step();
                hasFallen |= GameRunTurnBased.instance.OrNull()?.m_objectResurrection.Active == true;
                time += TurnBasedStop.instance is null ? 0 : Clock.StepLength;
            }).Play(level, new BotSettings(skill, SecondsBetweenPresses), seed);
            wins += outcome is { IsWon: true } && !hasFallen ? 1 : 0;
            seconds += time / Seeds;
        }
        return $"{100 * wins / Seeds,3} % {seconds,3:0} s";
    }
}
