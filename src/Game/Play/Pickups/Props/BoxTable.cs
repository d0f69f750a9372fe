namespace Tumbleway.Game;

/// <summary>What treasure boxes hold: the more of them were found, the better.</summary>
/// <param name="Items">The first is nothing.</param>
/// <param name="Rows">The items' chances in percent, for each number of boxes in <see cref="Thresholds"/>.</param>
public sealed record BoxTable((int Item, int Count)[] Items, int[][] Rows)
{
    private const int Coin = (int)ItemID.Coin;

    /// <summary>Stands for <see cref="CallsManager.CountryID"/>.</summary>
    internal const int Voucher = (int)ItemIDCustom.CouponVanuatu;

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

    public int[] RowFor(int boxes) => Rows[Math.Max(0, Array.FindIndex(Thresholds, most => boxes <= most))];
}
