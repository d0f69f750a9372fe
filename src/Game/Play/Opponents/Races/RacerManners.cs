namespace Tumbleway.Game;

/// <summary>What makes a race out of three who run: a racer who is behind spurts now and then, and waves when it passes the hero.</summary>
internal sealed class RacerManners(NPCControl racer)
{
    private const float Near = 12;
    private const float WaveRest = 8;
    private const float LeastLead = 1;

    private const float SpurtSeconds = 2;
    private const float SpurtsFrom = -4;
    private const float ShortestRest = 12;
    private const float LongestRest = 20;

    private float untilWave;
    private float untilSpurt = LongestRest;
    private bool? wasAhead;

    public void Step()
    {
        untilWave -= Clock.Delta;
        untilSpurt -= Clock.Delta;
        if (PlayerControl.Instance is not { } hero)
        {
            return;
        }

        var lead = racer.Owner.Position.Z - hero.Owner.Position.Z;
        if (MathF.Abs(lead) > LeastLead)
        {
            Greet(lead);
        }
        if (!racer.canChangeSpeed && lead < SpurtsFrom && untilSpurt <= 0)
        {
            untilSpurt = Chance.Range(ShortestRest, LongestRest);
            racer.characterState.StartAcc(SpurtSeconds, null, speedUp: true, isenergySpeed: true);
        }
    }

    private void Greet(float lead)
    {
        var isAhead = lead > 0;
        if (wasAhead == !isAhead && untilWave <= 0 && MathF.Abs(lead) < Near)
        {
            untilWave = WaveRest;
            racer.HeroAnimation?.SetTrigger("IsGreeting");
        }
        wasAhead = isAhead;
    }
}
