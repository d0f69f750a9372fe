namespace Tumbleway.Game.Tests;

/// <summary>Makes waypoints, chunks and a plain material for the tests of the road's geometry.</summary>
public abstract class TrackTest : GameTest
{
    private readonly SceneObject surfaces;

    protected TrackTest()
    {
        surfaces = new SceneObject("Surfaces").Add<TrackMaterialFactory>().Owner;
        Surface = AddSurface<TrackMaterial>(TrackMaterialType.Snow);
    }

    protected TrackMaterial Surface { get; }

    protected static TrackWaypoint At(float x, float z, float heading = 0) => new()
    {
        position = new(x, 0, z),
        rotation = Rotations.FromEuler(0, heading, 0),
        halfWidth = 6,
        height = 10,
        leftSegment = new(-3, 0),
        rightSegment = new(3, 0),
        trackColor = Colour32.White,
        sidewallColor = Colour32.White,
    };

    protected static TrackChunk Straight(float length) => new() { waypoints = [At(0, 0), At(0, length)] };

    protected T AddSurface<T>(TrackMaterialType type) where T : TrackMaterial, new() =>
        new SceneObject($"{type}", surfaces).Add<T>(material => material.type = type);
}
