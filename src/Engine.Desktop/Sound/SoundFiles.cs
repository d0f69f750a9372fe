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

    /// <param name="source">What the stream reads from; it must be kept for as long as the stream is.</param>
    public static Music Stream(SoundClip clip, out byte[] source)
    {
        var file = File.ReadAllBytes(clip.File);
        source = GC.AllocateUninitializedArray<byte>(file.Length, pinned: true);
        file.CopyTo(source, 0);
        return Raylib.LoadMusicStreamFromMemory(SoundClip.Extension, source);
    }
}
