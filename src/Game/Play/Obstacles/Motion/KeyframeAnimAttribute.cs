namespace Tumbleway.Game;

/// <summary>
/// Starts a moving obstacle so that it is where it should be just as the hero arrives: its start lies on the road as far before it as
/// the hero runs during its delay, its wind-up and the time that a player needs to react.
/// </summary>
public sealed class KeyframeAnimAttribute(KeyframeAnimAttributeData data)
{
    /// <summary>Seconds that a hero needs to react.</summary>
    public const float UsualRespondTime = 0.5f;

    private Ground? ground;
    private int index;
    private bool isCurGound;

    internal KeyframeAnimAttributeData Data => data;

    /// <summary>The place at which the hero starts the obstacle.</summary>
    public Vector3 targetPos { get; private set; }

    /// <summary>In the road's workshop there is no hero to ask.</summary>
    public static float RespondTime => PlayerControl.Instance?.respondTime ?? UsualRespondTime;

    /// <summary>Finds the start on the road as it lies now.</summary>
    public void InitTargetPos(Ground? piece, ClipPlayer? anim)
    {
        ground = piece;
        if (data.runAnimName is { Length: > 0 } run)
        {
            anim?.Play(run);
        }
        if (data.wayPointIndex < 0 || piece?.FirstPath is not { Length: > 1 } nodes)
        {
            return;
        }
        var keyNode = Math.Min(data.wayPointIndex, nodes.Length - 1);
        var before = piece.preGround?.FirstPath is { Length: > 1 } path ? path : null;
        var left = piece.moveSpeed * (data.time + WindUp(anim) + RespondTime) - data.deltaDistance;
        if (left <= 0)
        {
            (index, isCurGound) = (Math.Min(keyNode, nodes.Length - 2), true);
            targetPos = PointOn(nodes, keyNode, -left);
        }
        else if (!TryWalkBack(nodes, keyNode, ref left, isOwn: true)
            && (before is null || !TryWalkBack(before, before.Length - 1, ref left, isOwn: false)))
        {
            (index, isCurGound, targetPos) = (0, before is null, (before ?? nodes)[0].Position);
        }
    }

    /// <returns>Whether the hero has reached the start.</returns>
    public bool Update()
    {
        if (PlayerControl.Instance is not { } hero || !hero.IsRuning() || ground is null || GroundManager.instance is not { } road)
        {
            return false;
        }
        var (segment, current) = (road.Sampler.HeroSample.id, road.curGround);
        return current == ground
            ? !isCurGound || index < segment || (index == segment && IsPassed(hero, ground))
            : current is not null && current == ground.preGround && !isCurGound
                && (index < segment || (index == segment && IsPassed(hero, current)));
    }

    /// <summary>Seconds that its clip takes until the frame that the hero shall meet.</summary>
    internal float WindUp(ClipPlayer? anim) =>
        data is { keyframeAnimType: (int)KeyframeAnimType.行走循环加关键帧动画, keyframeAnimName.Length: > 0, totalFrame: > 0 }
            ? (anim?[data.keyframeAnimName]?.Length ?? 0) * data.keyframe / data.totalFrame
            : 0;

    private static Vector3 PointOn(SceneObject[] nodes, int segment, float along)
    {
        var (from, to) = (nodes[segment].Position, nodes[Math.Min(segment + 1, nodes.Length - 1)].Position);
        return from + (to - from).Normalized * along;
    }

    private bool IsPassed(PlayerControl hero, Ground piece)
    {
        var nodes = piece.FirstPath;
        return Vector3.Dot(nodes[index + 1].Position - nodes[index].Position, targetPos - hero.Owner.Position) <= 0;
    }

    private bool TryWalkBack(SceneObject[] nodes, int from, ref float left, bool isOwn)
    {
        for (var end = from; end > 0; end--)
        {
            var length = Vector3.Distance(nodes[end].Position, nodes[end - 1].Position);
            if (left <= length)
            {
                (index, isCurGound) = (end - 1, isOwn);
                targetPos = PointOn(nodes, index, length - left);
                return true;
            }
            left -= length;
        }
        return false;
    }
}
