namespace Tumbleway.Engine;

/// <summary>Shakes its head when played: "not possible".</summary>
public sealed class HeadShake : ElementMotion
{
    private const int Times = 3;

    public HeadShake()
        : base(seconds: 0.3f) => PlaysOnShow = false;

    public float Width { get; set; } = 10;

    protected override Flourish At(float progress) =>
        new(new Vector2(Width * MathF.Sin(progress * Times * MathF.Tau) * (1 - progress / 2), 0));
}
