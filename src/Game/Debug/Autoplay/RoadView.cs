namespace Tumbleway.Game;

/// <summary>What a thing on the road asks of a player.</summary>
public enum Sight
{
    Prize,

    /// <summary>What the mission level asks for.</summary>
    Goal,
    Jump,
    Roll,
    Block,

    /// <summary>The long side of a vehicle, which refuses a lane change.</summary>
    Wall,

    Ramp,
}

/// <summary>A thing ahead, measured along and across the road from where the hero is.</summary>
/// <param name="Near">Metres to its near end; negative once the hero is beside it.</param>
/// <param name="Side">Metres to the right of the road's middle.</param>
public readonly record struct Seen(Sight Sight, Shape Shape, float Near, float Far, float Side, float HalfWidth)
{
    /// <summary>Half the hero's width, and a little air.</summary>
    private const float Clearance = 0.8f;

    /// <summary>Where it stands; of what comes down the road, where it set out.</summary>
    public Vector3 Place => Sailor?.SetOutFrom ?? Shape.Owner.Position;

    /// <summary>One of the captain's, who come and go.</summary>
    public ChildRobotCtrl? Sailor => Shape.Owner.Get<ChildRobotCtrl>();

    public bool IsIn(int lane) => MathF.Abs(Side - lane * GroundManager.UsualLaneWidth) < HalfWidth + Clearance;
}

/// <summary>Looks down the road as a player does: it knows only what stands there now, within sight.</summary>
/// <param name="range">Metres ahead.</param>
public sealed class RoadView(float range = 60)
{
    private const float RoadHalfWidth = 6;
    private const float HeadRoom = 4;

    private readonly List<Vector3> middle = [];
    private readonly List<Shape> shapes = [];

    public List<Seen> Things { get; } = [];

    public void Look(PlayerControl hero)
    {
        Things.Clear();
        FollowRoad(hero.Owner.Position);
        if (middle.Count < 2)
        {
            return;
        }

        var own = Measure(hero.Owner.Position);
        var centre = hero.Owner.Position + hero.Owner.Forward * (range / 3);
        foreach (var shape in Probe.InSphere(centre, range * 2 / 3, shapes, LayerMask.All))
        {
            if (Classify(shape) is not { } sight)
            {
                continue;
            }
            var (bounds, half) = (shape.Bounds, shape is BoxShape box ? box.Size * box.Owner.WorldScale / 2 : new Vector3(0.3f));
            var (along, side, roadHeight) = Measure(bounds.Centre);
            var level = roadHeight + (hero.isInRoof ? hero.Owner.Position.Y - own.RoadHeight : 0);
            var isAtOwnLevel = bounds.Max.Y > level + 0.3f && bounds.Min.Y < level + HeadRoom;
            if (isAtOwnLevel && MathF.Abs(side) < RoadHalfWidth && along + half.Z > own.Along)
            {
                Things.Add(new Seen(sight, shape, along - half.Z - own.Along, along + half.Z - own.Along, side, half.X));
            }
        }
        Things.Sort(static (a, b) => a.Near.CompareTo(b.Near));
    }

    private static Sight? Classify(Shape shape)
    {
        if (LevelTarget.IsWanted(shape.Owner))
        {
            return Sight.Goal;
        }
        if (shape.Owner.Get<EnemyThrowFromBoss>() is { } thrown)
        {
            return !thrown.IsDangerous ? null : thrown.IsBell ? Sight.Goal : thrown.isAvoidable ? Sight.Jump : Sight.Block;
        }
        if (shape.Owner.Layer == Layer.Item)
        {
            return Sight.Prize;
        }
        if (shape.Owner.Layer == Layer.Enemy && shape.Owner.Get<EnemyBase>() is { IsAlive: true })
        {
            return Sight.Block;
        }
        if (shape.Owner.Get<ChildRobotCtrl>() is { IsOnItsWay: true } sailor)
        {
            return sailor.isBomb ? Sight.Goal : Sight.Block;
        }
        if (shape.Owner.Tag == Tags.Bomb)
        {
            return Sight.Block;
        }
        if (shape.Owner.Get<TimeTravelDeadZoneTrigger>() is not null)
        {
            return Sight.Jump;
        }
        return shape.Owner.GetInParents<ObstacleComponent>() switch
        {
            null => null,
            _ when !shape.IsTrigger => shape.Owner.Tag == "slope" ? Sight.Ramp : Sight.Wall,
            { triggerType: TriggerType.上跳 } => Sight.Jump,
            { triggerType: TriggerType.下滑 } => Sight.Roll,
            var obstacle => obstacle.CheckPlayerHurt() && !obstacle.CheckHitFly() ? Sight.Block : null,
        };
    }

    private void FollowRoad(Vector3 from)
    {
        middle.Clear();
        var piece = GroundManager.instance?.curGround;
        for (var count = 0; piece is not null && count < 2; count++, piece = piece.nextGround)
        {
            foreach (var node in piece.FirstPath)
            {
                if (Vector3.Distance(node.Position, from) < range * 1.5f)
                {
                    middle.Add(node.Position);
                }
            }
        }
    }

    private (float Along, float Side, float RoadHeight) Measure(Vector3 point)
    {
        var (best, nearest, walked) = ((0f, 0f, 0f), float.MaxValue, 0f);
        for (var i = 1; i < middle.Count; i++)
        {
            var (stretch, offset) = ((middle[i] - middle[i - 1]).Flat, (point - middle[i - 1]).Flat);
            var along = Math.Clamp(Vector3.Dot(offset, stretch.Normalized), i == 1 ? -range : 0, stretch.Length());
            var distance = Vector3.Distance(offset, stretch.Normalized * along);
            if (distance < nearest && stretch.Length() > 0.01f)
            {
                var side = Vector3.Dot(offset, Vector3.Cross(Vector3.UnitY, stretch.Normalized));
                (best, nearest) = ((walked + along, side, Maths.Blend(middle[i - 1].Y, middle[i].Y, along / stretch.Length())), distance);
            }
            walked += stretch.Length();
        }
        return best;
    }
}
