namespace Tumbleway.Game;

/// <summary>Watches a video for missing diamonds, but earns its coins by running.</summary>
public sealed class ShortfallHabit() : Habit(UIUniversalView.c_name)
{
    public override string? NextPress() =>
        UIUniversalView.instance is not { isInsuffcientMoney: true } ? null
        : UIUniversalView.isDiamond && Wish.HasDiamondVideoLeft ? "OK"
        : "Close";
}
