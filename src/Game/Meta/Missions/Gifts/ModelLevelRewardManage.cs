namespace Tumbleway.Game;

/// <summary>Stand-in: the rewards of the mission levels; there are none so far.</summary>
public sealed class ModelLevelRewardManage
{
    public static ModelLevelRewardManage instance { get; } = new();

    public void initLog() { }
}
