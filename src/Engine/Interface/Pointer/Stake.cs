namespace Tumbleway.Engine;

/// <summary>
/// What a press is about, if it must not happen by mistake: see <see cref="Tapping"/>. Whoever means one means all that are equal.
/// </summary>
/// <param name="Which">The button; null if any other of the kind is meant as well.</param>
/// <param name="WakesAt">The real time at which it wakes, however somebody taps; null if it waits for a rest.</param>
public readonly record struct Stake(int Kind, string Purpose = "", Button? Which = null, float? WakesAt = null);
