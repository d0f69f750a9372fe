namespace Tumbleway.Game;

/// <summary>Put on one obstacle while its chain is tuned: all obstacles with the same id then follow its timing.</summary>
public sealed class ObstacleComponentTestTool : Component
{
    private const string NoClip = "空";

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
        }
        AddMultiAnimListAnim();
    }

    /// <summary>The obstacle's parts, which the steps of a chain may name.</summary>
    public SceneObject[] GetMultiAnimList() => [.. Owner.Children];

    /// <summary>Each step gets the player on its part, or the first one below it.</summary>
    public void AddMultiAnimListAnim()
    {
        foreach (var link in Owner.Require<ObstacleComponent>().Chain.multiAnimList)
        {
            link.anim = link.animTarget?.GetInChildren<ClipPlayer>(includeInactive: true) ?? link.anim;
        }
    }

    /// <summary>What a step of the chain could play, after nothing.</summary>
    public IEnumerable<string> GetMultiAnimName(int step)
    {
        var chain = Owner.Require<ObstacleComponent>().Chain.multiAnimList;
        var link = chain.ElementAtOrDefault(Math.Clamp(step, 0, Math.Max(0, chain.Length - 1)));
        return [NoClip, .. link?.anim?.States.Select(state => state.Name) ?? []];
    }

    protected override void Created() => instace = this;
}
