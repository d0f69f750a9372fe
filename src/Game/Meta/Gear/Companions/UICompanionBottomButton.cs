namespace Tumbleway.Game;

/// <summary>A seat with the companion on it, who waves on arrival.</summary>
public sealed class UICompanionBottomButton : Component
{
    public UIModelHelper Companion = null!;
    public SceneObject Empty = null!;

    /// <summary>Marks the one who stands large on the screen.</summary>
    public SceneObject Chosen = null!;

    /// <summary>On while the empty seat asks for somebody, whose ghost sits there; otherwise it has a plus.</summary>
    public Breathe Call = null!;

    public Image Guest = null!;
    public SceneObject Free = null!;

    private int shown = int.MinValue;

    /// <param name="itemID">-1 for an empty seat.</param>
    /// <param name="chosenID">Null where nobody stands large on the screen.</param>
    public void init(int itemID, int? chosenID)
    {
        Empty.Active = itemID < 0;
        Chosen.Active = itemID == chosenID;
        if (itemID != shown)
        {
            shown = itemID;
            Companion.init(itemID < 0 ? null : ItemManager.instance.GetItem(itemID));
            Owner.Get<Hop>()?.Play();
        }
    }

    public void AskFor(Item? guest)
    {
        Call.IsOn = Guest.Owner.Active = guest is not null;
        Free.Active = guest is null;
        GameHelper.SetSpriteCustom(Guest, guest?.PictureIn(0));
    }

    protected override void Deactivated() => shown = int.MinValue;
}
