namespace Tumbleway.Game;

/// <summary>Lets off a small firework now and then, somewhere in its object's box.</summary>
public sealed class Fireworks : Component
{
    public List<Confetti> Bursts = [];

    // Seconds from one to the next.
    public float ShortestPause = 1.6f;
    public float LongestPause = 4.5f;

    private Rect Sky => Owner.Layout().Rect;

    protected override void Activated() => this.RestartRoutine(Burn());

    private IEnumerator<Wait> Burn()
    {
        for (var next = 0; ; next++)
        {
            yield return Wait.Seconds(float.Lerp(ShortestPause, LongestPause, Random.Shared.NextSingle()));
            var burst = Bursts[next % Bursts.Count];
            burst.Owner.LocalPosition = Sky.At(new Vector2(Random.Shared.NextSingle(), Random.Shared.NextSingle())).AsVector3();
            burst.Play();
        }
    }
}
