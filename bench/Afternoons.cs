namespace Tumbleway.Bench;

/// <summary>Lets the bot play as a child does, twenty minutes a day, and tells when it reaches what.</summary>
public sealed class Afternoons(TextWriter story)
{
    private const int MinutesPerDay = 20;

    private readonly Bot child = new(BotSettings.Child);
    private readonly RunWatch watch = new();
    private readonly List<(int Distance, int Coins)> runsToday = [];
    private readonly List<Gain> gains = [];
    private readonly Dictionary<string, int> levels = new() { ["Pip"] = 1 };
    private DateTime morning = new(2026, 3, 2);
    private float dayStart;
    private int day;
    private int runs;

    private float Minute => (Clock.RealTime - dayStart) / 60;

    private static bool OwnsEverything => RoleManager.instance.Roles.Take(HeroCarousel.Count).All(hero =>
        hero.isGet() && Wish.PowerUps.All(type => GameHelper.isMaxLevel(PowerUpOf(hero, type))));

    /// <summary>Ends early when there is nothing left to get.</summary>
    /// <returns>Whether the story keeps its promises.</returns>
    public bool Play(int days, int seed)
    {
        Chance.Seed(seed);
        Clock.Calendar = () => morning.AddHours(15).AddMinutes(Minute);
        Scenes.Load(GameSetup.FirstScene);
        do
        {
            day++;
            story.WriteLine($"Day {day}");
            PlayOneDay();
            story.WriteLine(
                $"  {runsToday.Count} runs of {runsToday.Average(run => run.Distance):0} m " +
                $"and {runsToday.Average(run => run.Coins):0} coins; " +
                $"{ItemManager.instance.GetItem(ItemID.Coin).Count} coins and " +
                $"{ItemManager.instance.GetItem(ItemID.Diamond).Count} diamonds left");

            (morning, dayStart) = (morning.AddDays(1), Clock.RealTime);
            DataController.instance.UpdatePerDay();
        }
        while (day < days && !OwnsEverything);

        return new Promises(gains, day, OwnsEverything).Print(story);
    }

    private static RolePropAttr PowerUpOf(RoleAttr hero, TypeProp type) =>
        RoleManager.instance.GetRolePropAttrByRoleId(hero.itemID, type);

    private static IEnumerable<(string Name, int Level)> Possessions() =>
        from hero in RoleManager.instance.Roles.Where(role => role.isGet())
        let name = GameHelper.GetStrByCHS(GameHelper.splitByIndex(hero.Iitem.name, 0))
        from possession in Wish.PowerUps
            .Select(type => ($"{name}'s {type}", PowerUpOf(hero, type).CurLevel))
            .Where(powerUp => powerUp.CurLevel > 1)
            .Prepend((name, 1))
        select possession;

    /// <summary>A child finishes the run that is under way, and does its shopping.</summary>
    private void PlayOneDay()
    {
        runsToday.Clear();
        while (Minute < MinutesPerDay || UIMain.instance is not { IsLive: true } || Wish.Next() is not null)
        {
            var showedResult = watch.ShowsResult;
            child.Step();
            World.Step();
            watch.Step();
            if (watch.ShowsResult && !showedResult)
            {
                runsToday.Add((watch.Distance, watch.Coins));
                runs++;
            }
            if (UIRoleUpgrade.instance is { IsLive: true })
            {
                TellPurchases();
            }
        }
    }

    private void TellPurchases()
    {
        foreach (var (name, level) in Possessions().Where(owned => levels.GetValueOrDefault(owned.Name) != owned.Level))
        {
            levels[name] = level;
            gains.Add(new Gain(day, runs, IsHero: level == 1));
            var news = level > 1 ? $"reaches level {level}" : "is in the team";
            story.WriteLine($"  minute {Minute,2:0}, after run {runs,3}: {name} {news}");
        }
    }
}
