namespace Tumbleway.Game;

/// <summary>Switches the lamps round a stall's game on, one after the other, when the stall opens.</summary>
public abstract class LampStart : Component
{
    /// <summary>Seconds from one lamp to the next.</summary>
    public float BeginSpeed = 0.04f;

    protected bool IsUnderWay { get; private set; } = true;

    protected override void Activated()
    {
        IsUnderWay = true;
        this.RestartRoutine(Begin());
    }

    /// <summary>In the order in which they light up.</summary>
    protected abstract IReadOnlyList<StallLamp> FindLamps();

    /// <summary>What follows when all are on.</summary>
    protected virtual IEnumerator<Wait> Finish(IReadOnlyList<StallLamp> lamps)
    {
        yield break;
    }

    protected static void Prepare(StallLamp lamp, int place, int colours)
    {
        lamp.Owner.Active = false;
        (lamp.mStartColorId, lamp.mStartFlash) = (place % Math.Max(1, colours), place % 2 == 1);
    }

    private IEnumerator<Wait> Begin()
    {
        yield return Wait.Step;
        var lamps = FindLamps();
        yield return Wait.Step;
        foreach (var lamp in lamps)
        {
            lamp.Owner.Active = true;
            lamp.ChangeFlash(false);
            yield return Wait.Seconds(BeginSpeed);
        }
        for (var rest = Finish(lamps); rest.MoveNext();)
        {
            yield return rest.Current;
        }
        IsUnderWay = false;
    }
}
