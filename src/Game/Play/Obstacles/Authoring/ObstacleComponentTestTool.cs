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

    /// <summary>Brings the steps of the chain that have no settings of their own, and their players, up to date.</summary>
    public void CheckMultAnim()
    {
        var chain = Owner.Require<ObstacleComponent>().Chain;
        foreach (var link in chain.multiAnimList)
        {
            if (!link.isActive)
            {
                link.SetData(chain.multiAnimDef);
                link.isActive = false;
            }
            link.anim = link.animTarget?.GetInChildren<ClipPlayer>(includeInactive: true) ?? link.anim;
        }
    }

    /// <summary>What a step of the chain could play.</summary>
    public IEnumerable<string> GetMultiAnimName(int step)
    {
        var chain = Owner.Require<ObstacleComponent>().Chain.multiAnimList;
        return chain.ElementAtOrDefault(Math.Clamp(step, 0, Math.Max(0, chain.Length - 1)))?.anim?.States.Select(state => state.Name) ?? [];
    }

    protected override void Created() => instace = this;
}
