namespace Tumbleway.Game;

/// <summary>Collects an earned VIP week. Its videos it watches where they earn something else as well.</summary>
public sealed class VipWeekHabit() : Habit(UIPackageNewSubScription.c_name)
{
    public override string NextPress() =>
        UIPackageNewSubScription.instance!.CollectBtn.Owner.IsActiveInWorld ? "Collect" : "Close";
}
