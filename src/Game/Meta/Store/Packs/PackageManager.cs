namespace Tumbleway.Game;

/// <summary>Stand-in: the registry of packs; it is empty so far.</summary>
public sealed class PackageManager
{
    public static PackageManager instance { get; } = new();

    public void init1() { }
}
