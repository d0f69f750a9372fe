namespace Tumbleway.RoadPlans;

/// <summary>Writes the record of a line of pickups, and tells where on the road they lie.</summary>
internal static class PickupRecords
{
    /// <param name="start">Where the record stands; its pickups are measured from there.</param>
    public static PickupSpawnGroupData Lay(CentreLine road, string name, PickupId pickup, RoadSpot start, IEnumerable<RoadSpot> spots)
    {
        var (position, rotation) = road.PoseAt(start);
        return Make(name, pickup, position, rotation, spots.Select(spot => Tidy.Round(road.Offset(start, spot))));
    }

    /// <param name="places">In the record's own axes.</param>
    public static PickupSpawnGroupData Make(
        string name, PickupId pickup, Vector3 position, Quaternion rotation, IEnumerable<Vector3> places) => new()
        {
            name = name,
            localPosition = Tidy.Round(position),
            localRotation = rotation,
            localScale = Vector3.One,
            spawnGroupType = (int)SpawnGroupType.手动,
            spawnType = (int)BrokenLineSpawnType.收集物,
            spawnID = (int)pickup,
            position = [.. places],
        };

    /// <param name="place">One of the line's positions.</param>
    public static RoadSpot SpotOf(this CentreLine road, PickupSpawnGroupData line, Vector3 place) =>
        road.SpotOf(line.localPosition + line.localRotation * place);
}
