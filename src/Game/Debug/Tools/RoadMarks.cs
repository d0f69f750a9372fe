namespace Tumbleway.Game;

/// <summary>Draws what guides runners and things over the road, on which one sees nothing of it.</summary>
public sealed class RoadMarks : Component
{
    private const float LineHeight = 0.1f;

    private static readonly Colour Nodes = new(1, 1, 0);
    private static readonly Colour Hits = new(1, 0, 1);
    private static readonly Colour Guide = new(1, 0, 0);
    private static readonly Colour GuideNodes = new(0, 1, 0);

    private MarkerPen Pen => field ??= new SceneObject("Marks", Owner).Add<MarkerPen>();

    public static string Show(bool areShown)
    {
        World.First<RoadMarks>()?.Owner.Destroy();
        if (areShown)
        {
            new SceneObject(nameof(RoadMarks)).Add<RoadMarks>();
        }
        return $"{areShown}";
    }

    protected override void LateStep()
    {
        var piece = GroundManager.instance?.curGround;
        for (piece = piece?.preGround ?? piece; piece is not null; piece = piece.nextGround)
        {
            for (var path = 0; path < piece.trackNodes.Length; path++)
            {
                DrawPath(piece.trackNodes[path], new((path + 1f) / piece.trackNodes.Length, 0.5f, 0.5f));
            }
        }
        World.All<Spline>().ForEach(DrawGuide);
        World.All<ObstacleMotorCS>().ForEach(motor =>
            Pen.Line(motor.Owner.Position, motor.Owner.Position + motor.Owner.Rotation * motor.PointB, Nodes));
        World.All<SpawnCreater>().ForEach(DrawCoins);
        Pen.Finish();
    }

    /// <summary>The path, a mark at each node, a sign at both ends, and the ground that counts as each stretch's.</summary>
    private void DrawPath(GroundTrackNode path, Colour colour)
    {
        var nodes = path.nodes;
        for (var i = 0; i < nodes.Length; i++)
        {
            var place = nodes[i].Position + Vector3.UnitY * LineHeight;
            Pen.Line(place, place + Vector3.UnitY, Nodes);
            if (i == nodes.Length - 1)
            {
                break;
            }
            Pen.Line(place, nodes[i + 1].Position + Vector3.UnitY * LineHeight, colour);
            var (near, far) = (EdgeAt(path, i), EdgeAt(path, i + 1));
            Pen.Line(near.Left, near.Right, Hits);
            Pen.Line(near.Left, far.Left, Hits);
            Pen.Line(near.Right, far.Right, Hits);
            Pen.Line(far.Left, far.Right, Hits);
        }
        Pen.Box(nodes[0].Position + Vector3.UnitY, new(0.5f, 2, 0.5f), colour);
        Pen.Box(nodes[^1].Position + Vector3.UnitY, new(0.5f, 2, 0.5f), colour);
    }

    /// <summary>Across the stretch that follows, but at the ends and at sharp corners across the node itself.</summary>
    private static (Vector3 Left, Vector3 Right) EdgeAt(GroundTrackNode path, int node)
    {
        var nodes = path.nodes;
        var place = nodes[node].Position + Vector3.UnitY * LineHeight;
        var isOwn = node == 0 || node == nodes.Length - 1 || path.SharpCorners.ElementAtOrDefault(node - 1);
        var left = isOwn ? -nodes[node].Right : GroundUtil.LeftOf(nodes[node + 1].Position - nodes[node].Position);
        left *= path.waypoints[node].halfWidth;
        return (place + left, place - left);
    }

    private void DrawGuide(Spline spline)
    {
        foreach (var (from, to) in spline.nodes.Zip(spline.nodes.Skip(1)))
        {
            Pen.Line(from.Position, to.Position, Guide);
        }
        Array.ForEach(spline.nodes, node => Pen.Sphere(node.Position, 0.5f, GuideNodes));
    }

    /// <summary>The line on which coins will lie, and each coin's place.</summary>
    private void DrawCoins(SpawnCreater coins)
    {
        const int Steps = 60;
        if (coins.GetSplinePoints().Length < 2)
        {
            return;
        }
        var line = coins.splineController;
        line.Setup(isRot: true);
        for (var step = 0; step < Steps; step++)
        {
            Pen.Line(line.getPoint((float)step / Steps), line.getPoint((step + 1f) / Steps), Nodes);
        }
        for (var coin = 0; coin < coins.goldNum; coin++)
        {
            Pen.Sphere(line.getPoint(coin / MathF.Max(1, coins.goldNum - 1)), 0.4f, Nodes);
        }
    }
}
