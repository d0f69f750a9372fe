namespace Tumbleway.Game;

/// <summary>
/// The little world behind a level map, seen from above. It stands by itself, far below the road, and has its own camera and light;
/// while it shows, the hub's camera rests.
/// </summary>
public sealed class MapCountry : Component
{
    private static readonly Vector3 FarBelow = new(0, -3000, 0);

    public Camera View = null!;
    public JourneyRoad Road = null!;

    /// <summary>The shares of the road's length at which the first and the last level lie.</summary>
    public Vector2 Stretch = new(0.1f, 0.9f);

    /// <summary>How far the camera has gone along the road.</summary>
    private Vector3 way;

    /// <summary>Where something lies on the canvas while nobody pulls the map.</summary>
    /// <param name="step">0 is the first level of the map, 1 the second; what lies between two has a fraction.</param>
    public Vector2 PlaceOf(float step) =>
        OnCanvas(way + Road.At(float.Lerp(Stretch.X, Stretch.Y, step / (UIMapManager.LevelsOfAMap - 1))));

    /// <summary>Moves the middle of the map up by so many units.</summary>
    public void Pull(float units)
    {
        var middle = GroundAt(Vector2.Zero);
        var ahead = Vector3.UnitZ;
        var goal = -units / (OnCanvas(middle + ahead) - OnCanvas(middle)).Y * ahead;
        View.Owner.Position += goal - way;
        way = goal;
    }

    /// <summary>How far what lies there otherwise has moved on the canvas.</summary>
    public Vector2 MoveAt(Vector2 place) => OnCanvas(GroundAt(place) - way) - place;

    /// <summary>The toy at which a finger points hops: a house, a tree, a carousel.</summary>
    /// <param name="point">On the canvas.</param>
    public void Poke(Vector2 point) => Owner.Children
        .Where(thing => thing != View.Owner && thing != Road.Owner && IsAt(point, thing))
        .MinBy(toy => View.WorldToScreen(toy.Position).Z)?.GetOrAdd<Springy>().Poke();

    protected override void Created() => (View.Only, Owner.Position) = (Owner, FarBelow);

    protected override void Activated() => SelectSceneControl.Insatance?.camera.IsOn = false;

    protected override void Deactivated() => SelectSceneControl.Insatance.OrNull()?.camera.IsOn = true;

    private bool IsAt(Vector2 point, SceneObject toy)
    {
        var bounds = toy.GetAllInChildren<Renderer>().Aggregate(Bounds.Empty, static (all, part) => all.Including(part.Bounds));
        var (middle, top) = (OnCanvas(bounds.Centre), OnCanvas(bounds.Centre + View.Owner.Up * bounds.HalfSize.Y));
        return !bounds.IsEmpty && Vector2.Distance(point, middle) < Vector2.Distance(top, middle);
    }

    private Vector3 GroundAt(Vector2 point)
    {
        var ray = View.RayThrough(Canvas.ToScreen(point));
        return ray.PointAt((Road.Owner.Position.Y - ray.Origin.Y) / ray.Direction.Y);
    }

    private Vector2 OnCanvas(Vector3 place) => Canvas.FromScreen(View.WorldToScreen(place).AsVector2());
}
