namespace Tumbleway.Game;

/// <summary>Opens the gift that is due, and buys none.</summary>
public sealed class PlayTimeHabit() : Habit(Online_Reward_Panel.Name)
{
    public override string NextPress() => Online_Reward_Mananger.instance.isCanGetFree ? "Open" : "Close";
}
