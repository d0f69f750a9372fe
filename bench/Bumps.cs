namespace Tumbleway.Bench;

/// <summary>
/// Counts how often a clumsy player who never falls would lose a heart in each level: finer than wins and losses, so that hard and easy
/// levels show. A good one should lose none.
/// </summary>
public sealed class Bumps(TextWriter output)
{
    private const string GoodWord = "good";

    private readonly List<(string Piece, float Along)> places = [];

    /// <param name="words">Numbers of levels; without any, all of the journey. "good" has a good player play them.</param>
    public void Play(string[] words)
    {
        using var sitting = new Sitting();
        GameSetup.StartServices();
        var player = words.Contains(GoodWord) ? new BotSettings() : BotSettings.Clumsy;
        var (seeds, levels) = MissionLevels.Read(words, usualSeeds: 4);
        foreach (var level in levels)
        {
            places.Clear();
            var counts = Enumerable.Range(1, seeds).Select(seed => Count(level.levelID, player, seed)).ToList();
            var where = places.OrderBy(place => place.Piece).ThenBy(place => place.Along).Select(place => $"{place.Piece[7..]}:{place.Along:0}");
            output.WriteLine(
                $"{level.levelID,-4}{(LevelType)level.levelType,-16}{counts.Average(),5:0.0}   {string.Join(" ", counts)}   {string.Join(" ", where)}");
        }
    }

    private int Count(int level, BotSettings player, int seed)
    {
        var bumps = 0;
        new LevelTrial(() =>
        {
            World.Step();
            if (PlayerControl.Instance is { character.healthy: { } hearts } && Master.IsGameRun)
            {
                var lost = GameDataManager.getVali(G_DataType.Health_Max) - hearts.HealthyValue;
                if (lost > 0)
                {
                    bumps += (int)lost;
                    if (PlayerControl.Instance.playerTrackInfo is { curGround: { } piece } place)
                    {
                        places.Add((piece.Owner.Name, place.GetPreDistance()));
                    }
                    hearts.HealthyValue += lost;
                }
            }
        }).Play(level, player, seed);
        return bumps;
    }
}
