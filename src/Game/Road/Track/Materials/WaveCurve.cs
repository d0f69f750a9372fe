namespace Tumbleway.Game;

/// <summary>The waves of a scene's rivers: one that runs along the river and one that crosses it.</summary>
public sealed class WaveCurve : Component
{
    public float speed_H = 1.5f;
    public float L = 1;
    public Curve Curve1 = Curve.Constant(0);
    public Curve Curve_H = Curve.Constant(0);
    public float speed_W = 0.2f;
    public float W = 2;
    public float Height = 1;

    /// <summary>How far the water is lifted at a texture coordinate.</summary>
    public float HeightAt(Vector2 uv, float time) =>
        Height * (Repeat(Curve1, time * speed_H + L * uv.Y) + Repeat(Curve_H, time * speed_W + W * (uv.Y + uv.X)));

    private static float Repeat(Curve curve, float time) => curve.Evaluate(curve.EndTime > 0 ? time % curve.EndTime : 0);
}
