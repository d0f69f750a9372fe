namespace Tumbleway.Game;

/// <summary>Holds a race with props together: each racer is drawn to a place of its own near the hero, until the last metres.</summary>
internal static class RacerPace
{
    private const float Slowest = 25;
    private const float Fastest = 35;

    /// <summary>The first level of the map that is a race.</summary>
    public const int FirstRace = 3;

    /// <summary>Metres of road behind the line.</summary>
    private const float RunOut = 27;

    /// <summary>Nobody loses their very first race.</summary>
    public static bool IsFirstHomeStretch => LevelModelManager.Instance is { levelID: FirstRace, isNearEndLine: true };

    /// <summary>So near to the line that a hit would cost the race, and nobody throws any more.</summary>
    public static bool IsFinalDash =>
        IsFirstHomeStretch || LevelModelManager.Instance is { type: LevelType.BuffPropMatch } rules && rules.GetCurNum() < RacePack.FinalDash;

    private static float RoadSpeed => GroundManager.instance?.curGround?.moveSpeed ?? Slowest;

    /// <summary>Nobody runs quite like the others.</summary>
    public static float Start(float roadSpeed) => Math.Clamp(roadSpeed + Chance.Range(-1.5f, 1.5f), Slowest, Fastest);

    /// <summary>Now and then.</summary>
    public static void Adapt(NPCControl racer)
    {
        if (!racer.canChangeSpeed || racer.isStopRun || racer.BuffProps.IsHeldUp || PlayerControl.Instance is not { } hero)
        {
            return;
        }
        var lead = racer.Owner.Position.Z - hero.Owner.Position.Z;
        if (IsFirstHomeStretch)
        {
            racer.currentSpeed = hero.currentSpeed * (lead > 0 ? Chance.Range(0.5f, 0.75f) : Chance.Range(0.7f, 0.9f));
        }
        else if (GroundManager.instance?.rewardItem is { npcRunInfo: var run })
        {
            KeepRich(racer, hero, lead, run);
        }
        else if (IsFinalDash)
        {
            racer.currentSpeed = RaceOdds.SpeedOfDash(racer, lead, LevelModelManager.Instance!.GetCurNum() - RunOut, RoadSpeed);
        }
        else
        {
            // A hero who is held up would never catch them again, but one with winged shoes gets away.
            racer.currentSpeed = RacePack.SpeedFor(RaceOdds.WishOf(racer, racer.rewardId, hero), lead, MathF.Min(RoadSpeed, hero.currentSpeed));
        }
    }

    private static void KeepRich(NPCControl racer, PlayerControl hero, float lead, RewardNpcRunInfo run)
    {
        if (racer.curRank >= hero.curRank + run.behindPlayerRank)
        {
            racer.currentSpeed = MathF.Min(racer.currentSpeed + Chance.Value, run.maxSpeed);
        }
        else if (racer.curRank <= hero.curRank + run.frontPlayerRank && lead > run.maxDistance)
        {
            racer.currentSpeed = MathF.Max(racer.currentSpeed - Chance.Value, run.minSpeed);
        }
    }
}
