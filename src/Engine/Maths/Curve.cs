/*
 * Evaluates a value over time from keys that are sorted once, when the curve is made. Evaluate
 * first brings the time into the range of the keys, then finds the two keys around it and blends
 * them by their values and slopes. Parse and Through work out missing slopes from neighbouring
 * points before the sorting, so their points should come in order of time.
 */
namespace Tumbleway.Engine;

/// <summary>
/// A value over time, smooth between keys. As text: keys "time value" or "time value inSlope outSlope", parted by commas, and
/// optionally a wrap mode last: "0 0, 0.3 1, 1 0, Loop". Keys without slopes are smooth, the first and last of them flat.
/// </summary>
public sealed class Curve(IEnumerable<CurveKey> keys, WrapMode before = WrapMode.Default, WrapMode after = WrapMode.Default)
{
    private readonly CurveKey[] keys = [.. keys.OrderBy(key => key.Time)];

    public IReadOnlyList<CurveKey> Keys => keys;
    public WrapMode Before => before;
    public WrapMode After => after;
    public float EndTime => keys.Length > 0 ? keys[^1].Time : 0;

    public static Curve Constant(float value) => new([new CurveKey(0, value)]);

    public static Curve Linear(float startTime, float startValue, float endTime, float endValue)
    {
        // Keys at the same time get a flat slope instead of a division by zero.
        var slope = endTime == startTime ? 0 : (endValue - startValue) / (endTime - startTime);
        return new Curve([new CurveKey(startTime, startValue, slope, slope), new CurveKey(endTime, endValue, slope, slope)]);
    }

    public static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue) =>
        new([new CurveKey(startTime, startValue), new CurveKey(endTime, endValue)]);

    public static Curve Parse(string text)
    {
        var entries = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        // Numbers don't begin with a letter, so a letter at the start of the last entry marks the
        // wrap mode, which then holds for both ends.
        var hasWrap = entries.Length > 0 && char.IsLetter(entries[^1][0]);
        var wrap = hasWrap ? TextValues.Parse<WrapMode>(entries[^1]) : WrapMode.Default;
        var rows = entries.SkipLast(hasWrap ? 1 : 0).Select(TextValues.Numbers).ToArray();
        if (rows.Any(row => row.Length is not (2 or 4)))
        {
            throw new FormatException($"'{text}' is no curve: each key needs two or four numbers");
        }

        var points = Array.ConvertAll(rows, row => new Vector2(row[0], row[1]));
        var keys = rows.Select((row, i) => row.Length == 4 ? new CurveKey(row[0], row[1], row[2], row[3]) : SmoothKey(points, i));
        return new Curve(keys, wrap, wrap);
    }

    /// <summary>Through points of time and value, smoothly or in straight lines.</summary>
    public static Curve Through(Vector2[] points, bool isLinear = false) => new(points.Select((point, i) => isLinear
        ? new CurveKey(point.X, point.Y, Slope(points, i - 1, i), Slope(points, i, i + 1))
        : SmoothKey(points, i)));

    public float Evaluate(float time)
    {
        // This must come before Wrapped, which reads the first key.
        if (keys.Length == 0)
        {
            return 0;
        }
        time = Wrapped(time);
        var next = 0;
        // Stops at the first key later than the time, or at the last key. Of several keys at one
        // time the last given wins, and Between never gets a span of 0.
        while (next < keys.Length - 1 && keys[next].Time <= time)
        {
            next++;
        }
        return next == 0 || time >= keys[next].Time ? keys[next].Value : Between(keys[next - 1], keys[next], time);
    }

    // Peaks and dips are flat, so that the curve never swings past a key.
    private static CurveKey SmoothKey(Vector2[] points, int i)
    {
        // The product is above 0 only if both sides rise or both fall. Points (0, 0), (1, 1), (2,
        // 3) have slopes 1 and 2, so the middle key gets 3 / 2 = 1.5. At the ends one slope is 0,
        // which makes them flat.
        var slope = Slope(points, i - 1, i) * Slope(points, i, i + 1) > 0 ? Slope(points, i - 1, i + 1) : 0;
        return new CurveKey(points[i].X, points[i].Y, slope, slope);
    }

    private static float Slope(Vector2[] points, int from, int to) =>
        from < 0 || to >= points.Length || points[to].X == points[from].X
            ? 0
            : (points[to].Y - points[from].Y) / (points[to].X - points[from].X);

    private static float Between(CurveKey from, CurveKey to, float time)
    {
        // A step holds the earlier value until the next key's time is reached.
        if (float.IsInfinity(from.OutSlope) || float.IsInfinity(to.InSlope))
        {
            return from.Value;
        }
        var span = to.Time - from.Time;
        var t = (time - from.Time) / span;
        var slopes = (1 - t) * from.OutSlope - t * to.InSlope;
        // A cubic Hermite blend: SmoothStep has flat ends, and the second term adds the slopes but
        // is 0 at both keys. From 0 to 2 in 2 seconds with slopes of 1, t = 0.25 gives 0.3125 +
        // 0.1875 = 0.5, on the straight line.
        return Maths.SmoothStep(from.Value, to.Value, t) + span * t * (1 - t) * slopes;
    }

    private float Wrapped(float time)
    {
        var start = keys[0].Time;
        // Times from the first to the last key stay as they are, the end included. Over keys from
        // 0 to 2, Loop turns -0.5 into 1.5 and PingPong turns 2.5 into 1.5; the other modes hold
        // the end value.
        return (time < start ? before : time > EndTime ? after : WrapMode.Hold) switch
        {
            WrapMode.Loop => start + Maths.Repeat(time - start, EndTime - start),
            WrapMode.PingPong => start + Maths.PingPong(time - start, EndTime - start),
            _ => Math.Clamp(time, start, EndTime),
        };
    }
}
