namespace Tumbleway.Game;

/// <summary>Marks the place from which a road is meant for another way of running. Passing it changes nothing.</summary>
public sealed class SwitchRoadMode : Component
{
    public enum RoadType
    {
        街道模式, // street
        河流模式, // river
        射击模式, // shooting
    }

    public RoadType roadType;
}
