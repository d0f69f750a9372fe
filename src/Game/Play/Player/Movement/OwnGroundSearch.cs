namespace Tumbleway.Game;

/// <summary>Samples the road for a runner that may be far from the hero's piece.</summary>
internal static class OwnGroundSearch
{
    private const float ProbeHeight = 2;
    private const float ProbeLength = 16;

    /// <summary>Logs what lies under each rival who looks for the road.</summary>
    public static bool isDrawNPCFindRoad { get; set; }

    /// <returns>The piece under the runner; null if there is none, or if the road ends there.</returns>
    public static Ground? Find(SceneObject runner, PlebRunState way, TrackInfo sample)
    {
        if (!Probe.Down(runner.Position + Vector3.UnitY * ProbeHeight, out var hit, ProbeLength, Layer.Ground))
        {
            Log.d($"{runner.Name}踏空了！");
            return null;
        }
        if (isDrawNPCFindRoad)
        {
            Log.Info($"NPC检测的对象 {hit.Owner.Path}");
        }
        if (hit.Owner.GetInParents<Ground>() is not { trackNode: { Length: > 1 } nodes } piece)
        {
            Log.ErrorOnce(runner.Name + "出错，未找到地面！");
            return null;
        }

        var step = way == PlebRunState.逆向行走 ? -1 : 1;
        var from = step > 0 ? 0 : nodes.Length - 1;
        while (Holds(nodes, from + 2 * step) && IsNearer(nodes[from + 2 * step], nodes[from], nodes[from + step], runner.Position))
        {
            from += step;
        }

        (sample.id, sample.start, sample.end) = (from, nodes[from].Position, nodes[from + step].Position);
        sample.direct = (sample.end - sample.start).Normalized;
        var onward = Holds(nodes, from + 2 * step) ? nodes[from + 2 * step].Position - sample.end
            : step > 0 ? piece.nextGround?.trackNode[1].Position - piece.nextGround?.trackNode[0].Position
            : piece.preGround?.trackNode[^1].Position - piece.preGround?.trackNode[^2].Position;
        sample.nextDirect = onward?.Normalized ?? sample.nextDirect;
        return onward is null ? null : piece;
    }

    private static bool Holds(SceneObject[] nodes, int index) => index >= 0 && index < nodes.Length;

    private static bool IsNearer(SceneObject node, SceneObject first, SceneObject second, Vector3 point) =>
        Vector3.Distance(node.Position, point)
            < MathF.Max(Vector3.Distance(first.Position, point), Vector3.Distance(second.Position, point));
}
