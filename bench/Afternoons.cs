namespace Tumbleway.Bench;

/// <summary>Lets the bot play as a child does, twenty minutes a day, and tells when it reaches what.</summary>
public sealed class Afternoons(TextWriter story)
{
    private const int MinutesPerDay = 20;
    private const int SecondsInMenus = 3600;

    /// <summary>No run takes longer than that.</summary>
    private const int MostMinutesPerDay = 60;

    private readonly Bot child = new(BotSettings.Child with { IsCurious = true, FreshSeconds = 60 });
    private readonly RunWatch watch = new();
    private readonly List<(int Distance, int Coins, int Score)> runsToday = [];
    private readonly List<Gain> gains = [];
    private readonly Ledger ledger = new();
    private readonly Dictionary<string, int> levels = new() { ["Pip"] = 1 };
    private DateTime morning = new(2026, 3, 2);
    private float dayStart;
    private int day;
    private int runs;

    private float Minute => (Clock.RealTime - dayStart) / 60;

    /// <summary>One of everything; the best levels may take longer.</summary>
    private static bool OwnsEverything => !Missing.Any();

    private static string LumaPieces => OpenEggParam.Luma.Required.Count > 0
        ? "" : $", {OpenEggParam.Luma.Fragment.Count} of Luma's pieces";

    private static IEnumerable<IPayData> Missing =>
        RoleManager.instance.Roles.Take(HeroCarousel.Count).Concat(GearWish.All.Select(entry => entry.Data))
            .Where(goods => !GearWish.IsOwned(goods));

    /// <summary>Ends early when there is nothing left to get.</summary>
    /// <returns>Whether the story keeps its promises.</returns>
    public bool Play(int days, int seed)
    {
        var dataFolder = Directory.CreateTempSubdirectory("tumbleway-bench");
        Device.DataFolder = dataFolder.FullName;
        ContentHold.ReadsAtOnce = true;
        try
        {
            return PlayDays(days, seed);
        }
        finally
        {
            dataFolder.Delete(recursive: true);
        }
    }

    private bool PlayDays(int days, int seed)
    {
        Chance.Seed(seed);
        Clock.Calendar = () => morning.AddHours(15).AddMinutes(Minute);
        Scenes.Load(GameSetup.FirstScene);
        do
        {
            day++;
            story.WriteLine($"Day {day}");
            PlayOneDay();
            TellDay();

            (morning, dayStart) = (morning.AddDays(1), Clock.RealTime);
            OpenAnew(DataController.instance);
        }
        while (day < days && !OwnsEverything);

        ledger.Print(story, day);
        story.WriteLine($"Still missing: {string.Join(", ", Missing.Select(NameOf))}");
        return new Promises(gains, day, OwnsEverything, [.. ledger.TooRich(day), .. ledger.TooRichByTheMinute], StayIn(ledger)).Print(story);
    }

    private static RolePropAttr PowerUpOf(RoleAttr hero, TypeProp type) =>
        RoleManager.instance.GetRolePropAttrByRoleId(hero.itemID, type);

    private static string NameOf(IPayData goods) => goods switch
    {
        SkillV2 skill => $"{GameHelper.GetStrByCHS(skill.Iitem.name)} {skill.skillID}",
        ISkateBoardUIData board => GameHelper.GetStrByCHS(board.Name),
        _ => goods.Iitem.LocalName(),
    };

    /// <summary>All that the child has, with its level. Parts of a hero count from their second level on.</summary>
    private static IEnumerable<(string Name, int Level, string Shelf)> Possessions()
    {
        var heroes =
            from hero in RoleManager.instance.Roles.Where(role => role.isGet())
            let name = NameOf(hero)
            from possession in Wish.PowerUps
                .Select(type => ($"{name}'s {type}", PowerUpOf(hero, type).CurLevel, Promises.Heroes))
                .Where(powerUp => powerUp.CurLevel > 1)
                .Prepend((name, GameHelper.getLevel(hero), EarnedHero.Of(hero)?.Title == "RankTitle" ? Promises.Leaderboard : Promises.Heroes))
            select possession;
        var gear =
            from entry in GearWish.All
            where GearWish.IsOwned(entry.Data)
            select (NameOf(entry.Data), entry.Data is ISkateBoardUIData board ? board.Level : GameHelper.getLevel(entry.Data), entry.Door);
        return heroes.Concat(gear);
    }

    /// <summary>
    /// The game stays open over night, and yet brings what a start on another date does: goals, a word and the week's gifts.
    /// </summary>
    private static void OpenAnew(DataController profile)
    {
        profile.AchievementMgr = AchievementManager.Create();
        profile.UpdatePerDay();
        profile.CheckWeeklyRefresh();
        WordTaskManger.instance.initData();
    }

    /// <summary>Spends an hour of the next day in the menus, and takes all that it can get there.</summary>
    private static (long Coins, long Diamonds) StayIn(Ledger ledger)
    {
        var (collector, before, start) = (new Bot(BotSettings.Child with { IsCurious = true, Runs = false }), ledger.Total, Clock.RealTime);
        while (Clock.RealTime < start + SecondsInMenus)
        {
            collector.Step();
            World.Step();
        }
        return (ledger.Total.Coins - before.Coins, ledger.Total.Diamonds - before.Diamonds);
    }

    /// <summary>A child finishes the run that is under way, and does its shopping.</summary>
    private void PlayOneDay()
    {
        runsToday.Clear();
        while (Minute < MinutesPerDay || UIMain.instance is not { IsLive: true } || Wish.Next() is not null)
        {
            if (Minute > MostMinutesPerDay)
            {
                throw new TimeoutException(
                    $"On day {day} the child doesn't get away from {UIManager.instance.GetTopPanel()?.TemplateName}, and wants {Wish.Next()}.");
            }
            var showedResult = watch.ShowsResult;
            child.Step();
            World.Step();
            watch.Step();
            if (watch.ShowsResult && !showedResult)
            {
                runsToday.Add((watch.Distance, watch.Coins, GameDataManager.getVali(G_DataType.Score_Game)));
                runs++;
            }
            if (Clock.StepCount % Clock.StepsPerSecond == 0 && Master.IsGameRun)
            {
                ledger.Watch();
            }
            else if (Clock.StepCount % Clock.StepsPerSecond == 0)
            {
                TellPurchases();
            }
        }
    }

    private void TellDay()
    {
        var runs = runsToday.DefaultIfEmpty().ToList();
        var items = ItemManager.instance;
        story.WriteLine(
            $"  {runsToday.Count} runs of {runs.Average(run => run.Distance):0} m and {runs.Average(run => run.Coins):0} coins, " +
            $"{string.Join(", ", runsToday.Select(run => run.Score))} points, place {DataController.instance.CurMyRankIndex}; " +
            $"{items.GetItem(ItemID.Coin).Count} coins and {items.GetItem(ItemID.Diamond).Count} diamonds left{LumaPieces}");
    }

    private void TellPurchases()
    {
        foreach (var (name, level, shelf) in Possessions().Where(owned => levels.GetValueOrDefault(owned.Name) != owned.Level))
        {
            var isUpgrade = levels.ContainsKey(name) || name.Contains('\'');
            levels[name] = level;
            gains.Add(new Gain(day, runs, shelf, isUpgrade));
            var news = isUpgrade ? $"reaches level {level}" : "has come";
            story.WriteLine($"  minute {Minute,2:0}, after run {runs,3}: {name} {news}");
        }
    }
}
