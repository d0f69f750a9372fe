namespace Tumbleway.Endurance.Tests;

/// <summary>Starts the game with one damaged file. What it says names the file, nothing throws, and it can be played.</summary>
public abstract class DamageTrial : Trial
{
    /// <summary>One variant in so many is played from hub to hub.</summary>
    private const int WholeRunEvery = 10;

    private const float SecondsOfRun = 45;

    /// <summary>On its first day the bot visits every stall before it runs.</summary>
    private const float SecondsOfShopping = 900;

    /// <summary>
    /// Besides the hub, each variant opens so many of the other panels, so that all tables and saved values get their turn.
    /// </summary>
    private const int OtherPanels = 5;

    /// <summary>All panels that can be looked at without a run or a game behind them.</summary>
    private static readonly Lazy<string[]> Previews = new(() =>
        [.. TemplateCheck.AllPaths().Where(path => path.StartsWith(UIManager.PanelFolder) && Template.Require(path).Root.Get<IPreviewed>() is not null)]);

    private string? damagedContent;

    protected static IReadOnlyList<string> Panels => Previews.Value;

    protected int Number { get; private set; }

    protected DamageTrial()
    {
        _ = Previews.Value;
        Content.Overlay = Directory.CreateDirectory(Path.Combine(Folder, "content")).FullName;
    }

    protected sealed override void Endure(int number)
    {
        Number = number;
        var vandal = new Vandal(number);
        var file = Damage(vandal);
        Variant = $"{file}: {vandal.Deed}";

        if (number % WholeRunEvery == 0)
        {
            PlayFromHubToHub();
        }
        else
        {
            UseTheFile();
        }

        var errors = TakeErrors();
        Assert.True(errors is [] || errors.Any(error => error.Contains(file)), $"No message names the file: {errors.FirstOrDefault()}");
        Assert.True(errors.FirstOrDefault(error => error.Contains("Exception: ")) is var thrown && thrown is null, thrown);
    }

    /// <returns>The name by which a message must call the file.</returns>
    protected abstract string Damage(Vandal vandal);

    /// <summary>The quick way for most variants: only the part of the game that reads the file.</summary>
    protected virtual void UseTheFile() => PlayFromHubToHub();

    protected void DamageContent(string path, string extension, Func<byte[], byte[]> damage)
    {
        if (damagedContent is not null)
        {
            File.Delete(damagedContent);
        }
        var bytes = damage(Content.ReadBytes(path, extension)!);
        damagedContent = Path.Combine(Content.Overlay!, path + extension);
        Directory.CreateDirectory(Path.GetDirectoryName(damagedContent)!);
        File.WriteAllBytes(damagedContent, bytes);
    }

    /// <summary>Opens the hub, the upgrades of every hero, these and some of the other panels, without the road behind them.</summary>
    protected static void BrowseTheHub(params IEnumerable<string> panels)
    {
        DataController.instance.SaveGameData();
        string[] usual = [UIMain.c_name, UIRoleUpgrade.c_name, UIGameOver.c_name];
        foreach (var path in usual.Select(panel => UIManager.PanelFolder + panel).Concat(panels).Concat(
            Chance.Source.GetItems(Previews.Value, OtherPanels)))
        {
            GameSetup.PreviewPanel(path);
            Step(2);
        }
    }

    protected static void PlayFromHubToHub()
    {
        var (sitting, bot) = (new Sitting(), new Bot(BotSettings.Child));
        sitting.PlayUntil(null, () => World.First<LoadingGameUI>() is null, 90, "to load");
        sitting.PlayUntil(bot, () => Master.IsGameRun, SecondsOfShopping, "to start a run");
        sitting.Play(bot, SecondsOfRun);
        sitting.GoHome();
        sitting.Play(new Monkey(Chance.Source.Next()), SecondsOfRun);
        sitting.GoHome();
    }
}
