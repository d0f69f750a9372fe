namespace Tumbleway.Game;

/// <summary>Gives an effect back to the pools after some seconds of play; pauses don't count.</summary>
public sealed class EffectControl : Component
{
    /// <summary>0 keeps it until somebody else removes it.</summary>
    public float duration;

    private float time;

    protected override void Activated() => time = 0;

    protected override void Step()
    {
        if (duration > 0 && Master.GameState != GameState.Pause && (time += Clock.Delta) >= duration)
        {
            SpawnManager.Instance?.PutbackSpawnObject(Owner);
        }
    }
}
