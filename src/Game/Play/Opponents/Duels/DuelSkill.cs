namespace Tumbleway.Game;

/// <summary>One of the three things that a hero can do in a duel.</summary>
/// <param name="Multiple">Of the hero's attack.</param>
/// <param name="KeySeconds">From its start until it hurts.</param>
/// <param name="Healing">The share of all points that the hero gets back.</param>
public sealed record DuelSkill(float Multiple, float KeySeconds, float Healing = 0)
{
    /// <summary>A toss, a sneeze that shrinks the opponent, and a big tumble.</summary>
    public static IReadOnlyList<DuelSkill> All { get; } = [new(1, 0.22f), new(1.5f, 0.4f), new(5, 0.55f, 0.3f)];

    /// <summary>The one after which the opponent takes more damage.</summary>
    public const int Shrinks = 1;
}
