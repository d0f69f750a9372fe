namespace Tumbleway.Game;

/// <summary>
/// Repeats what stands on a map on its left and right, where a wide window shows more of the country. Each strip begins at another row,
/// so that none looks like its neighbour.
/// </summary>
public sealed class MapOutskirts : Component
{
    /// <summary>Metres from the middle of a strip to that of the next.</summary>
    public float stripWidth = 50;

    /// <summary>The first and the last row on which things stand.</summary>
    public Vector2 rows = new(-50, 68);

    /// <summary>Metres by which each strip is pushed on from the one before.</summary>
    public float push = 43;

    private bool isBuilt;

    protected override void Activated()
    {
        if (isBuilt || Device.SightWidth <= Device.ScreenSize.X)
        {
            return;
        }

        isBuilt = true;
        var things = Owner.Children.Where(static child => child.Get<Camera>() is null && child.Get<JourneyRoad>() is null).ToArray();
        var strips = (int)MathF.Ceiling(Device.SightWidth / Device.ScreenSize.X / 2);
        for (var strip = -strips; strip <= strips; strip++)
        {
            if (strip != 0)
            {
                Array.ForEach(things, thing => Repeat(thing, strip));
            }
        }
    }

    private void Repeat(SceneObject thing, int strip)
    {
        var at = thing.LocalPosition;
        var length = rows.Y - rows.X;
        var row = (at.Z - rows.X + push * strip) % length;
        thing.Copy(Owner).LocalPosition = at with { X = at.X + stripWidth * strip, Z = rows.X + (row < 0 ? row + length : row) };
    }
}
