namespace Tumbleway.Engine;

/// <summary>
/// What a press is about, if it must not happen by mistake: see <see cref="Tapping"/>. Whoever means one means all that are equal.
/// </summary>
/// <param name="Which">The button; null if any other of the kind is meant as well.</param>
public readonly record struct Stake(int Kind, string Purpose = "", Button? Which = null);
