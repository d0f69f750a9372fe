namespace Tumbleway.Game;

/// <summary>Turns the places of a row of pickups into objects that an author can move about, and back.</summary>
public static class RowSketch
{
    private const string CurvePointPrefix = "point";

    public static void Show(SceneObject row, Vector3[] places, int spawnID)
    {
        foreach (var place in row.Children.Count == 0 ? places : [])
        {
            var preview = SpawnManager.Instance?.GetSpawnObjectInEdit(SpawnType.收集物, spawnID);
            preview?.SetParent(row);
            preview?.SetPose(row.PointToWorld(place), Quaternion.Identity);
            preview?.Active = true;
            preview?.Get<PickupSpawn>()?.Init(false);
        }
    }

    /// <summary>Removes the row's children. Those that are the points of a curve are first replaced by coins along it.</summary>
    public static Vector3[] Read(SceneObject row, bool isCurve)
    {
        if (isCurve && row.Children is [var first, ..] && first.Name.StartsWith(CurvePointPrefix))
        {
            row.Send("CreateGolds");
            row.Send("HideSplineController");
        }
        var children = row.Children.ToArray();
        var places = Array.ConvertAll(children, child => child.LocalPosition);
        Array.ForEach(children, child => child.DestroyNow());
        return places;
    }
}
