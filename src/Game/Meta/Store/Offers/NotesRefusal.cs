namespace Tumbleway.Game;

/// <summary>
/// Stands on the button that takes an offer. Whoever leaves it without a video has said no; who has paid is asked for nothing more that day
/// either.
/// </summary>
public sealed class NotesRefusal : Component
{
    private int earned;

    protected override void Activated() => earned = UniversalVideoManager.Earned;

    protected override void Deactivated()
    {
        // Not when the day's videos are used up, or the whole scene goes.
        if (Owner.Require<Button>().Interactable && UniversalVideoManager.Earned == earned && Owner.Root.Active)
        {
            UnaskedOffers.NoteNo();
        }
    }
}
