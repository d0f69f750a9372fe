namespace Tumbleway.Engine;

/// <summary>What a press is about, if it must not happen by mistake. Whoever means one means all that are equal.</summary>
/// <param name="SleepsLightly">Little harm is done: who has rested, or moved a bit, may press it. See <see cref="SecondPress"/>.</param>
/// <param name="Which">The button; null if any other of the kind is meant as well.</param>
public readonly record struct Stake(int Kind, string Purpose = "", Button? Which = null, bool SleepsLightly = false);
