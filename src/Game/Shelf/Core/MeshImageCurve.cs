namespace Tumbleway.Game;

/// <summary>An image that is drawn as a ribbon, growing from its place to a target with the sprite stretched along it.</summary>
public sealed class MeshImageCurve : Image
{
    /// <summary>The sideways offset; like the width, read from its start to its last key over the whole way.</summary>
    public Curve pathCurve = Curve.Constant(0);
    public Curve scaleCurve = Curve.Constant(1);
    public float waypointDistance = 10;

    /// <summary>Units a second.</summary>
    public float speed = 30;

    private readonly List<(Vector2 Point, float Width, float Travelled)> spine = [];
    private Vector2 forward;
    private float startScale = 1;
    private CallBack_Void? s_callBack;

    public float totalDistance { get; private set; }

    public float curDistance { get; private set; }

    /// <param name="callBack">Called when the ribbon has reached the target.</param>
    public void ShowEffect(SceneObject target, CallBack_Void? callBack = null)
    {
        var way = ((Owner.Parent?.PointToLocal(target.Position) ?? target.Position) - Owner.LocalPosition).XY;
        (forward, totalDistance, curDistance) = (way.Normalized, way.Length(), 0);
        (startScale, s_callBack) = (Owner.WorldScale.X, callBack);
        spine.Clear();
    }

    public override void Paint(Painter painter, Rect box)
    {
        if (Sprite?.In(Ramp) is not { } sprite)
        {
            return;
        }

        for (var i = 1; i < spine.Count; i++)
        {
            painter.Draw(sprite, 1, Corner(i, 0), Corner(i - 1, 0), Corner(i - 1, 1), Corner(i, 1));
        }

        // Across is 0 on the ribbon's right edge and 1 on its left.
        QuadCorner Corner(int index, float across)
        {
            var (point, width, travelled) = spine[index];
            var heading = (spine[Math.Max(index, 1)].Point - spine[Math.Max(index, 1) - 1].Point).Normalized;
            var source = sprite.Bounds.At(new Vector2(across, 1 - travelled / spine[^1].Travelled));
            return new QuadCorner(point + LeftOf(heading) * box.Width * width * (across - 0.5f), source, Colour);
        }
    }

    protected override void Step()
    {
        if (curDistance >= totalDistance)
        {
            return;
        }

        curDistance = Maths.MoveTowards(curDistance, totalDistance, speed * Clock.Delta);
        LaySpine();
        if (curDistance >= totalDistance)
        {
            s_callBack?.Invoke();
        }
    }

    private static Vector2 LeftOf(Vector2 direction) => new(-direction.Y, direction.X);

    private void LaySpine()
    {
        var shrinking = startScale / Owner.WorldScale.X;
        spine.Clear();
        spine.Add((Vector2.Zero, shrinking * scaleCurve.Evaluate(0), 0));
        for (var i = 1; i <= MathF.Ceiling(curDistance / waypointDistance); i++)
        {
            var distance = MathF.Min(i * waypointDistance, curDistance);
            var share = distance / totalDistance;
            var point = forward * distance + LeftOf(forward) * pathCurve.Evaluate(share * pathCurve.EndTime);
            var travelled = spine[^1].Travelled + Vector2.Distance(spine[^1].Point, point);
            spine.Add((point, shrinking * scaleCurve.Evaluate(share * scaleCurve.EndTime), travelled));
        }
    }
}
