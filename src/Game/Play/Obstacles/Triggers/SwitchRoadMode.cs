namespace Tumbleway.Game;

/// <summary>Marks the place from which a road is meant for another way of running. Passing it changes nothing.</summary>
public sealed class SwitchRoadMode : Component
{
    /// <summary>Street, river or shooting.</summary>
    public enum RoadType { 街道模式, 河流模式, 射击模式 }

    public RoadType roadType;
}
