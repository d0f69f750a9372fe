namespace Tumbleway.Game;

/// <summary>What all that steer racers can do: look along the lanes, get past what lies there, and keep clear of the others.</summary>
public abstract class RacerSteering : Component
{
    private const float RoomBeside = 9;
    private const float RayHeight = 0.6f;
    private const float ElbowRoom = 2.4f;

    /// <summary>On the home stretch, who must get out of the hero's way squeezes in before or behind another.</summary>
    private const float Squeeze = 1.3f;

    /// <summary>Who is so far behind the hero may cross its lane.</summary>
    private const float Pass = 1.6f;

    private const float CrowdCheckInterval = 0.3f;

    /// <summary>Metres before the hero, and behind, where one runs in the picture's middle. On the home stretch the picture is wider.</summary>
    private const float InTheWay = 14;
    private const float BeforeCamera = -8;
    private const float BeforeFarCamera = -14;

    private readonly List<Action<Running>> moves = [];
    private float untilCrowdCheck;

    protected Running Moves => field ??= Owner.Require<Running>();
    protected CharacterControl Runner => Moves.playerCtrl;

    /// <summary>What it takes notice of.</summary>
    protected virtual LayerMask Sight => Layer.Obstacle;

    protected bool LooksAlong(int lanesAside, float length, out Hit hit) => Probe.Ray(
        BesideAt(lanesAside) + Vector3.UnitY * RayHeight, Owner.Forward, out hit, length, Sight, triggersToo: true);

    protected void Turn(int side)
    {
        if (side < 0)
        {
            Moves.TurnLeft();
        }
        else if (side > 0)
        {
            Moves.TurnRight();
        }
    }

    /// <summary>Each racer reads a signpost once.</summary>
    protected void FollowSign(Hit hit)
    {
        if (hit.Owner.Get<AssistComponent>() is { } sign && !sign.CollisionNPCIdList.Contains(Runner.Player_NPC_id))
        {
            sign.CollisionNPCIdList.Add(Runner.Player_NPC_id);
            Turn(sign.left ? -1 : 0);
            Turn(sign.right ? 1 : 0);
        }
    }

    /// <summary>Does one of the things that an obstacle allows. What lies in the lane beside it sees too late.</summary>
    protected void GetPast(ObstacleComponent obstacle)
    {
        moves.Clear();
        AddIf(obstacle.up, static runner => runner.Jump());
        AddIf(obstacle.down, static runner => runner.Roll());
        AddIf(obstacle.left, static runner => runner.TurnLeft());
        AddIf(obstacle.right, static runner => runner.TurnRight());
        if (moves.Count > 0)
        {
            Chance.Pick(moves)(Moves);
        }
    }

    protected bool HasRoom(int side) =>
        Math.Abs(Runner.character.trackId + side) <= 1 && !LooksAlong(side, RoomBeside, out _);

    /// <summary>Two runners in one place would melt into each other, so the one behind gives way.</summary>
    protected void KeepClear()
    {
        if ((untilCrowdCheck -= Clock.Delta) > 0)
        {
            return;
        }
        untilCrowdCheck = CrowdCheckInterval;
        if (IsCrowded(0, ElbowRoom) || IsInHerosWay)
        {
            var side = EmptierSide;
            Turn(IsFree(side) ? side : IsFree(-side) ? -side : 0);
        }
    }

    /// <summary>Right before the hero one sees nothing but its back, and right behind it hides the hero.</summary>
    private bool IsInHerosWay => PlayerControl.Instance is { } hero && Owner.Position.Z - hero.Owner.Position.Z is var lead and < InTheWay
        && lead > (RacerPace.IsOnHomeStretch ? BeforeFarCamera : BeforeCamera)
        && MathF.Abs(Owner.Position.X - hero.Owner.Position.X) < ElbowRoom / 2;

    /// <summary>All on one side would run one behind the other, and the last of them out of the picture.</summary>
    private static int EmptierSide => NPCControl.OnRoad.Sum(static racer => racer.character.trackId) < 0 ? 1 : -1;

    private bool IsFree(int side) => HasRoom(side) && !IsCrowded(side, RacerPace.IsOnHomeStretch && IsInHerosWay ? Squeeze : ElbowRoom);

    /// <summary>Whoever is on the way into a lane has it already. In its own lane only one of two gives way, or both would go on together.</summary>
    private bool IsCrowded(int side, float room)
    {
        var lane = Runner.character.trackId + side;
        foreach (var racer in NPCControl.OnRoad)
        {
            if (racer != Runner && racer.character.trackId == lane && MathF.Abs(racer.Owner.Position.Z - Owner.Position.Z) < room
                && (side != 0 || racer.IsBefore(Runner)))
            {
                return true;
            }
        }
        var place = BesideAt(side);
        return PlayerControl.Instance is { Owner.Position: var hero }
            && hero.Z - place.Z is > -0.5f and < Pass && MathF.Abs(hero.X - place.X) < ElbowRoom / 2;
    }

    private Vector3 BesideAt(int lanes) => Owner.Position + Owner.Right * lanes * Runner.roadWidth;

    private void AddIf(bool isAllowed, Action<Running> move)
    {
        if (isAllowed)
        {
            moves.Add(move);
        }
    }
}
