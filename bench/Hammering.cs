namespace Tumbleway.Bench;

/// <summary>
/// Whether fights are won by playing: who hammers space without looking gets on, and so do the clumsy, but the third star is for those
/// who look.
/// </summary>
public sealed class Hammering(TextWriter output)
{
    private const int MostTries = 3;
    private const double LeastForGood = 0.9;
    private const double MostForHammering = 0.5;

    /// <summary>Fights of all kinds in which one slashes.</summary>
    private static readonly string[] UsualLevels = ["8", "10", "16", "22", "26", "32", "34", "38", "40", "42"];

    private static readonly IReadOnlyList<LevelPlayer> Hammerers =
        [.. LevelPlayer.Drummers.Where(static player => player.Settings is { Skill: > 0, ReactionTime: 0.15f or 0.28f or 0.45f or 0.6f or 0.75f or 0.9f })];

    private static readonly IReadOnlyList<LevelPlayer> GoodOnes = [LevelPlayer.Good, LevelPlayer.GoodKeys];
    private static readonly IReadOnlyList<LevelPlayer> Players = [.. Hammerers, .. GoodOnes, LevelPlayer.Clumsy, LevelPlayer.Keys];

    /// <param name="words">Numbers of levels; without any, one of each kind of fight from each country. "seeds=9" plays each so many times.</param>
    /// <returns>Whether all promises are kept.</returns>
    public bool Play(string[] words)
    {
        var isTold = words.Any(static word => int.TryParse(word, out _));
        var (seeds, levels) = MissionLevels.Read(isTold ? words : [.. words, .. UsualLevels], usualSeeds: 5);
        List<(int Level, LevelPlayer Player, IReadOnlyList<LevelTry> Tries)> plays = [];
        foreach (var play in levels.SelectMany(static level => Players.Select(player => (Level: level, Player: player))).AsParallel().AsOrdered()
            .WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(play => (play.Level, play.Player, Tries: play.Player.Play(play.Level.levelID, seeds))))
        {
            output.WriteLine($"{$"{play.Level.levelID} {(LevelType)play.Level.levelType}",-14}{play.Level.Star_Condition_Str,-12}{play.Player.Name,-20}"
                + string.Join(' ', play.Tries.Select(static one => $"{one}:{one.Result}")));
            plays.Add((play.Level.levelID, play.Player, play.Tries));
        }

        var verdict = new Verdict(output);
        foreach (var player in Players)
        {
            var own = plays.FindAll(play => play.Player == player);
            var share = LevelTry.ShareOfAllStars(own.SelectMany(static play => play.Tries).Where(static one => one.IsWon));
            if (GoodOnes.Contains(player))
            {
                verdict.Tell($"{player.Name}: three stars in {share:P0}", share >= LeastForGood);
            }
            else if (Hammerers.Contains(player))
            {
                verdict.Tell($"{player.Name}: not often three stars, but in {share:P0}", share < MostForHammering);
            }
            var longest = own.Select(static play => LongestWait(play.Tries)).DefaultIfEmpty().Max();
            verdict.Tell($"{player.Name}: wins each level within {MostTries} tries, at the latest in number {longest}", longest <= MostTries);
        }
        return verdict.IsKept;
    }

    /// <summary>How many tries the first win takes, whichever is the first.</summary>
    private static int LongestWait(IReadOnlyList<LevelTry> tries)
    {
        var (longest, waiting) = (0, 0);
        foreach (var one in tries)
        {
            longest = Math.Max(longest, ++waiting);
            waiting = one.IsWon ? 0 : waiting;
        }
        return longest;
    }
}
