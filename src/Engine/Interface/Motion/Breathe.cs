namespace Tumbleway.Engine;

/// <summary>Swells and sinks without end, to say "come here". One thing a screen should.</summary>
public sealed class Breathe() : ElementMotion(seconds: 1.6f)
{
    public float Scale { get; set; } = 1.03f;

    /// <summary>How far it also drifts with each breath.</summary>
    public Vector2 Drift { get; set; }

    protected override void Created() => Every = Seconds;

    protected override Flourish At(float progress)
    {
        var breath = (1 - MathF.Cos(progress * MathF.Tau)) / 2;
        return new(Drift * breath, float.Lerp(1, Scale, breath));
    }
}
