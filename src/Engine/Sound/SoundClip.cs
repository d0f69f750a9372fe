namespace Tumbleway.Engine;

/// <summary>An .ogg file of the content. Its length is known without a sound device.</summary>
public sealed class SoundClip : IAsset<SoundClip>
{
    public const string Extension = ".ogg";

    private SoundClip(string file)
    {
        File = file;
        Name = Path.GetFileNameWithoutExtension(file);
        Length = OggFile.Seconds(file);
    }

    public string File { get; }
    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Length { get; }

    public static SoundClip? Load(string path) => Content.Load<SoundClip>(path);

    static SoundClip? IAsset<SoundClip>.Read(string path) =>
        Content.FindFile(path, Extension) is { } file ? new SoundClip(file) : null;
}
