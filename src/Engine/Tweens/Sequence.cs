/*
 * Plays other motions on one time line, each kept with the second at which it starts. At takes a
 * motion off the Tweens roster, so that only Show moves it from then on. Its delay and passes must
 * be set before, as At reads its length just once.
 */
namespace Tumbleway.Engine;

/// <summary>Motions, pauses and calls in a row. It plays forwards only; what it takes in no longer runs by itself.</summary>
public sealed class Sequence : Motion
{
    private readonly List<(float Start, Motion Motion)> parts = [];

    internal Sequence(SceneObject? target) : base(0, target) => Eased(Ease.Linear);

    public Sequence Then(Motion motion) => At(Duration, motion);

    /// <summary>Starts the motion together with the one before it.</summary>
    public Sequence With(Motion motion) => At(parts.Count > 0 ? parts[^1].Start : 0, motion);

    public Sequence ThenWait(float seconds)
    {
        Duration += seconds;
        return this;
    }

    /// <summary>
    /// An empty sequence has length zero, so its first Seek ends it and calls back.
    /// </summary>
    public Sequence ThenCall(Action callback) => Then(new Sequence(null).OnComplete(callback));

    public Sequence At(float seconds, Motion motion)
    {
        Tweens.Release(motion);
        parts.Add((seconds, motion));
        Duration = MathF.Max(Duration, seconds + motion.Length);
        return this;
    }

    internal override void Rearm()
    {
        base.Rearm();
        RearmParts();
    }

    private protected override void Show(float share)
    {
        var now = share * Duration;
        foreach (var (start, motion) in parts)
        {
            if (!IsDone && now >= start)
            {
                motion.Seek(now - start);
            }
        }
    }

    private protected override void NextPass()
    {
        // Plays the old pass out first, so that parts due to end between two steps still finish
        // and call back.
        Show(1);
        RearmParts();
    }

    private protected override void Abandon() => parts.ForEach(part => part.Motion.Kill());

    private void RearmParts() => parts.ForEach(part => part.Motion.Rearm());
}
