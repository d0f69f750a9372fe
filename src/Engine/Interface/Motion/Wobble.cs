namespace Tumbleway.Engine;

/// <summary>Rocks to and fro when played, and comes to rest: what could be turned, but not now.</summary>
public sealed class Wobble : ElementMotion
{
    private const int Times = 3;

    public Wobble()
        : base(seconds: 0.9f) => PlaysOnShow = false;

    public float Degrees { get; set; } = 12;

    protected override Flourish At(float progress) =>
        new(Scale: 1, Turn: Degrees * MathF.Sin(progress * Times * MathF.Tau) * (1 - progress));
}
