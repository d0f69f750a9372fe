namespace Tumbleway.Game;

/// <summary>The bangs of fireworks, for as long as they last.</summary>
public sealed class FireworkSounds : Component
{
    public float every = 0.45f;
    public float lasts = 5;

    private float time;
    private float next;

    protected override void Activated() => (time, next) = (0, 0);

    protected override void Step()
    {
        time += Clock.Delta;
        if (time >= next && time < lasts)
        {
            next += every;
            MusicManager.PlayOneShotUI("firework");
        }
    }
}
