namespace Tumbleway.Game.Tests;

public class PackDoorTests : HubTest
{
    private const int Rumble = 1600;
    private static readonly int[] Wings = [1500, 1502];

    private static string NameOn(string door) => World.All<PackDoor>().Single(pack => pack.Owner.Name == door)
        .Owner.Child("Text")!.Require<Label>().Text;

    /// <summary>Until the last pack is sold, each by whichever button offers it then.</summary>
    [Fact]
    public void EveryButtonOpensThePackThatItShows()
    {
        OpenShop();
        Give(ItemID.Diamond, 10_000);
        var sold = new HashSet<string>();
        while (World.All<PackDoor>().FirstOrDefault(static door => door.Owner.Active) is { } door)
        {
            var (button, name) = (door.Owner.Name, NameOn(door.Owner.Name));
            Assert.True(sold.Add(name), $"{name} is for sale again");
            Play($"press {button}; wait 0.5");
            Assert.Equal((UIPackageBasic.c_name, name), (TopPanel, UIPackageBasic.instance!.Title.Text));

            UIPackageBasic.instance.OnClickBuy();
            Run(1);
            for (var key = 0; key < 20 && TopPanel != UIMain.c_name; key++)
            {
                Play("key Escape; wait 0.5");
            }
        }
        Assert.True(sold.Count > 6);
    }

    [Fact]
    public void AButtonTurnsToTheNextPackOrGoesWhenTheThingsCameInAnotherWay()
    {
        OpenShop();
        Assert.Equal(("PackRumble", true), (NameOn("MechPack"), CanPress("WingPack")));
        foreach (var thing in (int[])[Rumble, .. Wings])
        {
            ItemManager.instance.AddItem(thing, 1);
            ItemManager.instance.UpgradeItemTo(thing, 1);
        }
        Assert.Equal(("PackThrower", false), (NameOn("MechPack"), CanPress("WingPack")));
    }

    private static void OpenShop()
    {
        OpenHub();
        FreeTheHand();
        Unfolding.ShowAll();
        Hub.Refresh();
        Play("press Shop; wait 0.5");
    }
}
