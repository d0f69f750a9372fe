namespace Tumbleway.Game;

public enum WaypointModifierType { None, CaveLighting }

/// <summary>Changes a chunk's interpolated waypoints before its meshes are made.</summary>
public class WaypointModifier(WaypointModifierType type) : FamilyRecord<WaypointModifierType>(type)
{
    public WaypointModifier() : this(WaypointModifierType.None)
    {
    }

    public void Modify(TrackChunk chunk) => Modify(chunk, chunk.interpolatedWaypoints);

    public virtual void Modify(TrackChunk chunk, TrackWaypoint[] waypoints)
    {
    }
}

/// <summary>Paints pools of light along a tunnel.</summary>
public sealed class WaypointModifierCaveLighting() : WaypointModifier(WaypointModifierType.CaveLighting)
{
    public float lightsDistance = 20;
    public Colour32 lightColor = Colour32.White;
    public Colour32 noLightColor = new(128, 128, 128, 255);

    public override void Modify(TrackChunk chunk, TrackWaypoint[] waypoints)
    {
        if (waypoints.Length < 2)
        {
            return;
        }

        float lastLight = float.NegativeInfinity;
        foreach (ref var waypoint in waypoints.AsSpan())
        {
            bool isLit = waypoint.trackDistanceAbsolute > lastLight + lightsDistance;
            waypoint.trackColor = waypoint.sidewallColor = isLit ? lightColor : noLightColor;
            lastLight = isLit ? waypoint.trackDistanceAbsolute : lastLight;
        }
    }
}

public sealed class WaypointModifierFactory() : FamilyFactory<WaypointModifier, WaypointModifierType>(
    (WaypointModifierType.CaveLighting, "CaveLightning", () => new WaypointModifierCaveLighting()))
{
    public static WaypointModifierFactory Instance { get; } = new();
}
