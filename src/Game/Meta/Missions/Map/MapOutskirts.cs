namespace Tumbleway.Game;

/// <summary>
/// Repeats what stands on a map on its left and right, where a wide window shows more of the country. Each strip begins at another row,
/// so that none looks like its neighbour, and where it lacks the road there is more of the same.
/// </summary>
public sealed class MapOutskirts : Component
{
    /// <summary>Metres from the middle of a strip to that of the next.</summary>
    public float stripWidth = 50;

    /// <summary>The first and the last row on which things stand.</summary>
    public Vector2 rows = new(-50, 68);

    /// <summary>Metres by which each strip is pushed on from the one before.</summary>
    public float push = 43;

    /// <summary>Metres that something in the place of the road keeps from all others.</summary>
    public float clearance = 6;

    private readonly List<Vector2> taken = [];
    private SceneObject[] things = [];
    private int strips;

    /// <summary>How many strips each side needs: none in a window that shows just the canvas.</summary>
    private static int WantedStrips => (int)MathF.Ceiling((Device.SightWidth / Device.ScreenSize.X - 1) / 2);

    protected override void Created() =>
        things = [.. Owner.Children.Where(static child => child.Get<Camera>() is null && child.Get<JourneyRoad>() is null)];

    protected override void Activated() => Widen();

    protected override void Step() => Widen();

    private void Widen()
    {
        while (strips < WantedStrips)
        {
            strips++;
            foreach (var strip in (int[])[strips, -strips])
            {
                Array.ForEach(things, thing => Place(thing, PlaceOf(thing, strip)));
                FillRoad(strip);
            }
        }
    }

    /// <summary>Things from the strip's edges stand in its middle, too, wherever there is room.</summary>
    private void FillRoad(int strip)
    {
        foreach (var thing in things)
        {
            var place = PlaceOf(thing, strip + (thing.LocalPosition.X > 0 ? -0.5f : 0.5f));
            if (taken.TrueForAll(other => Vector2.Distance(other, new(place.X, place.Z)) > clearance))
            {
                Place(thing, place);
            }
        }
    }

    private void Place(SceneObject thing, Vector3 place)
    {
        thing.Copy(Owner).LocalPosition = place;
        taken.Add(new(place.X, place.Z));
    }

    private Vector3 PlaceOf(SceneObject thing, float strip)
    {
        var at = thing.LocalPosition;
        var length = rows.Y - rows.X;
        var row = (at.Z - rows.X + push * strip) % length;
        return at with { X = at.X + stripWidth * strip, Z = rows.X + (row < 0 ? row + length : row) };
    }
}
