namespace Tumbleway.Engine;

/// <summary>A quick swell when played: a counter that gained something, or a red point every few seconds.</summary>
public sealed class Hop : ElementMotion
{
    public Hop()
        : base(seconds: 0.15f) => PlaysOnShow = false;

    public float Scale { get; set; } = 1.15f;

    public float Height { get; set; }

    /// <summary>Hops in a row, for what calls from beside the place where one looks.</summary>
    public int Times { get; set; } = 1;

    protected override Flourish At(float progress)
    {
        var arc = MathF.Abs(MathF.Sin(progress * Times * MathF.PI));
        return new(new Vector2(0, Height * arc), float.Lerp(1, Scale, arc));
    }
}
