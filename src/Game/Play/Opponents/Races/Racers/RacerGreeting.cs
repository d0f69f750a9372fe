namespace Tumbleway.Game;

/// <summary>A rival waves to the hero when one of them passes the other.</summary>
internal sealed class RacerGreeting(NPCControl racer)
{
    /// <summary>Metres between them at which it is seen, and by which one has passed.</summary>
    private const float Near = 12;
    private const float Passed = 1;

    private const float SecondsBetween = 8;

    private float untilNext;
    private bool? wasAhead;

    public void Step()
    {
        untilNext -= Clock.Delta;
        var lead = racer.Lead;
        if (MathF.Abs(lead) <= Passed)
        {
            return;
        }
        var isAhead = lead > 0;
        if (wasAhead == !isAhead && untilNext <= 0 && MathF.Abs(lead) < Near)
        {
            untilNext = SecondsBetween;
            racer.HeroAnimation?.SetTrigger("IsGreeting");
            racer.Say(isAhead ? "laught" : "great");
        }
        wasAhead = isAhead;
    }
}
