namespace Tumbleway.RoadPlans;

/// <summary>What the three lanes hold at one moment of a pattern, from left to right.</summary>
public sealed record Beat(PlanLine Line, string[] Cells)
{
    private const char CoinMark = 'o';

    /// <summary>Signs of what one jumps over or rolls under.</summary>
    private static readonly string[] Tasks = ["J", "R", "~"];

    /// <summary>The lanes, -1 to 1, through which coins run.</summary>
    public IEnumerable<int> CoinLanes => Lanes.Where(lane => Cells[lane + 1].EndsWith(CoinMark));

    public static int[] Lanes { get; } = [-1, 0, 1];

    /// <summary>The beats of a list of pattern names, where "~name" is a pattern with left and right swapped.</summary>
    public static List<Beat> ReadAll(IEnumerable<PlanLine> lines, Kit kit) =>
    [
        .. from line in lines
           from name in line.Words
           let pattern = line.Find(kit.All("pattern"), name.TrimStart('~'))
           from cells in pattern.Words.Skip(2).Concat(pattern.Block.SelectMany(more => more.Words))
               .Where(word => word != "|").Chunk(3)
           select cells.Length < Lanes.Length ? throw pattern.Mistake("every beat needs three cells")
               : new Beat(pattern, name.StartsWith('~') ? [.. Enumerable.Reverse(cells).Select(Mirrored)] : cells),
    ];

    /// <summary>
    /// Opens a gap with the coins in it wherever they lead over or under something, but for so many of these places, spread evenly.
    /// </summary>
    public static List<Beat> Ease(List<Beat> beats, int tasks)
    {
        var asking = beats.FindAll(static beat => Lanes.Any(beat.AsksOnCoinWay));
        var gaps = asking.Count > tasks
            ? asking.Except(Enumerable.Range(0, tasks).Select(task => asking[(2 * task + 1) * asking.Count / (2 * tasks)])).ToHashSet()
            : [];
        return [.. beats.Select(beat => gaps.Contains(beat) ? beat.WithGap() : beat)];
    }

    /// <summary>Where a line of coins ends, who runs on in its lane meets nothing until they go on.</summary>
    public static List<Beat> OpenBehindCoins(List<Beat> beats)
    {
        List<Beat> open = [];
        int? last = null;
        foreach (var beat in beats)
        {
            int[] coins = [.. beat.CoinLanes];
            open.Add(coins is [] && last is { } lane ? beat.WithOpen(lane) : beat);
            last = coins switch { [] => last, [var only] => only, _ => null };
        }
        return open;
    }

    /// <summary>The sign of what stands in a lane; empty for nothing.</summary>
    public string SignIn(int lane) => Cells[lane + 1].TrimEnd(CoinMark).TrimEnd('.');

    /// <summary>A train fills its lane from end to end of the beat, so nobody can swing in or out there.</summary>
    public bool HasTrain(int lane) => SignIn(lane) == ObstaclePlanner.TrainSign;

    /// <summary>Whether the coins lead over or under something there.</summary>
    public bool AsksOnCoinWay(int lane) => CoinLanes.Contains(lane) && AsksIn(lane);

    private bool AsksIn(int lane) => Tasks.Contains(SignIn(lane));

    private Beat WithGap() =>
        this with { Cells = [.. Lanes.Select(lane => AsksOnCoinWay(lane) ? $"{CoinMark}" : Cells[lane + 1])] };

    /// <summary>What hurts there changes sides, or goes.</summary>
    private Beat WithOpen(int lane) =>
        !AsksIn(lane) && SignIn(lane) is not ("B" or "V") ? this
        : SignIn(-lane) == "" ? this with { Cells = [.. Enumerable.Reverse(Cells).Select(Mirrored)] }
        : this with { Cells = [.. Lanes.Select(other => other == lane ? "." : Cells[other + 1])] };

    private static string Mirrored(string cell) => string.Concat(cell.Select(sign => sign switch
    {
        '<' => '>',
        '>' => '<',
        _ => sign,
    }));
}
