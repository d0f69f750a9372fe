namespace Tumbleway.Game.Tests;

public class HubDoorTests : HubTest
{
    private static HubDoor LastPressed => SampleDoor.LastPressed!;

    [Fact]
    public void EveryPlaceHasRoomForItsDoorsAndTheHeroStaysFree()
    {
        foreach (var place in Enum.GetValues<HubPlace>().Except([HubPlace.Upgrades]))
        {
            Hang(place.ToString(), place);
        }
        for (var more = 2; more <= 8; more++)
        {
            Hang($"Gear{more}", HubPlace.Gear, $"order='{more}'");
        }
        OpenHub();

        foreach (var place in Enum.GetNames<HubPlace>())
        {
            Assert.True(CanPress(place), place);
        }
        Assert.True(CanPress("Next") && CanPress("Previous") && CanPress("Start"));
        Play("press Chests");
        Assert.Equal((HubPlace.Chests, false), (LastPressed.Place, CanPress("Close")));

        Play("press Gear; press Gear8; key Escape; wait 0.5");
        Assert.Equal((8, true), (LastPressed.Order, CanPress("Start")));
        Play("key Escape");
        Assert.Equal(HubPlace.Title, LastPressed.Place);
    }

    [Fact]
    public void ATrayShowsWhatWaitsInItAndHandLeadsThroughIt()
    {
        Hang("Race", HubPlace.Play);
        Hang("Duels", HubPlace.Play, "news='true' hand='true' order='1'");
        Hang("Absent", HubPlace.Gear, "there='false' news='true'");
        OpenHub();
        FreeTheHand();
        Hub.Guide.OnRefreshTutorial();
        Run(1);
        Assert.True(Find("Play").Child("RedPoint")!.Active);
        Assert.False(CanPress("Absent"));
        AssertPointsAt("Play");

        Play("press Play; wait 1.5");
        AssertPointsAt("Duels");
        Assert.False(Find("Race").Child("RedPoint")!.Active);
    }

    [Fact]
    public void AChildFindsWhatItKnowsWhereItWas()
    {
        Hang("Duels", HubPlace.Play, "order='1'");
        Hang("Race", HubPlace.Play, "order='2'");
        OpenHub();
        DataController.instance.TotalEnterGameTimes = Unfolding.Step = Unfolding.GamesFor("Race");
        Hub.Buttons.Redraw();
        var place = Find("Play").Position;
        Assert.Equal(LookOf("Race"), LookOf("Play"));
        Play("press Play; wait 0.5");
        Assert.Equal(("Race", false), (LastPressed.Owner.Name, CanPress("Duels")));

        Unfolding.ShowAll();
        Hub.Buttons.Redraw();
        Assert.Equal((Sprite.Find("flag"), "HubPlay"), LookOf("Play"));
        Assert.Equal(place, Find("Play").Position);
        Assert.Equal(0, Hub.Owner.Descendant("Race")!.SiblingIndex);

        static (Sprite?, string) LookOf(string button)
        {
            var shown = Hub.Owner.Descendant(button)!;
            return (shown.Child("Icon")!.Require<Image>().Sprite, shown.Child("Text")!.Require<Label>().Text);
        }
    }

    [Fact]
    public void OverAnOpenTraySwipesAndArrowsLeaveTheHeroAlone()
    {
        Hang("One", HubPlace.Gear, "order='-2'");
        Hang("Two", HubPlace.Gear, "order='-1'");
        OpenHub();
        Play("press Gear; wait 0.5; swipe Left; wait 0.3; key Right; wait 0.3");
        Assert.Equal((Pip, true), (HeroOnStage, Keys.Focus is not null));
    }

    [Fact]
    public void NoMoreThanTwoPlacesCallAtOnceAndGiftsComeFirst()
    {
        HubPlace[] places = [HubPlace.Shop, HubPlace.Gear, HubPlace.Goals, HubPlace.Chests, HubPlace.Gifts];
        foreach (var place in places)
        {
            Hang($"Sample{place}", place, "news='true' order='-1'");
        }
        OpenHub();
        Assert.Equal([HubPlace.Goals, HubPlace.Gifts], Calling());

        Hub.Owner.Descendant("SampleGoals")!.Require<SampleDoor>().News = false;
        Hub.Owner.Descendant("SampleGifts")!.Require<SampleDoor>().News = false;
        Run(1.5f);
        Assert.Contains(HubPlace.Chests, Calling());

        static IEnumerable<HubPlace> Calling() => Hub.Owner.GetAllInChildren<HubSeat>()
            .Where(seat => seat.Owner.Children.Any(button => button.Active && button.Child("RedPoint") is { Active: true }))
            .Select(seat => seat.Place)
            .Order();
    }

    [Theory]
    [InlineData(1, "", "Upgrades")]
    [InlineData(2, "", "Chests Map Upgrades")]
    [InlineData(3, "", "Chests Map Race SignIn Upgrades")]
    [InlineData(0, "Chests Gear Gifts Goals Map Play Shop Upgrades", "")]
    public void DoorsComeOneAfterAnotherUnlessThePlayerHasRunOften(int games, string places, string doors)
    {
        OpenHub();
        DataController.instance.TotalEnterGameTimes = games > 0 ? games : 100;
        Unfolding.Step = 0;
        Hub.Refresh();
        var hung = Hub.Owner.GetAllInChildren<HubSeat>().Where(seat => seat.Owner.Active && seat.Place != HubPlace.Title).ToList();
        Assert.Equal(
            (places == "" ? doors : places).Split(' '),
            (places == "" ? hung.SelectMany(seat => seat.OpenDoors)
                .Select(door => door.Owner.Name) : hung.Select(seat => seat.Place.ToString())).Order());
    }

    private static SceneObject Find(string button) => PointerRouter.Pressable().Find(found => found.Owner.Name == button)!.Owner;

    private static void AssertPointsAt(string button) =>
        Assert.True(Find(button).Layout().CanvasBounds.Contains(Hub.Guide._pointer._pointer.Position.XY));

    private void Hang(string name, HubPlace place, string settings = "") => WriteContent($"{HubDoors.Folder}{name}.xml", $"""
        <Use template="UI/Kit/PlaceButton" icon="gift" clicked="OnClickSample"><SampleDoor place="{place}" {settings} /></Use>
        """);

    public sealed class SampleDoor : HubDoor
    {
        public bool There = true;
        public bool News;
        public bool Hand;

        public static HubDoor? LastPressed { get; private set; }

        public override bool IsThere => There;
        public override bool HasNews => News;
        public override bool CallsHand => Hand;

        public void OnClickSample() => LastPressed = this;
    }
}
