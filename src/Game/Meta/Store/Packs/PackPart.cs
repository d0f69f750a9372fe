namespace Tumbleway.Game;

/// <summary>One thing in a pack, ticked if the player has it already.</summary>
public sealed class PackPart : Component
{
    public RewardItemUI Cell = null!;
    public Label Name = null!;

    /// <summary>Heroes, pets and the like; not coins and props.</summary>
    public static bool HasModel(Item part) => ModelFamily.RecordOf(part) is not null;

    public static bool IsOwned(Item part) => HasModel(part) && ItemManager.instance.GetItem(part.itemId).Count > 0;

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
                IsOwned(part));
            Name.Text = part.NameIn(ModelFamily.StageOf(part));
        }
    }
}
