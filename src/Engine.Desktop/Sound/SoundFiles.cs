using Raylib_cs;

namespace Tumbleway.Engine.Desktop;

/// <summary>Hands clips to the sound library as bytes: on Windows it can't open paths in every script.</summary>
internal static class SoundFiles
{
    public static Sound Decode(SoundClip clip)
    {
        var wave = Raylib.LoadWaveFromMemory(SoundClip.Extension, File.ReadAllBytes(clip.File));
        var sound = Raylib.LoadSoundFromWave(wave);
        Raylib.UnloadWave(wave);
        return sound;
    }

    /// <summary>The file for a stream to read from, which must stay in its place for as long as the stream is open.</summary>
    public static byte[] ReadPinned(SoundClip clip)
    {
        using var file = File.OpenRead(clip.File);
        var bytes = GC.AllocateUninitializedArray<byte>((int)file.Length, pinned: true);
        file.ReadExactly(bytes);
        return bytes;
    }
}
