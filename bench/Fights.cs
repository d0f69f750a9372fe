namespace Tumbleway.Bench;

/// <summary>Plays the levels in which one deals with somebody, and tells when nobody is near and large enough to be enjoyed.</summary>
public sealed class Fights(TextWriter output)
{
    private static readonly LevelType[] Kinds =
        [LevelType.Enemy, LevelType.Boss, LevelType.RunAfter, LevelType.BossWar, LevelType.BuffPropMatch, LevelType.TurnBased];

    /// <param name="numbers">Without any, all levels of these kinds.</param>
    public void Play(string[] numbers)
    {
        using var sitting = new Sitting();
        GameSetup.StartServices();
        foreach (var level in FileUtil.LoadRows<ModelLevelMessage>(ModelLevelManager.FILE_NAME))
        {
            var kind = (LevelType)level.levelType;
            if (numbers.Length == 0 ? !Kinds.Contains(kind) : !numbers.Contains($"{level.levelID}"))
            {
                continue;
            }
            var watch = new FightWatch();
            var trial = new LevelTrial(() =>
            {
                World.Step();
                watch.Step();
                if (Environment.GetEnvironmentVariable("TELL") is not null && Clock.StepCount % 60 == 0 && PlayerControl.Instance is { } h)
                {
                    Console.WriteLine($"{DynamicData.RunTime:0.0} v={h.GetCurrentSpeed():0} x={h.Owner.Position.X:0} share={(CameraFollow.Instance is { } c ? FightWatch.ShareOfTallest(c.cam) : 0):0.00} " + string.Join(" ", NPCControl.OnRoad.Select(r => $"[{r.Owner.Position.Z - h.Owner.Position.Z:0.0} x{r.Owner.Position.X:0} v{r.GetCurrentSpeed():0}]")));
                }
            });
            var outcome = trial.Play(level.levelID, BotSettings.Expert, seed: 1);
            watch.End();
            var alone = string.Join("  ", watch.Lonely);
            output.WriteLine($"{level.levelID,-5}{kind,-15}{(outcome is null ? "stuck" : outcome.IsWon ? "won" : "lost"),-7}{alone}");
        }
    }
}
