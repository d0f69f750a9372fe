namespace Tumbleway.Game;

/// <summary>Plays an effect each time it is lent, and gives it back to the pools after its lifetime, paused or not.</summary>
public sealed class RecycleParticle : Component
{
    public float time;

    private float curTime;

    protected override void Activated()
    {
        curTime = 0;
        CharacterControl.PlayEffect(Owner);
    }

    protected override void Step()
    {
        if ((curTime += Clock.Delta) >= time)
        {
            SpawnManager.Instance?.PutbackSpawnObject(Owner);
        }
    }
}
