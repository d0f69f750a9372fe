namespace Tumbleway.Engine;

/// <summary>The clips of one model file, or of one text file with a <c>Clips</c> root.</summary>
public sealed class ClipSet(Clip[] clips) : IAsset<ClipSet>
{
    public IReadOnlyList<Clip> All => clips;

    internal int TrackCount { get; } = clips.Sum(clip => clip.Tracks.Length);

    /// <summary>How many different positions, rotations and scales the clips move.</summary>
    internal int ChannelCount { get; } =
        clips.SelectMany(clip => clip.Tracks).DistinctBy(track => (track.Node, track.Channel)).Count();

    public static Clip? Find(ReadOnlySpan<ClipSet> sets, string name)
    {
        foreach (var set in sets)
        {
            for (var i = 0; i < set.All.Count; i++)
            {
                if (set.All[i].Name == name)
                {
                    return set.All[i];
                }
            }
        }
        return null;
    }

    static ClipSet? IAsset<ClipSet>.Read(string path) =>
        Content.ReadBytes(path, ".glb") is { } model ? new ClipSet(ModelClips.Read(model))
        : XmlText.Read(path) is { } text ? new ClipSet(TextClips.Read(text))
        : null;
}
