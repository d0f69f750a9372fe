namespace Tumbleway.Game;

/// <summary>
/// Hangs on the name board of what the player doesn't have yet. It snaps shut when it comes into view, and springs open at the
/// purchase.
/// </summary>
public sealed class Padlock : Component
{
    private const float OpenSeconds = 1.1f;

    public Image Picture = null!;

    private IPayData? closedOver;

    public void Show(IPayData data, bool isLocked)
    {
        var springsOpen = !isLocked && closedOver == data && Owner.Active;
        closedOver = isLocked ? data : null;
        this.CancelCall(nameof(Hide));
        if (!springsOpen)
        {
            (Owner.Active, Picture.Sprite) = (isLocked, Sprite.Find("lock"));
            return;
        }
        Picture.Sprite = Sprite.Find("lock-open");
        Owner.Get<Hop>()?.Play();
        MusicManager.PlayVaried("pop");
        this.CallAfter(OpenSeconds, Hide);
    }

    private void Hide() => Owner.Active = false;
}
