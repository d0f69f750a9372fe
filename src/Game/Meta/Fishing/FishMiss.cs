namespace Tumbleway.Game;

/// <summary>Tells for a moment that the net came back empty.</summary>
public sealed class FishMiss : Component
{
    private const float Seconds = 1.8f;

    public void init()
    {
        Owner.Active = true;
        this.CancelCall(nameof(Hide));
        this.CallAfter(Seconds, Hide);
    }

    private void Hide() => Owner.Active = false;
}
