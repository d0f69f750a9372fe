namespace Tumbleway.Game;

/// <summary>
/// The edges of the picture turn coral for a moment when the hero is hit. It changes what the sky says of the finished picture.
/// </summary>
public sealed class HitVignette : Component
{
    private const string Corners = "_Corners";

    public static HitVignette? instance;

    public Colour colour = Colour.Parse("#FF2A2A");

    /// <summary>The strength by the seconds since the hit.</summary>
    public Curve strength = Curve.Parse("0 0, 0.04 1, 0.4 0.85, 0.9 0");

    private Material? sky;
    private Vector4 usual;
    private float since = float.MaxValue;

    public void Show()
    {
        if (sky is null)
        {
            sky = Atmosphere.Sky;
            usual = sky.GetVector(Corners);
        }
        since = 0;
    }

    protected override void Created() => instance = this;

    protected override void Destroyed()
    {
        Restore();
        instance = instance == this ? null : instance;
    }

    protected override void Step()
    {
        if (sky is null)
        {
            return;
        }
        since += Clock.StepLength;
        if (since > strength.EndTime || sky != Atmosphere.Sky)
        {
            Restore();
            return;
        }
        sky.SetVector(Corners, Vector4.Lerp(usual, colour.ToVector(), strength.Evaluate(since)));
    }

    private void Restore()
    {
        sky?.SetVector(Corners, usual);
        sky = null;
    }
}
