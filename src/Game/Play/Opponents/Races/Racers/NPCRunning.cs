namespace Tumbleway.Game;

/// <summary>Steers a racer of the race mode: what lies ahead is answered once, by one of the moves that get past it.</summary>
public sealed class NPCRunning : RacerSteering
{
    public int Player_NPC_id;

    /// <summary>Metres that it looks ahead.</summary>
    public float distace = 8;

    private float testTime = 0.1f;

    protected override void LateStep()
    {
        if (!Master.IsGameRun)
        {
            return;
        }
        KeepClear();
        if (!LooksAlong(0, distace, out var hit))
        {
            return;
        }
        if (hit.Owner.GetInParents<ObstacleComponent>() is { } obstacle && !obstacle.RaycastNPCIdList.Contains(Player_NPC_id))
        {
            obstacle.RaycastNPCIdList.Add(Player_NPC_id);
            GetPast(obstacle);
        }
        if ((testTime -= Clock.Delta) <= 0)
        {
            testTime = DataController.instance?.JianceJ ?? 0;
            FollowSign(hit);
        }
    }
}
