namespace Tumbleway.Game;

/// <summary>
/// What makes a race out of three who run: a racer's pace goes a little up and down, it spurts now and then when it is behind, and waves
/// when it passes the hero.
/// </summary>
internal sealed class RacerManners(NPCControl racer)
{
    private const float Near = 12;
    private const float WaveRest = 8;
    private const float LeastLead = 1;

    private const float SpurtSeconds = 2.4f;
    private const float SpurtsFrom = -4;

    /// <summary>Nobody is overtaken by surprise in the last metres.</summary>
    private const float HomeStretch = 400;

    private const float ShortestRest = 6;
    private const float LongestRest = 11;

    // Metres a second above and below the road's pace, and how long a racer stays with it.
    private const float Tired = -1.5f;
    private const float Eager = 0.5f;
    private const float ShortestMood = 2;
    private const float LongestMood = 5;

    private float untilWave;
    private float untilMood = ShortestMood;
    private float untilSpurt = LongestRest;
    private bool? wasAhead;

    /// <summary>What the road asks for, in metres a second.</summary>
    public float Pace { get; set; }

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
        if (!racer.canChangeSpeed)
        {
            Vary(lead);
        }
    }

    private void Vary(float lead)
    {
        if ((untilMood -= Clock.Delta) <= 0)
        {
            untilMood = Chance.Range(ShortestMood, LongestMood);
            racer.SetMoveSpeed(Pace + Chance.Range(Tired, Eager));
        }
        var wayLeft = (DataController.instance?.CurPKRoadLength ?? 0) - DynamicData.RunDistance;
        if (lead < SpurtsFrom && untilSpurt <= 0 && wayLeft > HomeStretch)
        {
            untilSpurt = Chance.Range(ShortestRest, LongestRest);

            // Afterwards it is out of breath, so that it is beside the hero for a while rather than gone.
            untilMood = LongestMood;
            racer.SetMoveSpeed(Pace + Tired);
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
