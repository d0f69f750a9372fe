namespace Tumbleway.Game;

/// <summary>Where one chunk begins on a path, what it is made of, and whether it is run as a pipe.</summary>
public sealed class TrackChunkInfo
{
    public bool isPipeRun;
    public TrackMaterialType Surface;

    /// <summary>It leads through a cavern, whose far end is lost in the fog.</summary>
    public bool IsInCavern;

    /// <summary>Index of the chunk's first waypoint in its path.</summary>
    public int id;

    /// <summary>The hero has reached the chunk and taken over its speed.</summary>
    public bool isUsed;
}
