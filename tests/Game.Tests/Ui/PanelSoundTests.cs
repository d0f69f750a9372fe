/*
 * Opens panels and presses buttons, then checks the clip names that a SilentSound device lists in
 * Played. The two panel tests restart the game for each panel, so no panel is judged by the sounds
 * of another. Each check empties Played just before the stretch that counts, and the length of
 * that stretch is what the constants set.
 */
namespace Tumbleway.Game.Tests;

public class PanelSoundTests : GameTest
{
    /// <summary>Whole screens have their music, and what lies over a run must not chatter.</summary>
    private static readonly string[] Silent =
    [
        "DemoSceneManager", "GameLoading", "GameRunFishPanel", "GameRunPanel", "LoadGameScenePanel", "Loading", "PKRunStartPanel",
        "SelectModelUI", "TutorialPanel", "UIBroadCast", "UIMain", "UIModelShow", "WhiteScreenUI",
    ];

    /// <summary>In the hub the hero hums for a minute, and the match begins by itself.</summary>
    private static readonly string[] Lively = ["UIMain", "UITurnBasedVS"];

    private const float MostSeconds = 1.5f;
    private const float SecondsUntilSilence = 30;
    private const float SecondsOfSilence = 15;

    private readonly SilentSound device = new();

    public override void Dispose()
    {
        device.Dispose();
        base.Dispose();
    }

    [Fact]
    public void EveryPanelIsHeardWhenItOpens()
    {
        // Where is lazy: the restarts and previews run while Assert.Empty walks the query, which
        // ends at the first silent panel.
        var unheard = PanelsWithExample.Where(static path => !Silent.Contains(Path.GetFileName(path))).Where(path =>
        {
            Restart();
            GameSetup.StartServices();
            // Cleared after the services start, so their sounds don't count, but before the panel
            // opens, so its first sound does.
            device.Played.Clear();
            GameSetup.PreviewPanel(path);
            for (var end = Clock.RealTime + MostSeconds; device.Played.Count == 0 && Clock.RealTime < end;)
            {
                Step();
            }
            return device.Played.Count == 0;
        });

        Assert.Empty(unheard);
    }

    /// <summary>What a panel shows again and again is soon only seen.</summary>
    [Fact]
    public void EveryPanelThatIsLeftAloneFallsSilent()
    {
        var panels = UIManager.PanelPaths.Where(static path => !Lively.Contains(Path.GetFileName(path)))
            .Select(static path => (Name: path, Open: new Action(() => GameSetup.PreviewPanel(path))))
            .Concat(Enum.GetValues<OfferPanel>().Select(static pack => (Name: $"{pack}", Open: new Action(() => UIPackageBasic.Show(pack)))));
        var nagging = panels.Where(panel =>
        {
            Restart();
            StartServices();
            panel.Open();
            // Sounds in the first 30 seconds are forgiven; one at second 31 makes the panel a nag.
            Run(SecondsUntilSilence);
            device.Played.Clear();
            Run(SecondsOfSilence);
            return device.Played.Count > 0;
        });

        // Joining the names runs every panel, so a failure lists all offenders at once.
        Assert.Equal("", string.Join(' ', nagging.Select(static panel => panel.Name)));
    }

    [Fact]
    public void APressIsHeardAndSoIsOneThatDoesNothing()
    {
        StartServices();
        var button = Template.Require("UI/Kit/Button").Copy().Require<Button>();
        button.Press();
        button.Interactable = false;
        button.Press();

        Assert.Equal([NameOf("buttonClick"), NameOf("Alert")], device.Played);
    }

    [Fact]
    public void EveryMemberOfAFamilyIsHeardWhenItGrows()
    {
        StartServices();
        string[] families = [ModelFamily.Role, ModelFamily.Wing, ModelFamily.Pet, ModelFamily.Equipment];
        var unheard = families.SelectMany(family => ItemManager.instance.getItemsByTag(family)!).Where(item =>
        {
            // The services run on from item to item, so the last item's sounds get half a second
            // and are then cleared.
            Run(0.5f);
            device.Played.Clear();
            ItemManager.instance.UpgradeItem(item.itemId, 2);
            ModelFamily.PlayLevelGained(item);
            return device.Played.Count == 0;
        });

        Assert.Equal("", string.Join(' ', unheard.Select(item => item.name)));
    }

    /// <summary>
    /// Played holds clip names, not the keys that game code uses.
    /// </summary>
    private static string NameOf(string key) => MusicManager.getAudioClip(key)!.Name;
}
