namespace Tumbleway.Bench;

/// <summary>Runs on whatever happens, and tells what it runs into.</summary>
internal sealed class TirelessPlayer(BotSettings settings)
{
    private const int Hearts = 3;

    /// <summary>From one look ahead to the next.</summary>
    private const int LookSteps = 3;

    private readonly Bot bot = new(settings);
    private readonly RoadView view = new();
    private string ahead = "";

    /// <returns>What has hurt the hero in this step; null for nothing.</returns>
    public string? Step()
    {
        var hero = PlayerControl.Instance!;
        var healthy = hero.character.healthy;
        healthy.HealthyValue = Hearts;
        bot.Step();
        World.Step();
        if (!Master.IsGameRun)
        {
            return null;
        }
        var hurtBy = healthy.HealthyValue < Hearts ? ahead : null;
        if (Clock.StepCount % LookSteps == 0)
        {
            view.Look(hero);
            ahead = view.Things.Find(thing => thing.Sight is not (Sight.Prize or Sight.Goal or Sight.Ramp) && thing.IsIn(hero.character.trackId))
                is { Shape: not null } thing ? SightWatch.Describe(hero, thing) : ahead;
        }
        return hurtBy;
    }
}
