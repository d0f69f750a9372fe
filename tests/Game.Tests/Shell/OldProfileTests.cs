namespace Tumbleway.Game.Tests;

/// <summary>Profiles in Fixtures were saved by earlier releases, by a player who had run and shopped for some hours.</summary>
public class OldProfileTests : RunTest
{
    private static readonly (int Item, int Count, int Level)[] Owned =
    [
        ((int)ItemID.Diamond, 50, 1), ((int)ItemID.Coin, 221, 1), (3, 1, 1), (4, 1, 1), (5, 1, 1),
        (100, 1, 1), (102, 1, 1), (103, 1, 1), (6022, 0, 2), (6024, 0, 2), (6026, 0, 3), (6027, 0, 3),
    ];

    [Fact]
    public void AProfileOfTheFirstReleaseLoadsWithAllThatItOwned()
    {
        File.Copy(Path.Combine(AppContext.BaseDirectory, "Fixtures", "FirstRelease.journal"),
            Path.Combine(Folder, SettingsJournal.FileName));
        using var journal = SettingsJournal.Open(Folder);
        Settings.Store = journal;
        Assert.True(Scenes.Load(GameSetup.FirstScene));
        RunUntil(() => UIMain.instance is { IsLive: true }, limit: 60);
        Run(3);

        Assert.Equal(
            Owned, Owned.Select(known => ItemManager.instance.GetItem(known.Item)).Select(item => (item.itemId, item.Count, item.Level)));
        Assert.Equal((51542, true), (DataController.instance.HighBestScore, UIMain.IsPastFirstLesson));
        Assert.Equal(UIMain.c_name, UIManager.instance.GetTopPanel()?.TemplateName);

        PointerRouter.Pressable().Find(button => button.Owner.Name == "Start")!.Press();
        RunUntil(() => LTUIInterface.instance.IsGameRunState(), limit: 60);
    }
}
