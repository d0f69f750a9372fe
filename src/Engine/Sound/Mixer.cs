namespace Tumbleway.Engine;

/// <summary>The volumes of the buses, and the device that plays them. Without a device everything runs the same, unheard.</summary>
public static class Mixer
{
    private static readonly float[] Volumes = [.. Enum.GetValues<SoundBus>().Select(_ => 1f)];

    static Mixer() => World.WasReset += Reset;

    public static ISoundDevice? Device { get; set; }

    /// <summary>Silences every bus and keeps their volumes.</summary>
    public static bool Muted { get; set; }

    public static void SetVolume(SoundBus bus, float volume) => Volumes[(int)bus] = Math.Clamp(volume, 0, 1);

    /// <summary>The volume at which the device is to play a sound.</summary>
    public static float Heard(SoundLevel level) => Muted ? 0 : level.Volume * Volumes[(int)level.Bus];

    private static void Reset()
    {
        Array.Fill(Volumes, 1);
        Muted = false;
    }
}
