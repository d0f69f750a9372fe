namespace Tumbleway.RoadPlans;

internal static class Upright
{
    /// <summary>Scenery stands upright, also on a slope, unless it lies on the road.</summary>
    public static BuildInfoData Build(this CentreLine road, string name, RoadSpot spot, float turn, float scale, bool lies = false)
    {
        var (position, rotation) = road.PoseAt(spot with { Up = 0 });
        return new()
        {
            buildName = name,
            localPosition = Tidy.Round(position + Vector3.UnitY * spot.Up),
            localRotation = Tidy.Round(Rotations.ToEuler(rotation) * (lies ? Vector3.One : Vector3.UnitY) + Vector3.UnitY * turn),
            localScale = Tidy.Round(new Vector3(scale)),
        };
    }
}
