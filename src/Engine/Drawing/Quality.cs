namespace Tumbleway.Engine;

/// <summary>What a quality level means for the picture.</summary>
/// <param name="MaxWorldHeight">
/// The most pixel rows that the world is drawn with in a portrait window; the interface always has all.
/// </param>
/// <param name="EdgeSamples">Samples a pixel for smooth edges; 0 for none.</param>
/// <param name="ShadowTaps">Shadow samples along each side of a square.</param>
/// <param name="ShadowReach">Share of a camera's shadow distance.</param>
/// <param name="DetailReach">Share of a model's far distance.</param>
/// <param name="ParticleShare">Share of the particles that is drawn.</param>
/// <param name="SightReach">Share of the distance at which the fog ends.</param>
/// <param name="Lamps">How many lamps shine at once. In plain light they reach only the ground, so that each costs little.</param>
/// <param name="Plain">Simpler light and sky, no glow, and only characters cast shadows.</param>
public sealed record Quality(
    int MaxWorldHeight, int EdgeSamples, int ShadowSize, int ShadowTaps, float ShadowReach, float DetailReach,
    float ParticleShare, float SightReach, int Lamps, bool Plain)
{
    /// <summary>How many pixels a wide window has for the world, for each that a portrait one as high would have.</summary>
    private const float WideShare = 1.6f;

    private static readonly Quality Low = new(720, 0, 512, 1, 0.35f, 0.22f, 0.5f, 0.62f, 8, Plain: true);
    private static readonly Quality Medium = new(1440, 2, 1536, 2, 0.8f, 0.75f, 1f, 1f, 6, Plain: false);
    private static readonly Quality High = new(2560, 4, 2048, 3, 1f, 1f, 1f, 1f, 10, Plain: false);

    public static QualityLevel Level { get; set; } = QualityLevel.High;

    /// <summary>Rows that the world gets beside those of its level, where the processor draws and has time to spare.</summary>
    public static int SpareRows { get; set; }

    /// <summary>Frames a second. With fewer the game plays as fast, only less smoothly.</summary>
    public static int MostFrames { get; set; } = Clock.StepsPerSecond;

    /// <summary>
    /// The most pixel rows for the world in this window. A wide one would otherwise take more work for its sides than for all the rest.
    /// </summary>
    public int WorldRows =>
        (int)((MaxWorldHeight + SpareRows) * MathF.Min(1, MathF.Sqrt(WideShare * Device.ScreenSize.X / Device.SightWidth)));

    public static Quality Current => Level switch
    {
        QualityLevel.Low => Low,
        QualityLevel.Medium => Medium,
        _ => High,
    };
}
