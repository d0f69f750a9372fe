using System.Runtime.InteropServices;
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

    /// <summary>The file for a stream to read from for as long as it is open. The caller frees it.</summary>
    public static unsafe Span<byte> ReadUnmanaged(SoundClip clip)
    {
        using var file = File.OpenRead(clip.File);
        var bytes = new Span<byte>(NativeMemory.Alloc((nuint)file.Length), (int)file.Length);
        file.ReadExactly(bytes);
        return bytes;
    }
}
