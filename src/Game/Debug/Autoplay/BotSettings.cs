namespace Tumbleway.Game;

/// <summary>How well a bot plays.</summary>
/// <param name="Skill">The share of obstacles that it notices, 0 to 1.</param>
/// <param name="ReactionTime">Seconds between two of its lane changes; over menus it thinks four times as long.</param>
/// <param name="GetsUp">Whether it watches a video to get up after a fall.</param>
/// <param name="Mood">Players of equal skill but another mood overlook other things.</param>
/// <param name="IsCurious">Whether it uses all that the game has, and not only what helps a run.</param>
/// <param name="Slashes">How it fights.</param>
/// <param name="Runs">Otherwise it stays in the menus.</param>
public sealed record BotSettings(
    float Skill = 0.97f, float ReactionTime = 0.2f, bool GetsUp = true, float Mood = 0,
    bool IsCurious = false, SlashHabit Slashes = SlashHabit.Aims, bool Runs = true)
{
    public static BotSettings Child { get; } = new(Skill: 0.4f, ReactionTime: 0.5f);
    public static BotSettings Clumsy { get; } = new(Skill: 0.6f, ReactionTime: 0.35f);
    public static BotSettings Expert { get; } = new(Skill: 1, ReactionTime: 0.12f);
}
