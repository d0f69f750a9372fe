namespace Tumbleway.Game;

/// <summary>Holds a race with props together: who is behind runs a little faster, and who is far ahead a little slower.</summary>
internal static class RacerPace
{
    private const float Slowest = 25;
    private const float Fastest = 35;
    private const float LongestLead = 30;

    /// <summary>How much faster than the hero those behind become: a good runner's lead lasts.</summary>
    private const float Spurt = 3;

    /// <summary>Who has fallen back this far gets slower, so that they don't all storm past as soon as the hero stumbles.</summary>
    private const float OutOfBreath = 18;

    private const float Panting = 1.5f;

    private const int FirstRace = 3;

    /// <summary>Metres.</summary>
    private const float FinalDash = 140;

    /// <summary>Nobody loses their very first race.</summary>
    public static bool IsFirstHomeStretch => LevelModelManager.Instance is { levelID: FirstRace, isNearEndLine: true };

    /// <summary>So near to the line that a hit would cost the race, and nobody throws any more.</summary>
    public static bool IsFinalDash =>
        IsFirstHomeStretch || LevelModelManager.Instance is { type: LevelType.BuffPropMatch } rules && rules.GetCurNum() < FinalDash;

    /// <summary>Nobody runs quite like the others.</summary>
    public static float Start(float roadSpeed) => Math.Clamp(roadSpeed + Chance.Range(-1.5f, 1.5f), Slowest, Fastest);

    /// <summary>Once a second.</summary>
    public static void Adapt(NPCControl racer)
    {
        if (!racer.canChangeSpeed || racer.isStopRun || PlayerControl.Instance is not { } hero)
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
        else if (lead < -OutOfBreath)
        {
            racer.currentSpeed = Start(hero.currentSpeed - Panting);
        }
        else if (racer.curRank > hero.curRank)
        {
            racer.currentSpeed = MathF.Min(racer.currentSpeed + Chance.Value, MathF.Min(hero.currentSpeed + Spurt, Fastest));
        }
        else if (lead > LongestLead)
        {
            racer.currentSpeed = MathF.Max(racer.currentSpeed - Chance.Value, Slowest);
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
