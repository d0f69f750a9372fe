namespace Tumbleway.Game;

/// <summary>One thing in a pack, ticked if the player has it already.</summary>
public sealed class PackPart : Component
{
    public RewardItemUI Cell = null!;
    public Label Name = null!;

    /// <summary>Heroes, pets and the like; not coins and props.</summary>
    public static bool HasModel(Item part) => ModelFamily.RecordOf(part) is not null;

    /// <summary>A thing that the player doesn't have yet.</summary>
    public static bool IsNew(Item part) => HasModel(part) && !PackageConfigUI.IsOwned(part);

    /// <summary>The form that the thing has at the pack's level.</summary>
    public static int StageOf(Item part) =>
        ModelFamily.RecordOf(part) is { } record ? GameHelper.getRebornCount(record, part.Level) : 0;

    /// <param name="part">Null hides the place.</param>
    public void Show(Item? part)
    {
        Owner.Active = part is not null;
        if (part is not null)
        {
            var isThing = HasModel(part);
            Cell.init(
                GameHelper.splitByIndex(part.spriteName, StageOf(part)),
                isThing ? "" : GameHelper.Format(RewardItemUI.CountFormat, part.Count),
                isThing && PackageConfigUI.IsOwned(part));
            Name.Text = GameHelper.splitByIndex(part.name, StageOf(part));
        }
    }
}
