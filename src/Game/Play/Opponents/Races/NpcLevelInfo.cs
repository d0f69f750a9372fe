namespace Tumbleway.Game;

/// <summary>One who may run in a level's race.</summary>
public sealed class NpcLevelInfo : Component
{
    /// <summary>Looks like this hero, counted from 1.</summary>
    public int hero = 1;
}
