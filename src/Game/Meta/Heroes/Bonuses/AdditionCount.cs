namespace Tumbleway.Game;

/// <summary>The sum of some bonus rows.</summary>
public sealed class AdditionCount
{
    private readonly List<AdditionItem> rows = [];

    public Bonus this[BonusKind kind]
    {
        get
        {
            var sum = default(Bonus);
            foreach (var row in rows)
            {
                sum += row[kind];
            }

            return sum;
        }
    }

    /// <summary>Percentages and plain numbers count alike here.</summary>
    public float critAddRateValue => this[BonusKind.Crit].Rate + this[BonusKind.Crit].Number;

    public float hitAddRateValue => this[BonusKind.Hit].Rate;

    public bool autoShoot => rows.Exists(static row => row.autoShootAdd);

    public int luckyAdd => Sum(static row => row.luckyAdd);

    public int fighting => Sum(static row => row.fighting);

    public IEnumerable<string> listSkillSpecial => rows.Select(row => row.skillDurationTimeSpecial).Where(text => text.Length > 0);

    public int fishCostCoinValue => Sum(static row => row.fishCostCoin);

    public float bulletSpeeds => Sum(static row => row.bulletSpeeds);

    public float bulletNumbers => Sum(static row => row.bulletNumbers);

    public float bulletAngles => Sum(static row => row.bulletAngles);

    public float bulletInterval => Sum(static row => row.bulletInterval);

    public float bulletCrazy => Sum(static row => row.bulletCrazy);

    public int bulletType => rows.FindLast(static row => row.bulletType != AdditionItem.NotSet)?.bulletType ?? AdditionItem.NotSet;

    public int bulletEffect =>
        rows.FindLast(static row => row.bulletEffect != AdditionItem.NotSet)?.bulletEffect ?? AdditionItem.NotSet;

    /// <summary>A missing row adds nothing.</summary>
    public void Add(AdditionItem? row)
    {
        if (row != null)
        {
            rows.Add(row);
        }
    }

    public void Clear() => rows.Clear();

    private T Sum<T>(Func<AdditionItem, T> valueOf) where T : INumber<T>
    {
        var sum = T.Zero;
        foreach (var row in rows)
        {
            sum += valueOf(row);
        }

        return sum;
    }
}
