namespace Tumbleway.RoadPlans;

/// <summary>Finds the stretches of an outer lane that no pattern needs, where vehicles can stand.</summary>
public static class Parking
{
    private const int Shortest = 15;
    private const int Longest = 44;
    private const int Between = 10;
    private const int ShorterBy = 9;

    // Metres kept free: at the start, for a runner who enters in any lane; before and after coins, to swing in and out;
    // before an obstacle, to come down from a roof and answer it; and behind one, to land.
    private const int Entry = 20;
    private const int Swing = 7;
    private const int BeforeObstacle = 14;
    private const int BehindObstacle = 12;

    /// <summary>Who dodges a tall thing must not run into a row that it hid.</summary>
    private const int HiddenBehindObstacle = 30;

    /// <summary>Who follows coins that end in front of a row needs about a second to see that it is one.</summary>
    private const int BehindCoins = 26;

    /// <summary>What wanders, swings or throws the runner needs the whole road.</summary>
    private const string WideSigns = "<>OPF^";

    /// <summary>The whole bay, then ever shorter parts of it.</summary>
    public static IEnumerable<(int From, int To)> Parts(int from, int to)
    {
        for (int length = to - from; length >= Shortest; length -= ShorterBy)
        {
            for (int start = from; start + length <= to; start += ShorterBy)
            {
                yield return (start, start + length);
            }
        }
    }

    /// <summary>Whether a row that begins there doesn't do so just behind something tall.</summary>
    public static bool IsSeenFromAfar(int start, Course course) => Beat.Lanes.All(lane =>
        Enumerable.Range(1, Math.Min(HiddenBehindObstacle, start))
            .All(metre => course.At(lane, start - metre) is not (Answer.Avoid or Answer.Roof or Answer.Roll)));

    /// <summary>Whether the coins lead into a row that begins there: the last ones before it lie in its lane.</summary>
    public static bool IsLuredInto(int start, int lane, List<RoadSpot> coins)
    {
        var near = coins.FindAll(coin => coin.Along < start && coin.Along > start - BehindCoins);
        return near.Count > 0 && near.MaxBy(static coin => coin.Along).Aside * lane > Kit.LaneWidth / 4;
    }

    /// <param name="where">Stretches such as "20-90,250-360", or nothing for the whole road.</param>
    public static IEnumerable<(int From, int To)> Bays(
        int lane, List<Beat> beats, float beatLength, Course course, List<RoadSpot> coins, string? where)
    {
        var allowed = where?.Split(',').Select(part => part.Split('-').Select(int.Parse).ToArray()).ToArray();
        int end = (int)(beats.Count * beatLength) - Swing;
        for (int from = Entry; from < end; from++)
        {
            int length = Enumerable.Range(from, Math.Min(Longest, end - from)).TakeWhile(IsFree).Count();
            if (length >= Shortest)
            {
                yield return (from, from + length);
                from += length + Between;
            }
        }

        bool IsFree(int along) =>
            allowed?.Any(part => along >= part[0] && along < part[1]) != false
            && beats[(int)(along / beatLength)] is var beat && beat.SignIn(lane) is "" or "B" or "V"
            && !beat.Cells.Any(cell => WideSigns.Contains(cell[0]))
            && !coins.Exists(coin => coin.Aside * lane > Kit.LaneWidth / 4 && MathF.Abs(coin.Along - along) < Swing)
            && Enumerable.Range(0, BeforeObstacle).All(metre => course.At(lane, along + metre) == Answer.Take)
            && Enumerable.Range(0, BehindObstacle).All(metre => course.At(lane, along - metre) is Answer.Take
                || (metre > 1 && course.At(lane, along - metre) is Answer.Avoid));
    }
}
