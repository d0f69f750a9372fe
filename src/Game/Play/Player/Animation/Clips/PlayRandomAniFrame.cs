namespace Tumbleway.Game;

/// <summary>Starts a clip somewhere in its middle, so that two of a kind don't move in step.</summary>
public sealed class PlayRandomAniFrame : Component
{
    /// <summary>A source of its own: scenery must not change what the run draws.</summary>
    private static readonly Random Phases = new(1);

    protected override void Activated()
    {
        if (Owner.GetInChildren<ClipPlayer>() is { } player && player[""] is { } state)
        {
            state.Progress = Phases.NextSingle();
            player.Play();
        }
    }
}
