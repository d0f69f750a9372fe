namespace Tumbleway.Game;

/// <summary>What is in a pack, as the rows of a card.</summary>
internal static class PackFacts
{
    public static IEnumerable<Benefit> Of(PackageConfigUI pack) => pack.listItemReward.Select(static part => new Benefit(
        GameHelper.splitByIndex(part.spriteName, ModelFamily.StageOf(part)),
        GameHelper.splitByIndex(part.name, ModelFamily.StageOf(part)),
        PackPart.HasModel(part) ? "" : $"+{part.Count}"));
}
