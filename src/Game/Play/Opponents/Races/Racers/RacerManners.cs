namespace Tumbleway.Game;

/// <summary>
/// What makes a race out of three who run: a racer keeps near the hero, each in a place of its own, and waves when it passes. The last metres
/// it runs at its own pace.
/// </summary>
internal sealed class RacerManners(NPCControl racer)
{
    private const float Near = 12;
    private const float WaveRest = 8;
    private const float LeastLead = 1;
    private const float ThinkingTime = 0.2f;
    private const float StartSeconds = 0.6f;
    private const float StartLead = 2;

    /// <summary>So all come to the last metres side by side, and who stumbles there loses.</summary>
    private const float AtHerosHeels = -1;

    /// <summary>By so many metres a hero who doesn't stumble there wins the first race, and each win in a row makes the next one closer.</summary>
    private const float Victory = 4;
    private const float CloseVictory = 1;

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
            racer.SetMoveSpeed(SpeedBeside(lead));
        }
    }

    private float SpeedBeside(float lead)
    {
        var wayLeft = (DataController.instance?.CurPKRoadLength ?? 0) - DynamicData.RunDistance;
        if (wayLeft < RacePack.FinalDash)
        {
            var victory = MathF.Max(CloseVictory, Victory - (NPCManager.instance?.PlayerGetChampionTimes ?? 0));
            return racer.DashSpeed ??= RacePack.SpeedOfDash(
                lead, victory, NPCManager.CurRunningNPCList.IndexOf(racer), wayLeft, RoadSpeed);
        }
        if (RacePack.IsCalled(racer, lead))
        {
            return RacePack.SpeedOfCalled(lead, Pace);
        }
        var wish = wayLeft < 2 * RacePack.FinalDash ? AtHerosHeels : RacePack.WishOf(NPCManager.CurRunningNPCList.IndexOf(racer), racer.RunTime);

        // Who has won often has faster rivals, but nobody runs out of sight.
        return RacePack.SpeedFor(wish, lead, lead < wish ? Pace : RoadSpeed);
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
