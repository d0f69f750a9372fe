namespace Tumbleway.Engine;

/// <summary>The group an object belongs to; cameras and collision queries pick groups with a <see cref="LayerMask"/>.</summary>
public enum Layer
{
    Default = 0,
    Water = 4,
    UI = 5,
    Ground = 8,
    Obstacle,
    Climp,
    Slide,
    Enemy,
    Item,
    NPC,
    NPC2,
    Player,
    Openning,
    HighScore,
    UI2,
    Preview,
}
