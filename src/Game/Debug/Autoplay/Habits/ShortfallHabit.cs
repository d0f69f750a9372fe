namespace Tumbleway.Game;

/// <summary>Watches the day's video for what is missing.</summary>
public sealed class ShortfallHabit() : Habit(UIUniversalView.c_name)
{
    public override string? NextPress() =>
        UIUniversalView.instance is not { isInsuffcientMoney: true } dialog ? null
        : dialog.OffersVideo ? "OK"
        : "Close";
}
