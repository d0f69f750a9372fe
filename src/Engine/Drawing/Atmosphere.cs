namespace Tumbleway.Engine;

/// <summary>The weather of the world. One sky material holds the sky's picture, the sun, the ambient light and the fog.</summary>
public static class Atmosphere
{
    public const string DaySky = "Materials/Skies/Day";

    /// <summary>The light of off-screen pictures; its sun turns with the camera.</summary>
    public const string StudioSky = "Materials/Skies/Studio";

    private static Material? sky;

    static Atmosphere() => World.WasReset += () => (sky, HasFog) = (null, true);

    public static Material Sky
    {
        get => sky ??= Material.Require(DaySky);
        set => sky = value;
    }

    /// <summary>The fog begins and ends at the two distances of the sky's "_FogRange".</summary>
    public static bool HasFog { get; set; } = true;
}
