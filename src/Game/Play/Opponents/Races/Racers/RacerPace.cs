namespace Tumbleway.Game;

/// <summary>Holds a race with props together: each racer is drawn to a place of its own near the hero, until the last metres.</summary>
internal static class RacerPace
{
    private const float Slowest = 25;
    private const float Fastest = 35;

    /// <summary>So far ahead a racer is no company any more.</summary>
    private const float OutOfSight = 12;
    private const float Waiting = 0.65f;

    /// <summary>The share of a hero's boost that the others make good.</summary>
    private const float KeepsUp = 0.75f;

    /// <summary>Metres a second by which a hero's boost is taken for faster than the road at most. Longer leaps are over before anybody has caught up.</summary>
    private const float UsualBoost = 10;

    /// <summary>In the last metres those ahead tire, and those behind keep up without getting past who doesn't stumble.</summary>
    private const float Tired = 3.5f;
    private const float Loyal = 1;

    private const int FirstRace = 3;

    /// <summary>By so many metres a hero who doesn't stumble on the last stretch beats the best of the others; in later countries it is a photo finish.</summary>
    private static float Victory => LevelModelManager.Instance is { levelID: > 24 } ? 0.5f : 3;

    /// <summary>Nobody loses their very first race.</summary>
    public static bool IsFirstHomeStretch => LevelModelManager.Instance is { levelID: FirstRace, isNearEndLine: true };

    /// <summary>So near to the line that a hit would cost the race, and nobody throws any more.</summary>
    public static bool IsFinalDash =>
        IsFirstHomeStretch || LevelModelManager.Instance is { type: LevelType.BuffPropMatch } rules && rules.GetCurNum() < RacePack.FinalDash;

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
        var boost = Math.Clamp(hero.GetCurrentSpeed() - hero.currentSpeed, 0, UsualBoost);
        if (IsFirstHomeStretch)
        {
            racer.currentSpeed = hero.currentSpeed * (lead > 0 ? Chance.Range(0.5f, 0.75f) : Chance.Range(0.7f, 0.9f));
        }
        else if (GroundManager.instance?.rewardItem is { npcRunInfo: var run })
        {
            KeepRich(racer, hero, lead, run);
        }
        else if (!IsFinalDash && RacePack.IsCalled(racer, lead))
        {
            racer.currentSpeed = RacePack.SpeedOfCalled(lead, hero.currentSpeed + boost);
        }
        else
        {
            var heroSpeed = hero.currentSpeed + KeepsUp * boost;
            var speed = IsFinalDash && racer == NPCControl.OnRoad[0] ? racer.DashSpeed ??= PlanDash(lead)
                : IsFinalDash ? hero.currentSpeed - (lead > 0 ? Tired : Loyal)
                : RacePack.SpeedFor(RacePack.WishOf(racer.rewardId, racer.RunTime), lead, heroSpeed);
            // Who has got out of sight, or sees the hero caught by something, looks round and waits.
            racer.currentSpeed = racer.DashSpeed ?? (lead > OutOfSight || (lead > 0 && hero.BuffProps.IsHeldUp) ? hero.currentSpeed * Waiting : speed);
        }
    }

    /// <summary>The best runs the last metres at one speed, whatever happens to the hero meanwhile.</summary>
    private static float PlanDash(float lead)
    {
        var heroSpeed = GroundManager.instance?.mapConfig?.speed ?? Fastest;
        var seconds = (LevelModelManager.Instance?.GetCurNum() ?? RacePack.FinalDash) / heroSpeed;
        return heroSpeed - (lead + Victory) / MathF.Max(1, seconds);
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
