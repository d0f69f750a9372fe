namespace Tumbleway.Engine;

/// <summary>
/// The closing motion: the object is off at once for the game and the pointer, but its picture lingers and fades, quickly at first, so
/// that its words don't lie over those of what comes next. Under a veil it just goes.
/// </summary>
public sealed class FadeAway : Element, IFlourish
{
    private static readonly List<FadeAway> Lingering = [];

    private bool wasShown;
    private float hiddenAt;

    public float Seconds { get; set; } = 0.16f;

    /// <summary>The scale it ends at.</summary>
    public float Scale { get; set; } = 0.9f;

    public Flourish Flourish =>
        Owner.IsActiveInWorld ? Flourish.None : new(Scale: float.Lerp(1, Scale, Progress), Alpha: (1 - Progress) * (1 - Progress));

    internal static List<FadeAway> Leaving
    {
        get
        {
            Lingering.RemoveAll(static item => !item.Exists || item.Owner.IsActiveInWorld || item.Progress >= 1);
            return Lingering;
        }
    }

    /// <summary>The quads under the topmost veil of the last picture.</summary>
    internal static int QuadsUnderVeil { get; set; }

    internal Surroundings LastSurroundings { get; private set; }

    /// <summary>Noted while it is shown, so that panels which close together keep their order as they fade.</summary>
    internal int QuadsBelow { get; set; } = int.MaxValue;

    /// <summary>What has closed behind a curtain leaves no picture before it.</summary>
    public static void EndAll() => Lingering.Clear();

    private float Progress => MathF.Min(1, (Clock.RealTime - hiddenAt) / Seconds);

    /// <summary>The place is noted while it is shown, as a hidden panel may already hang elsewhere.</summary>
    protected internal override void LateStep()
    {
        wasShown = true;
        LastSurroundings = Surroundings.Of(Owner.Parent);
    }

    protected override void Deactivated()
    {
        hiddenAt = Clock.RealTime;
        var goesWithParent = Owner.Parent is { IsActiveInWorld: false } parent && parent.GetInParents<FadeAway>() is not null;
        if (wasShown && !goesWithParent && QuadsBelow >= QuadsUnderVeil)
        {
            Linger();
        }
        wasShown = false;
    }

    private void Linger()
    {
        var place = Leaving.Count;
        while (place > 0 && Lingering[place - 1].QuadsBelow > QuadsBelow)
        {
            place--;
        }
        Lingering.Insert(place, this);
    }
}
