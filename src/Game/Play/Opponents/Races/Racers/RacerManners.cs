namespace Tumbleway.Game;

/// <summary>
/// What makes a race out of three who run: a racer keeps near the hero, each in a place of its own, and waves when it passes. On the last
/// metres it is to arrive just before the hero, or just behind.
/// </summary>
internal sealed class RacerManners(NPCControl racer)
{
    private const float Near = 12;
    private const float WaveRest = 8;
    private const float LeastLead = 1;
    private const float ThinkingTime = 0.2f;
    private const float StartSeconds = 0.6f;
    private const float StartLead = 2;

    /// <summary>Metres a second by which a rival overtakes a hero who hasn't won of late.</summary>
    private const float Zeal = 2;

    private float untilWave;
    private float untilThought;
    private bool? wasAhead;

    /// <summary>What the registry of racers asks for, in metres a second.</summary>
    public float Pace { get; set; }

    private float RoadSpeed => GroundManager.instance?.curGround?.moveSpeed ?? Pace;

    public void Step()
    {
        untilWave -= Clock.Delta;
        if (PlayerControl.Instance is not { } hero)
        {
            return;
        }

        var lead = racer.Owner.Position.Z - hero.Owner.Position.Z;
        if (!racer.canChangeSpeed && racer.RunTime < StartSeconds && lead < 0)
        {
            // The hero is off first, and would run alone for the first seconds.
            racer.charCtrl.Relocate(racer.Owner.Position with { Z = hero.Owner.Position.Z + StartLead });
        }
        if (MathF.Abs(lead) > LeastLead)
        {
            Greet(lead);
        }
        if (!racer.canChangeSpeed && (untilThought -= Clock.Delta) <= 0)
        {
            untilThought = ThinkingTime;
            racer.SetMoveSpeed(SpeedBeside(hero, lead));
        }
    }

    private float SpeedBeside(PlayerControl hero, float lead)
    {
        var wayLeft = (DataController.instance?.CurPKRoadLength ?? 0) - DynamicData.RunDistance;
        if (wayLeft < RacePack.FinalDash)
        {
            return RaceOdds.SpeedOfDash(racer, lead, wayLeft, RoadSpeed);
        }
        var wish = RaceOdds.WishOf(racer, NPCManager.CurRunningNPCList.IndexOf(racer), hero);
        return RacePack.SpeedFor(wish, lead, RoadSpeed, Math.Clamp(Pace - RoadSpeed + Zeal, Zeal, RacePack.Swing));
    }

    private void Greet(float lead)
    {
        var isAhead = lead > 0;
        if (wasAhead == !isAhead && untilWave <= 0 && MathF.Abs(lead) < Near)
        {
            untilWave = WaveRest;
            racer.HeroAnimation?.SetTrigger("IsGreeting");
            racer.Say(isAhead ? "laught" : "great");
        }
        wasAhead = isAhead;
    }
}
