namespace Tumbleway.RoadPlans;

/// <summary>
/// "feature ALONG NAME" stands for the lines that the kit has under that name, with their metres counted from there. So a set piece is
/// written once, and stands on many pieces and in many levels.
/// </summary>
internal static class Features
{
    /// <summary>"scenery ALONG TEMPLATE …" in an obstacle plan is a landmark that comes with the plan's things.</summary>
    public const string SceneryWord = "scenery";

    private const string Word = "feature";

    public static List<PlanLine> Unfold(Kit kit, IEnumerable<PlanLine> lines) => [.. lines.SelectMany(line => line[0] == Word ? LinesOf(line, kit) : [line])];

    /// <summary>What the scenery planner is to place for these lines.</summary>
    public static IEnumerable<PlanLine> SceneryIn(Kit kit, IEnumerable<PlanLine> lines) =>
        Unfold(kit, lines).Where(line => line[0] == SceneryWord).Select(line => line.WithoutFirstWord());

    private static List<PlanLine> LinesOf(PlanLine feature, Kit kit) =>
        Unfold(kit, feature.Find(kit.All(Word), feature[2]).Block.Select(part => Shifted(part, feature.Number(1))));

    private static PlanLine Shifted(PlanLine part, float along)
    {
        int place = part[0] == "put" ? 2 : 1;
        return part.With(place, $"{part.Number(place) + along}");
    }
}
