namespace Tumbleway.Game;

/// <summary>The sequencers that forks lead to, addressed by their index.</summary>
public sealed class MapRandomManager : Component
{
    public MapRandom[] mapRandomList = [];

    public Dictionary<int, MapRandom> GetMapRandomDict() => mapRandomList.Index().ToDictionary();
}
