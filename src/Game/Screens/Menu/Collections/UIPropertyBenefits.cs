namespace Tumbleway.Game;

/// <summary>What any collectable gives at a level, and beside it what it gives at the level to compare with.</summary>
public sealed class UIPropertyBenefits : UIProperty
{
    private const string NothingYet = "0";
    private const float RowHeight = 48;

    public List<BenefitRow> Rows = [];

    /// <summary>The panel around them, which is lower by each row that isn't needed.</summary>
    public LayoutRect? Around;

    private float fullHeight;

    /// <summary>A screen's own facts at a level, such as a cooldown, which follow the bonuses.</summary>
    public Func<int, IEnumerable<Benefit>>? More { get; set; }

    public override void Refresh()
    {
        var (now, next) = (At(m_level), m_levelCompare == NoComparison ? null : At(m_levelCompare));
        var names = now.Concat(next ?? []).DistinctBy(benefit => benefit.Name).ToList();
        for (var i = 0; i < Rows.Count; i++)
        {
            Rows[i].Owner.Active = i < names.Count;
            if (i < names.Count)
            {
                var (amount, later) = (AmountIn(now, names[i].Name), next is null ? null : AmountIn(next, names[i].Name));
                Rows[i].Show(names[i] with { Amount = amount }, later == amount ? null : later);
            }
        }
        Around?.Height = fullHeight - RowHeight * Math.Max(0, Rows.Count - names.Count);
    }

    protected override void Created() => fullHeight = Around?.Height ?? 0;

    private static string AmountIn(List<Benefit> benefits, string name) =>
        benefits.Find(benefit => benefit.Name == name).Amount ?? NothingYet;

    private List<Benefit> At(int level) => [.. Benefit.At(m_data, level), .. More?.Invoke(level) ?? []];
}
