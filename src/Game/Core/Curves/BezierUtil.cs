namespace Tumbleway.Game;

/// <summary>The end of a path is reached; the value is by how much the last move went past it.</summary>
public delegate void OnBezierFinished(float error_value);

/// <summary>Walks at a given pace along a smooth path through markers, leaving each in the direction it faces.</summary>
public sealed class BezierUtil
{
    private const float DrawnSpacing = 0.1f;
    private const float DrawnWidth = 0.1f;

    private OnBezierFinished? onFinished;

    public IReadOnlyList<SceneObject> points { get; private set; } = [];

    /// <summary>The samples of the path in the world.</summary>
    public List<Vector3> position { get; } = [];

    /// <summary>From each sample to the one before it.</summary>
    public List<float> distance { get; } = [];

    public float curDistance { get; set; }

    public float totalDistance { get; private set; }

    /// <summary>The sample that the walker is heading for.</summary>
    public int curindex { get; private set; }

    public bool ShowGizmos { get; set; }

    public static int Factorial(int n) => n <= 1 ? 1 : n * Factorial(n - 1);

    /// <summary>Samples the path about every <paramref name="dis"/> metres and puts the walker at its start.</summary>
    public void Init(IReadOnlyList<SceneObject> points, float dis)
    {
        this.points = points;
        position.Clear();
        distance.Clear();
        (curDistance, totalDistance, curindex) = (0, 0, 0);
        for (var i = 0; i < points.Count - 1; i++)
        {
            SampleSegment(points[i], points[i + 1], dis);
        }

        AddSample(points.Count > 0 ? points[^1].Position : Vector3.Zero);
    }

    /// <summary>Is called once, when the end is reached.</summary>
    public void OnFinished(OnBezierFinished? callback) => onFinished = callback;

    /// <summary>Moves on by a distance and gives the point reached.</summary>
    public Vector3 GetPointAtDistance(float deltaDis)
    {
        curDistance += deltaDis;
        if (curDistance == 0)
        {
            return position[0];
        }

        if (curDistance >= totalDistance || position.Count == 1)
        {
            return Finish();
        }

        var (index, reach) = (1, distance[1]);
        while (reach < curDistance && index < distance.Count - 1)
        {
            reach += distance[++index];
        }

        curindex = index;
        return position[index] - (position[index] - position[index - 1]).Normalized * (reach - curDistance);
    }

    /// <summary>A point of the one Bezier curve that has all markers as control points; not of the walked path.</summary>
    public Vector3 GetPointAtTime(float t) => MathUtils.BezierPoint([.. points.Select(marker => marker.Position)], t);

    public Vector3 getNextPos() => position[curindex];

    public int getRotat() => curindex;

    public Vector3 EndPoint() => position[^1];

    /// <summary>For authors: samples the path finely, which resets the walker, and shows it until the result is destroyed.</summary>
    public SceneObject DrawSampledPath(IReadOnlyList<SceneObject> points, Colour colour)
    {
        Init(points, DrawnSpacing);
        var line = new SceneObject("SampledPath").Add<Trail>();
        (line.Colour, line.EndColour, line.Width, line.EndWidth) = (colour, colour, DrawnWidth, DrawnWidth);
        line.Hold(position);
        return line.Owner;
    }

    // The callback may start the next path on this same walker, so it comes last.
    private Vector3 Finish()
    {
        var (callback, overshoot, end) = (onFinished, curDistance - totalDistance, EndPoint());
        (onFinished, curDistance) = (null, totalDistance);
        callback?.Invoke(overshoot);
        return end;
    }

    private void SampleSegment(SceneObject from, SceneObject to, float spacing)
    {
        var length = Vector3.Distance(from.LocalPosition, to.LocalPosition);
        var (leaving, arriving) = (from.Position + from.Forward * length / 2, to.Position - to.Forward * length / 2);
        var steps = MathF.Ceiling(length / spacing);
        for (var step = 0; step < steps; step++)
        {
            AddSample(MathUtils.BezierDeCasteljau(from.Position, leaving, arriving, to.Position, step / steps));
        }
    }

    private void AddSample(Vector3 sample)
    {
        distance.Add(position.Count > 0 ? Vector3.Distance(position[^1], sample) : 0);
        position.Add(sample);
        totalDistance += distance[^1];
    }
}
