namespace Tumbleway.Bench;

/// <summary>Runs along the endless road in all countries, and tells where a child has a hard or an idle time.</summary>
public sealed class Roads(TextWriter output)
{
    internal const int Countries = 6;
    internal const float Seconds = 150;
    private const float BusySeconds = 120;

    /// <summary>More hits at one place are the place's fault.</summary>
    private const int MostHits = 3;

    private readonly List<string> hits = [];
    private readonly List<SightWatch.Glimpse> late = [];
    private readonly List<string> rests = [];
    private int passed;

    /// <param name="runs">In each country. A clumsy player shows where one gets hurt, an expert what the road has to offer.</param>
    /// <param name="isRich">Whether the player has everything, and has long seen the story.</param>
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
        output.WriteLine("the pieces of each run, with their obstacle plans");
        for (var run = 0; run < runs * Countries; run++)
        {
            RunSequences.OnlyCountry = run % Countries;
            output.WriteLine($"{run % Countries}  {string.Join(' ', Run(run, BotSettings.Clumsy, CountHit))}");
            Run(run + runs * Countries, BotSettings.Expert, static _ => { });
        }

        output.WriteLine($"\nhits of the clumsy player: {hits.Count}");
        foreach (var (place, count) in hits.CountBy(place => place).Where(place => place.Value > 1).OrderByDescending(place => place.Value))
        {
            output.WriteLine($"{count,4}  {place}{(count > MostHits ? "  too many" : "")}");
        }
        output.WriteLine($"\nin clear sight for less than {SightWatch.LeastSeconds} s: {late.Count} of {passed}");
        late.ForEach(thing => output.WriteLine($"  {thing}"));
        output.WriteLine($"\nnothing to do for more than {RestWatch.MostSeconds} s in the first two minutes: {rests.Count}");
        rests.ForEach(rest => output.WriteLine($"  {rest}"));
    }

    private void CountHit(string place) => hits.Add(place);

    /// <returns>The pieces that it led along.</returns>
    private List<string> Run(int number, BotSettings player, Action<string> hit)
    {
        Chance.Seed((number + 1) * 7919);
        Begin();
        var (runner, sight, rest, begin) = (new TirelessPlayer(player with { Mood = number * 0.37f }), new SightWatch(), new RestWatch(), Clock.Time);
        List<string> pieces = [];
        while (Clock.Time < begin + Seconds)
        {
            if (runner.Step() is { } place)
            {
                hit(place);
            }
            if (!Master.IsGameRun)
            {
                continue;
            }
            sight.Step();
            rest.Step();
            if (PlayerControl.Instance!.playerTrackInfo?.curGround is { } piece && $"{piece.mapID}_{piece.obstacleID}" is var name
                && pieces.LastOrDefault() != name)
            {
                pieces.Add(name);
            }
        }
        late.AddRange(sight.TooShort);
        passed += sight.Passed;
        if (player == BotSettings.Expert)
        {
            rests.AddRange(rest.TooLong.Where(stretch => stretch.Since < begin + BusySeconds)
                .Select(stretch => $"{stretch.Since - begin,4:0} s: {stretch}"));
        }
        return pieces;
    }

    /// <param name="arrange">Changes the order of the road's pieces before they are laid.</param>
    internal static void Begin(Action<MapRandom>? arrange = null)
    {
        var gameplay = Sitting.ShowHubStage(World.Step);
        arrange?.Invoke(GroundManager.instance!.Owner.Require<MapRandom>());
        GameDataManager.SetGameMode((int)GameModel.Adventure);
        gameplay.StartLoadGame();
        gameplay.InitEndless();
        while (!Master.IsGameRun)
        {
            World.Step();
        }
    }
}
