namespace Tumbleway.Game;

/// <summary>What is in a pack, as the rows of a card.</summary>
internal static class PackFacts
{
    public static IEnumerable<Benefit> Of(PackageConfigUI pack) => pack.listItemReward.Select(static part => new Benefit(
        part.PictureIn(ModelFamily.StageOf(part)),
        part.NameIn(ModelFamily.StageOf(part)),
        PackPart.HasModel(part) ? "" : $"+{part.Count}"));
}
