namespace Tumbleway.Game;

/// <summary>Put on one obstacle while its chain is tuned: all obstacles with the same id then follow its timing.</summary>
public sealed class ObstacleComponentTestTool : Component
{
    public static ObstacleComponentTestTool? instace;

    public ObstacleComponent[] copyToList = [];

    public static ObstacleComponent? GetTarget() => instace.OrNull()?.Owner.Get<ObstacleComponent>();

    public static bool CheckItem(ObstacleComponent itemVal) => GetTarget()?.obstacleID == itemVal.obstacleID;

    public void CopyToFunc()
    {
        var tuned = Owner.Require<ObstacleComponent>().Chain;
        foreach (var obstacle in copyToList)
        {
            obstacle.Chain.SetData(tuned);
        }
    }

    protected override void Created() => instace = this;
}
