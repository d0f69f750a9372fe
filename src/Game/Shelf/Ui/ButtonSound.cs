namespace Tumbleway.Game;

/// <summary>Adds the usual click to a button that has another sound, or none.</summary>
public sealed class ButtonSound : Component
{
    protected override void Created() => Owner.Get<Button>()?.Clicked.Add(() => MusicManager.instance?.PlayButtonClick());
}
