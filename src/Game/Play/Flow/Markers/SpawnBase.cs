namespace Tumbleway.Game;

/// <summary>What collectibles and props have in common: the pool they come from.</summary>
public class SpawnBase : Component
{
    public SpawnType type;

    /// <summary>The id within the kind's table, from 1.</summary>
    public int spawnID = 1;

    /// <summary>Seconds that a prop's effect lasts.</summary>
    public float duration;

    public float showRate = 1;
}
