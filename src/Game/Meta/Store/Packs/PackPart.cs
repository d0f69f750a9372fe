namespace Tumbleway.Game;

/// <summary>One thing in a pack, ticked if the player has it already.</summary>
public sealed class PackPart : Component
{
    public RewardItemUI Cell = null!;
    public Label Name = null!;

    /// <summary>Heroes, pets and the like; not coins and props.</summary>
    public static bool HasModel(Item part) => ModelFamily.RecordOf(part) is not null;

    /// <summary>A thing that the player doesn't have yet, or only at a lower level.</summary>
    public static bool IsNew(Item part) => HasModel(part) && !PackageConfigUI.HasAsGood(part);

    /// <param name="part">Null hides the place.</param>
    public void Show(Item? part)
    {
        Owner.Active = part is not null;
        if (part is not null)
        {
            var isThing = HasModel(part);
            Cell.init(
                part.PictureIn(ModelFamily.StageOf(part)),
                isThing ? "" : GameHelper.Format(RewardItemUI.CountFormat, part.Count),
                isThing && !IsNew(part));
            Name.Text = part.NameIn(ModelFamily.StageOf(part));
        }
    }
}
