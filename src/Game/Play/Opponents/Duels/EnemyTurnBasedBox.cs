namespace Tumbleway.Game;

/// <summary>A chest that shows what is in it, and opens when it is beaten.</summary>
public sealed class EnemyTurnBasedBox : EnemyTurnBased
{
    /// <summary>By what it drops: energy, coins, diamonds.</summary>
    public SceneObject[] Signs = [];

    public override void initData(EnemyTurnBasedControlData data)
    {
        base.initData(data);
        foreach (var (index, sign) in Signs.Index())
        {
            sign.Active = index + 1 == data.deadDropType;
        }
    }
}
