namespace Tumbleway.Game;

/// <summary>The box that starts an obstacle's move when the hero enters it.</summary>
public sealed class TriggerTargetData : PlacedRecord
{
    public Vector3 center;
    public Vector3 size;
}

/// <summary>Starts a move so that a key frame of its clip falls on the moment at which the hero arrives.</summary>
public sealed class KeyframeAnimAttributeData : DataRecord
{
    public int keyframeAnimType; // KeyframeAnimType
    public int keyframe;
    public int totalFrame;
    public float time;
    public string? runAnimName;
    public string? keyframeAnimName;
    public float playerSpeed;
    public int wayPointIndex; // -1: no trigger point
    public float deltaDistance;
    public Vector3 position;

    /// <summary>The hero's way to it is measured from the waypoint before it.</summary>
    public void StartFrom(CentreLine road, float along)
    {
        wayPointIndex = Math.Max(0, road.Points.ToList().FindLastIndex(point => point.trackDistanceAbsolute <= along));
        deltaDistance = along - road.Points[wayPointIndex].trackDistanceAbsolute;
    }
}

public sealed class TriggerTargetFactory : DefaultDataSerializableFactory<TriggerTargetData>;

public sealed class KeyframeAnimAttributeFactory : DefaultDataSerializableFactory<KeyframeAnimAttributeData>;
