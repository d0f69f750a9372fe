namespace Tumbleway.Game;

/// <summary>Starts a clip somewhere in its middle, so that two of a kind don't move in step.</summary>
public sealed class PlayRandomAniFrame : Component
{
    protected override void Activated()
    {
        if (Owner.GetInChildren<ClipPlayer>() is { } player && player[""] is { } state)
        {
            state.Progress = Chance.Range(0, 1000) / 1000f;
            player.Play();
        }
    }
}
