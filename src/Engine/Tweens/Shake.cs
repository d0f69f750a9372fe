namespace Tumbleway.Engine;

/// <summary>
/// Jolts to and fro, ever more weakly. It only adds to a value and takes all back, so shakes can overlap or be killed.
/// </summary>
internal sealed class Shake : Motion
{
    private static readonly Random Decoration = new(0);

    private readonly Action<Vector3, Vector3> replaceOffset;
    private readonly Vector3[] jolts;
    private Vector3 offset;

    /// <param name="replaceOffset">Takes the first offset off the value and adds the second.</param>
    public Shake(
        SceneObject target, Action<Vector3, Vector3> replaceOffset, float duration, Vector3 strength, int vibrato, float randomness)
        : base(duration, target)
    {
        this.replaceOffset = replaceOffset;
        Eased(Ease.Linear);

        // The first and the last entry stay zero: the shake starts and ends at rest.
        jolts = new Vector3[Math.Max(2, (int)(vibrato * duration)) + 1];
        var direction = Vector3.One;
        for (var i = 1; i < jolts.Length - 1; i++)
        {
            direction = -direction;
            var stray = new Vector3(Decoration.NextSingle(), Decoration.NextSingle(), Decoration.NextSingle()) * (randomness / 180);
            jolts[i] = strength * direction * (Vector3.One - stray) * (1 - (i - 1f) / (jolts.Length - 1));
        }
    }

    private protected override void Show(float share)
    {
        var place = Maths.Clamp01(share) * (jolts.Length - 1);
        var index = Math.Min((int)place, jolts.Length - 2);
        SetOffset(Vector3.Lerp(jolts[index], jolts[index + 1], Ease.InOutSine.At(place - index)));
    }

    private protected override void Abandon() => SetOffset(Vector3.Zero);

    private void SetOffset(Vector3 next)
    {
        replaceOffset(offset, next);
        offset = next;
    }
}
