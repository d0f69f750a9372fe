/*
 * Drives a Running component from LateStep while the game runs. Each frame it first gives way to a
 * close runner, then casts a ray ahead and reacts to the obstacle or sign it hits. Obstacles and
 * signs hold the ids of racers that have dealt with them, so Player_NPC_id must differ between
 * racers, or one would silence another.
 */
namespace Tumbleway.Game;

/// <summary>
/// Steers a racer: what lies ahead is answered once, by one of the moves that get past it. Now and then it makes a blunder.
/// </summary>
public sealed class NPCRunning : Component
{
    private const float BlunderShare = 0.08f;
    private const float RoomBeside = 9;
    private const float RayHeight = 0.6f;
    private const float ElbowRoom = 2.4f;
    private const float CrowdCheckInterval = 0.3f;

    public int Player_NPC_id;

    /// <summary>Metres that it looks ahead.</summary>
    public float distace = 8;

    private readonly List<Action> operationList = [];
    private float testTime = 0.1f;
    private float crowdTime;

    private Running _running => field ??= Owner.Require<Running>();

    protected override void LateStep()
    {
        if (!Master.IsGameRun)
        {
            return;
        }
        KeepClear();
        if (!LooksAt(Owner.Position, distace, out var hit))
        {
            return;
        }
        if (hit.Owner.GetInParents<ObstacleComponent>() is { } obstacle && !obstacle.RaycastNPCIdList.Contains(Player_NPC_id))
        {
            obstacle.RaycastNPCIdList.Add(Player_NPC_id);
            Answer(obstacle);
        }
        // The timer runs only in frames where the ray hits something. Without a DataController the
        // interval is 0, so the sign is checked in each such frame.
        if ((testTime -= Clock.Delta) <= 0)
        {
            testTime = DataController.instance?.JianceJ ?? 0;
            FollowSign(hit.Owner.Get<AssistComponent>());
        }
    }

    private static void AddIf(List<Action> moves, bool isAllowed, Action move)
    {
        if (isAllowed)
        {
            moves.Add(move);
        }
    }

    private bool LooksAt(Vector3 from, float length, out Hit hit) =>
        Probe.Ray(from + Vector3.UnitY * RayHeight, Owner.Forward, out hit, length, Layer.Obstacle | Layer.Ground, triggersToo: true);

    private void Answer(ObstacleComponent obstacle)
    {
        // A blunder only skips the room check, so the racer may turn into a blocked or missing
        // lane; jumping and rolling are unaffected.
        var isBlunder = Chance.Happens(BlunderShare);
        operationList.Clear();
        AddIf(operationList, obstacle.up, _running.Jump);
        AddIf(operationList, obstacle.down, _running.Roll);
        AddIf(operationList, obstacle.left && (isBlunder || HasRoom(-1)), _running.TurnLeft);
        AddIf(operationList, obstacle.right && (isBlunder || HasRoom(1)), _running.TurnRight);
        if (operationList.Count > 0)
        {
            Chance.Pick(operationList)();
        }
    }

    /// <summary>Two runners in one place would melt into each other, so the one behind gives way.</summary>
    private void KeepClear()
    {
        if ((crowdTime -= Clock.Delta) > 0)
        {
            return;
        }
        crowdTime = CrowdCheckInterval;
        // Left is tried before right. FirstOrDefault gives 0 when neither side is free, and the
        // racer then stays in its lane.
        if (IsCrowded(0) && new[] { -1, 1 }.FirstOrDefault(side => HasRoom(side) && !IsCrowded(side)) is not 0 and var free)
        {
            if (free < 0)
            {
                _running.TurnLeft();
            }
            else
            {
                _running.TurnRight();
            }
        }
    }

    /// <summary>
    /// Looks from 0.5 behind to 2.4 ahead along world Z, and 1.2 to either side along X. With two
    /// runners 2 apart, the rear one sees the other at +2 and moves, while the front one sees -2
    /// and stays.
    /// </summary>
    private bool IsCrowded(int side)
    {
        var place = Owner.Position + Owner.Right * side * _running.playerCtrl.roadWidth;
        foreach (var racer in NPCManager.CurRunningNPCList)
        {
            if (racer != _running.playerCtrl && IsClose(racer.Owner.Position))
            {
                return true;
            }
        }
        return PlayerControl.Instance is { } hero && IsClose(hero.Owner.Position);

        bool IsClose(Vector3 other) =>
            other.Z - place.Z is > -0.5f and < ElbowRoom && MathF.Abs(other.X - place.X) < ElbowRoom / 2;
    }

    private bool HasRoom(int side)
    {
        var runner = _running.playerCtrl;
        // Lanes run from -1 to 1: from lane 1, side 1 gives 2 and fails before a ray is cast.
        return Math.Abs(runner.character.trackId + side) <= 1
            && !LooksAt(Owner.Position + Owner.Right * side * runner.roadWidth, RoomBeside, out _);
    }

    private void FollowSign(AssistComponent? sign)
    {
        if (sign is null || sign.CollisionNPCIdList.Contains(Player_NPC_id))
        {
            return;
        }
        // Noted before turning, so a sign is followed once even if it points nowhere.
        sign.CollisionNPCIdList.Add(Player_NPC_id);
        if (sign.left)
        {
            _running.TurnLeft();
        }
        if (sign.right)
        {
            _running.TurnRight();
        }
    }
}
