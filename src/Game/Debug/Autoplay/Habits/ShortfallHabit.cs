namespace Tumbleway.Game;

/// <summary>Watches the day's video for what is missing.</summary>
public sealed class ShortfallHabit() : Habit(UIShortfall.c_name)
{
    public override string? NextPress() => UIShortfall.instance is { OffersVideo: true } ? "OK" : "Close";
}
