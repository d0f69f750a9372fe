namespace Tumbleway.Game;

/// <summary>One of the three things that a hero can do in a duel. Each has its moment.</summary>
/// <param name="Multiple">Of the hero's attack.</param>
/// <param name="WhenDizzy">The same, against an opponent who is dizzy.</param>
/// <param name="KeySeconds">From its start until it hurts.</param>
/// <param name="Healing">The share of all points that the hero gets back, if it has hit a dizzy one.</param>
public sealed record DuelSkill(float Multiple, float WhenDizzy, float KeySeconds, float Healing = 0)
{
    /// <summary>Of the hero's attack: what an opponent gets back in its own face.</summary>
    public const float BlownBack = 2.5f;

    /// <summary>Blows a throw back, and makes whoever stands there smaller.</summary>
    public const int Sneeze = 1;

    /// <summary>Sends a dizzy opponent flying; one who is awake hardly notices.</summary>
    public const int Tumble = 2;

    /// <summary>A toss for whenever nothing else is due, a sneeze against a throw, and a big tumble for a dizzy one.</summary>
    public static IReadOnlyList<DuelSkill> All { get; } = [new(1, 1.2f, 0.22f), new(0.5f, 0.5f, 0.25f), new(1, 6, 0.6f, 0.2f)];
}
