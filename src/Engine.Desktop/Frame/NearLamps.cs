namespace Tumbleway.Engine.Desktop;

/// <summary>The lamps that shine in one camera's picture.</summary>
internal sealed class NearLamps
{
    /// <summary>As many as "Parts/Lamps.glsl" has room for.</summary>
    private const int Most = 10;

    /// <summary>A lamp dims over so many metres before a nearer one takes its place, so that none is seen to switch.</summary>
    private const float Dimming = 12;

    private static readonly Comparison<(float Distance, Lamp Lamp)> NearFirst = static (a, b) => a.Distance.CompareTo(b.Distance);

    private readonly List<(float Distance, Lamp Lamp)> inView = [];
    private readonly Vector4[] places = new Vector4[Most];
    private readonly Vector4[] colours = new Vector4[Most];
    private int count;

    public bool Shine => count > 0;

    public void Choose(Camera camera, in CameraView view)
    {
        inView.Clear();
        foreach (var lamp in Lamp.All)
        {
            if (camera.Draws(lamp.Owner) && view.Sees(lamp.Owner.Position, lamp.Reach / 2))
            {
                inView.Add((Vector3.Distance(lamp.Owner.Position, view.Eye), lamp));
            }
        }

        inView.Sort(NearFirst);
        count = Math.Min(inView.Count, Math.Min(Quality.Current.Lamps, Most));
        var firstLeftOut = inView.Count > count ? inView[count].Distance : float.MaxValue;
        for (var i = 0; i < count; i++)
        {
            var (distance, lamp) = inView[i];
            var (red, green, blue, _) = lamp.Colour;
            places[i] = new(lamp.Owner.Position - view.Eye, 1 / (lamp.Reach * lamp.Reach));
            colours[i] = new Vector4(red, green, blue, 0) * lamp.Strength * Maths.Clamp01((firstLeftOut - distance) / Dimming);
        }
    }

    public void LendTo(ShaderProgram program)
    {
        program.Set("lampCount", count);
        program.Set("lampPlaces", places);
        program.Set("lampColours", colours);
    }
}
