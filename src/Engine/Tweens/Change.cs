namespace Tumbleway.Engine;

/// <summary>Takes a value from what it is when the motion begins to a goal.</summary>
internal sealed class Change<T>(
    SceneObject? target, Func<T> read, Action<T> write, Func<T, T, float, T> blend, T goal, float duration)
    : Motion(duration, target) where T : struct
{
    private T? start;
    private T end = goal;

    public override Motion From()
    {
        (start, end) = (end, read());
        write(start.Value);
        return this;
    }

    private protected override void Begin() => start ??= read();

    private protected override void Show(float share) => write(share == 1 ? end : blend(start ?? read(), end, share));
}
