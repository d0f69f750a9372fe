namespace Tumbleway.Game;

/// <summary>The barrel organ plays for as long as a stall is open.</summary>
public sealed class StallMusic : Component
{
    protected override void Activated() => MusicManager.instance.PlayFairBGM();

    protected override void Deactivated()
    {
        if (MusicManager.instance.OrNull() is { isFairBGM: true } music)
        {
            music.PlayMenuBGM();
        }
    }
}
