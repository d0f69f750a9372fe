namespace Tumbleway.Game;

/// <summary>One who may run in a level's race.</summary>
public sealed class NpcLevelInfo : Component
{
    /// <summary>Looks like this hero, counted from 1.</summary>
    public int hero = 1;

    // For one whom the hero shall catch. Metres ahead at which it waits and teases, and its pace by the hero's.
    public NpcOpenType openType;
    public float npcActiveDistance = 120;
    public float npcScoffDistance = 50;
    public float scoffAccMulti = 1.3f;

    /// <summary>What one who is startled says.</summary>
    public Template? word;
}
