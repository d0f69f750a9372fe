namespace Tumbleway.Game;

/// <summary>How well a bot plays.</summary>
/// <param name="Skill">The share of obstacles that it notices, 0 to 1.</param>
/// <param name="ReactionTime">Seconds between two of its lane changes; over menus it thinks four times as long.</param>
/// <param name="GetsUp">Whether it watches a video to get up after a fall.</param>
/// <param name="Mood">Players of equal skill but another mood overlook other things.</param>
/// <param name="IsCurious">Whether it uses all that the game has, and not only what helps a run.</param>
/// <param name="Slashes">How it fights.</param>
/// <param name="Runs">Otherwise it stays in the menus.</param>
/// <param name="FreshSeconds">After so long a run its mind begins to wander: by twice that time it steers only half of the time.</param>
public sealed record BotSettings(
    float Skill = 0.97f, float ReactionTime = 0.2f, bool GetsUp = true, float Mood = 0,
    bool IsCurious = false, SlashHabit Slashes = SlashHabit.Aims, bool Runs = true,
    float FreshSeconds = float.PositiveInfinity)
{
    public static BotSettings Child { get; } = new(Skill: 0.4f, ReactionTime: 0.5f);
    public static BotSettings Clumsy { get; } = new(Skill: 0.6f, ReactionTime: 0.35f);
    public static BotSettings Expert { get; } = new(Skill: 1, ReactionTime: 0.12f);

    /// <summary>How much of its time it has an eye on the road after so many seconds of a run, 0 to 1.</summary>
    public float AttentionAfter(float seconds) => seconds > FreshSeconds ? FreshSeconds / seconds : 1;
}
