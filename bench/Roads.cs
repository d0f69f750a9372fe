namespace Tumbleway.Bench;

/// <summary>Runs along the endless road in all countries, and tells where a child has a hard or an idle time.</summary>
public sealed class Roads(TextWriter output)
{
    private const int Countries = 6;
    private const float Seconds = 150;

    /// <summary>Without a change of lane, a jump or a roll.</summary>
    private const float LongestRest = 5;
    private const float RestsCountFor = 120;

    /// <summary>More hits at one place are the place's fault.</summary>
    private const int MostHits = 3;

    /// <summary>Places of hits nearer than this are one.</summary>
    private const int PlaceLength = 30;

    private readonly Dictionary<string, int> hits = [];
    private readonly Dictionary<string, (int Count, float Seconds)> late = [];
    private readonly List<string> rests = [];
    private int passed;

    /// <param name="runs">In each country.</param>
    public void Play(int runs, bool isRich)
    {
        using var sitting = new Sitting();
        GameSetup.StartServices();
        TutorialManager.SkipLessons();
        if (isRich)
        {
            PlayerUtils.Save(SequenceMarkers.StoryKey, true);
            Sitting.GetRich();
        }
        for (var run = 0; run < runs * Countries; run++)
        {
            RunSequences.OnlyCountry = run % Countries;
            output.WriteLine($"{run % Countries}:{run,-4}{string.Join(' ', Run(seed: 101 + run, BotSettings.Clumsy))}");
            Run(seed: 201 + run, BotSettings.Expert);
        }

        output.WriteLine($"\nhits: {hits.Values.Sum()}");
        foreach (var (place, count) in hits.OrderByDescending(entry => entry.Value).Where(entry => entry.Value > 1))
        {
            output.WriteLine($"{count,4}  {place}{(count > MostHits ? "  too many" : "")}");
        }
        output.WriteLine($"\nin clear sight for less than {SightWatch.LeastSeconds} s: {late.Values.Sum(entry => entry.Count)} of {passed}");
        foreach (var (place, (count, seconds)) in late.OrderBy(entry => entry.Value.Seconds))
        {
            output.WriteLine($"{seconds,6:0.0}  {place}{(count > 1 ? $"  {count} times" : "")}");
        }
        output.WriteLine($"\nnothing to do for more than {LongestRest} s in the first two minutes: {rests.Count}");
        rests.ForEach(output.WriteLine);
    }

    /// <returns>The pieces that it led along.</returns>
    private List<string> Run(int seed, BotSettings player)
    {
        Chance.Seed(seed * 7919);
        Begin();
        var (bot, sight, view, pieces) = (new Bot(player with { Mood = seed * 0.37f }), new SightWatch(), new RoadView(), new List<string>());
        var (begin, lastMove, moveFrom, before) = (Clock.Time, Clock.Time, "", default((int, bool, bool)));
        var nearest = "";
        while (Clock.Time < begin + Seconds)
        {
            var hero = PlayerControl.Instance!;
            hero.character.healthy.HealthyValue = 3;
            bot.Step();
            World.Step();
            if (!Master.IsGameRun)
            {
                lastMove = Clock.Time;
                continue;
            }
            sight.Step();

            if (hero.playerTrackInfo?.curGround is { } piece && $"{piece.mapID}_{piece.obstacleID}" is var name && pieces.LastOrDefault() != name)
            {
                pieces.Add(name);
            }
            if (hero.character.healthy.HealthyValue < 3 && player == BotSettings.Clumsy)
            {
                var place = $"{nearest}";
                hits[place] = hits.GetValueOrDefault(place) + 1;
            }
            view.Look(hero);
            if (view.Things.Find(thing => thing.Sight is not (Sight.Prize or Sight.Goal or Sight.Ramp) && thing.IsIn(hero.character.trackId)) is { Shape: { } shape } thing)
            {
                nearest = SightWatch.Describe(hero, thing);
            }

            var now = (hero.character.trackId, hero.character.isJump, hero.character.isRoll);
            if (now != before || hero.isInRoof || hero.character is { isFly: true } or { isFlyReward: true } or { isAcc: true } or { isBounce: true } or { isAutoMove: true })
            {
                if (player == BotSettings.Expert && Clock.Time - lastMove > LongestRest && lastMove - begin < RestsCountFor)
                {
                    rests.Add($"{Clock.Time - lastMove,6:0.0} s from {lastMove - begin:0} s, {moveFrom} to {SightWatch.PlaceOf(hero, 0)}");
                }
                (lastMove, moveFrom, before) = (Clock.Time, SightWatch.PlaceOf(hero, 0), now);
            }
        }
        foreach (var thing in sight.TooShort)
        {
            var (count, least) = late.GetValueOrDefault($"{thing.Place} {thing.Thing} behind {thing.Behind}", (0, 9));
            late[$"{thing.Place} {thing.Thing} behind {thing.Behind}"] = (count + 1, MathF.Min(least, thing.Seconds));
        }
        passed += sight.Passed;
        return pieces;
    }

    private static void Begin()
    {
        var gameplay = new VessaUIGameInterface();
        Scenes.Load(LoadingGameUI.MainScene);
        StepUntil(() => gameplay.getLoadAssetPercent() >= 1);
        gameplay.InitNormalGround();
        gameplay.ShowMainModelUI(RoleAni.Select);
        gameplay.ShowSelectScene(true, default);
        World.Step();
        GameDataManager.SetGameMode((int)GameModel.Adventure);
        gameplay.StartLoadGame();
        gameplay.InitEndless();
        StepUntil(() => Master.IsGameRun);

        static void StepUntil(Func<bool> isSo)
        {
            while (!isSo())
            {
                World.Step();
            }
        }
    }
}
