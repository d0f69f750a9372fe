namespace Tumbleway.Engine;

/// <summary>Shakes its head when played: "not possible".</summary>
public sealed class HeadShake : ElementMotion
{
    private const int Times = 3;

    public HeadShake()
        : base(seconds: 0.3f) => PlaysOnShow = false;

    public float Width { get; set; } = 10;

    /// <summary>Degrees by which it rocks as well, for what could be turned, but not now.</summary>
    public float Turn { get; set; }

    protected override Flourish At(float progress)
    {
        var swing = MathF.Sin(progress * Times * MathF.Tau) * (1 - progress / 2);
        return new(new Vector2(Width * swing, 0), Turn: Turn * swing);
    }
}
