namespace Tumbleway.Game;

/// <summary>Steers a racer of a race with props, who makes for the boxes.</summary>
public sealed class NPCRoadChecker : LaneChecker
{
    protected override bool IsWorthHaving(Hit hit) => hit.Owner.GetInParents<BaseBuffProp>() is not null;

    protected override void LateStep()
    {
        if (Master.IsGameRun)
        {
            KeepClear();
            checkRoadObstacle();
        }
    }
}
