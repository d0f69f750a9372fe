namespace Tumbleway.Game;

/// <summary>What treasure boxes hold: the more of them were found, the better.</summary>
/// <param name="Items">The first is nothing.</param>
/// <param name="Rows">The items' chances in percent, for each number of boxes in <see cref="Thresholds"/>.</param>
public sealed record BoxTable((int Item, int Count)[] Items, int[][] Rows)
{
    private const int Coin = (int)ItemID.Coin;

    /// <summary>Stands for <see cref="CallsManager.CountryID"/>.</summary>
    internal const int Voucher = (int)ItemIDCustom.CouponVanuatu;

    private const int ThingsOfFurtherTables = 17;

    private static readonly int[] Thresholds = [5, 10, 15, 20, 25, 9999];

    public static BoxTable Usual { get; } = new(
        [(0, 0), (Coin, 50), (Coin, 100), (Coin, 200), (Coin, 500), (Coin, 1000)],
        [
            [0, 60, 40, 0, 0, 0],
            [0, 50, 40, 10, 0, 0],
            [0, 40, 30, 20, 10, 0],
            [0, 30, 20, 30, 20, 0],
            [0, 20, 20, 30, 20, 10],
            [0, 0, 10, 30, 30, 30],
        ]);

    public static BoxTable Endless { get; } = new(
        [(0, 0), (Coin, 50), (Coin, 100), (Voucher, 1), (Coin, 250), (Voucher, 2), (Voucher, 3)],
        [
            [0, 100, 0, 0, 0, 0, 0],
            [0, 50, 40, 10, 0, 0, 0],
            [0, 40, 30, 20, 10, 0, 0],
            [0, 20, 20, 30, 20, 10, 0],
            [0, 20, 20, 20, 20, 10, 10],
            [0, 0, 10, 20, 20, 30, 20],
        ]);

    /// <summary>The boxes of red envelopes and of phone credit are always empty.</summary>
    public static BoxTable Red { get; } = new(Usual.Items, [.. Thresholds.Select(_ => new[] { 100, 0, 0, 0, 0, 0 })]);

    public static BoxTable Calls { get; } = new(Red.Items[..5], Red.Rows);

    /// <summary>
    /// Two more tables of chances, for seventeen things that nobody has named yet: of the first only those from 7 to 11 ever come.
    /// </summary>
    public static int[][] SecondChances { get; } =
    [
        Chances(100),
        Chances(75, (7, 5), (8, 5), (9, 5), (10, 5), (11, 5)),
        Chances(40, (7, 10), (8, 10), (9, 10), (10, 15), (11, 15)),
        Chances(0, (7, 20), (8, 20), (9, 20), (10, 20), (11, 20)),
        Chances(0, (7, 25), (8, 25), (9, 25), (10, 10), (11, 15)),
        Chances(0, (7, 25), (8, 25), (9, 25), (10, 15), (11, 10)),
    ];

    public static int[][] ThirdChances { get; } =
        [Chances(100), Chances(100), Chances(90, (6, 10)), Chances(70, (6, 30)), Chances(70, (6, 30)), Chances(70, (6, 30))];

    public int[] RowFor(int boxes) => Rows[Math.Max(0, Array.FindIndex(Thresholds, most => boxes <= most))];

    private static int[] Chances(int nothing, params (int Thing, int Percent)[] others)
    {
        var row = new int[ThingsOfFurtherTables];
        row[0] = nothing;
        foreach (var (thing, percent) in others)
        {
            row[thing] = percent;
        }
        return row;
    }
}
