/*
 * Checks where boxes end up on the canvas, first from their attributes alone and then as the
 * window widens. The canvas is 720 by 1280 with its origin in the middle, so its edges lie at 360
 * and 640 either way. The tests of cards show a panel, set Device.SightWidth, run a Step and
 * compare bounds before and after. The change of width takes effect only with that Step.
 */
namespace Tumbleway.Engine.Tests;

public class LayoutTests : InterfaceTest
{
    /// <summary>
    /// Margins run left, top, right, bottom: 10 20 30 40 gives -360 + 10, 640 - 20, 360 - 30 and
    /// -640 + 40. In the sixth case the anchors span x from -360 to 0, and a sizeDelta of -20 takes
    /// 10 off either side.
    /// </summary>
    [Theory]
    [InlineData("size='100 40'", -50, -20, 50, 20)]
    [InlineData("margins='10 20 30 40'", -350, -600, 330, 620)]
    [InlineData("anchor='TopRight' at='-60 -40' size='100 40'", 250, 580, 350, 620)]
    [InlineData("size='100 40' at='10 10' pivot='0 0' anchor='BottomLeft'", -350, -630, -250, -590)]
    [InlineData("anchor='Top' margins='60 0 60 0' height='80' at='0 -40'", -300, 560, 300, 640)]
    [InlineData("anchorMin='0 0' anchorMax='0.5 0.25' sizeDelta='-20 0'", -350, -640, -10, -320)]
    [InlineData("position='30 40 5' size='20'", 20, 30, 40, 50)]
    public void ABoxLiesWhereItsAttributesSayAndSoDoesItsCopy(string attributes, float left, float bottom, float right, float top)
    {
        var root = Show($"<Object {attributes} />");

        Assert.Equal(Box(left, bottom, right, top), root.Children[0].Layout().CanvasBounds);
        Assert.Equal(Box(left, bottom, right, top), root.Children[0].Copy(root).Layout().CanvasBounds);
    }

    [Fact]
    public void PositionAndAnchoredPositionStayInStepWhenEitherOrTheParentChanges()
    {
        var parent = Show("<Object size='200 200'><Object anchor='Right' at='-10 0' width='20' /></Object>").Children[0];
        var child = parent.Children[0];

        child.LocalPosition = new Vector3(50, 0, 7);
        // The parent's right edge is at 100, so a local x of 50 is 50 to its left.
        Assert.Equal(new Vector2(-50, 0), child.Layout().At);

        parent.Layout().Size = new Vector2(400, 300);
        // The right edge is now at 200 and the child keeps its 50 from it. Depth is untouched, and
        // the child, given no height, fills the parent's 300.
        Assert.Equal(new Vector3(150, 0, 7), child.LocalPosition);
        Assert.Equal(new Vector2(20, 300), child.Layout().Size);
    }

    [Fact]
    public void ACardGrowsWithTheWindowAndWhatStandsBesideItFindsBack()
    {
        // Set before the panel is shown, so that the first bounds are those of the narrow window.
        Device.SightWidth = Canvas.Width;
        var panel = Show("""
            <CardLayer /><Use template='UI/Kit/Veil' />
            <Object name='Hero' anchor='Top' at='0 -200' size='300 300'><Beside /></Object>
            <Use template='UI/Kit/Frame' name='Card' size='600 500' anchor='Bottom' at='0 400' />
            """);
        Rect Of(string name) => panel.Child(name)!.Layout().CanvasBounds;
        var (hero, card) = (Of("Hero"), Of("Card"));

        Device.SightWidth = WideSight;
        Step();
        Assert.Equal(card.Size * 1.5f, Of("Card").Size);
        Assert.True(Of("Hero").Centre.X < Of("Card").Min.X && Of("Hero").Height > hero.Height);

        Device.SightWidth = Canvas.Width;
        Step();
        // Exact equality shows that the narrow layout is restored and not worked back from the
        // grown one with rounding errors.
        Assert.Equal((hero, card), (Of("Hero"), Of("Card")));
    }

    [Fact]
    public void APurseInTheCornerLeavesTheCardsCrossFree()
    {
        var panel = Show("""
            <CardLayer /><Use template='UI/Kit/Veil' />
            <Object name='Purse' anchor='Top' at='0 -60' size='420 60'><Beside place='TopRight' /></Object>
            <Use template='UI/Kit/Frame' name='Card' size='640 790' anchor='Bottom' at='0 435'>
              <Object name='Cross' anchor='TopRight' at='-26 -12' size='84 84' />
            </Use>
            """);
        Device.SightWidth = Canvas.Height * 16 / 9;
        Step();
        var (purse, cross) = (panel.Child("Purse")!.Layout().CanvasBounds, panel.Child("Card/Cross")!.Layout().CanvasBounds);
        // The two overlap in height, so only standing to the right of the cross keeps the purse
        // off it.
        Assert.True(purse.Max.Y > cross.Min.Y && purse.Min.X > cross.Max.X, $"{purse} beside {cross}");
    }

    [Fact]
    public void WhatAGroupLiftsStaysInSightAsItsCardGrows()
    {
        var panel = Show("""
            <CardLayer /><Use template='UI/Kit/Veil' />
            <Object name='Group'><Object name='Cloud' anchor='Bottom' at='0 900' size='300 300' /></Object>
            """);
        // The lift puts the cloud's top at 260 + 150 + 72 = 482. Growing by half about the
        // canvas's middle would carry it to 723, past the edge at 640.
        panel.Child("Group")!.LocalPosition = new(0, 72, 0);

        Device.SightWidth = WideSight;
        Step();
        var cloud = panel.Child("Group/Cloud")!.Layout().CanvasBounds;
        Assert.True(cloud.Height > 300 && cloud.Max.Y < Canvas.Area.Max.Y);
    }

    [Fact]
    public void AHighCardOpensAtItsFoldInAWideWindow()
    {
        Device.SightWidth = Canvas.Width;
        var clicks = 0;
        // The picture reaches from 100 to 500 below the card's top and so ends at the fold; the
        // button lies below it. Opened, the part above goes to the left half and the part below to
        // the right.
        var panel = Show("""
            <CardLayer /><Use template='UI/Kit/Veil' />
            <Use template='UI/Kit/Frame' name='Card' size='660 1000'><Fold at='500' />
              <Object name='Title' anchor='Top' at='0 -6' size='400 90' />
              <Object name='Picture' anchor='Top' at='0 -300' size='400 400' />
              <Use template='UI/Kit/Button' name='Yes' anchor='Bottom' at='0 100' size='300 100' />
            </Use>
            """);
        var card = panel.Child("Card")!;
        Rect Of(string name) => card.Child(name)!.Layout().CanvasBounds;
        var (picture, yes) = (Of("Picture"), Of("Yes"));
        card.Child("Yes")!.Require<Button>().Clicked.Add(() => clicks++);

        Device.SightWidth = WideSight;
        Step();
        var sheet = card.Layout().CanvasBounds;
        Assert.True(Of("Picture").Height > picture.Height * 1.3f);
        Assert.True(sheet.Min.X < Of("Picture").Min.X && Of("Picture").Max.X < 0 && 0 < Of("Yes").Min.X && Of("Yes").Max.X < sheet.Max.X);
        Assert.Equal(0, Of("Title").Centre.X, 0.1);
        // The tap goes to the new place, to show that the button takes input where it is now
        // drawn.
        Tap(Of("Yes").Centre.X, Of("Yes").Centre.Y);
        Assert.Equal(1, clicks);

        card.Layout().Height -= 100; // as panels do that have less to show
        Device.SightWidth = Canvas.Width;
        Step();
        Assert.Equal(picture.Size, Of("Picture").Size);
        // The height taken off while the card was open counts in the narrow layout too. The card
        // is centred, so losing 100 raises its lower edge by 50, and the button is anchored there.
        Assert.Equal(yes.Centre + new Vector2(0, 50), Of("Yes").Centre);
    }

    [Fact]
    public void BelowAnOpenedCardAnOfferStandsBesideTheWayOn()
    {
        // In the narrow layout the offer hangs below the card's lower edge, above the start
        // button. Once the button has grown, the offer must stand to its right, level with it, and
        // still within the card's width.
        var panel = Show("""
            <CardLayer /><Use template='UI/Kit/Veil' />
            <Object name='Purse' anchor='Top' at='0 -60' size='420 60'><Beside place='TopRight' /></Object>
            <Use template='UI/Kit/Frame' name='Card' size='660 772' anchor='Top' at='0 -510'><Fold at='385' />
              <Object name='Offer' anchor='Bottom' at='150 -75' size='292 124' />
            </Use>
            <Use template='UI/Kit/Button' name='Start' anchor='Bottom' at='0 122' size='400 142' />
            """);
        Rect Of(string name) => panel.Child(name)!.Layout().CanvasBounds;

        Device.SightWidth = WideSight;
        Step();
        var (card, offer, start) = (Of("Card"), Of("Card/Offer"), Of("Start"));
        Assert.True(start.Height > 142 * 1.4f && card.Max.Y < Of("Purse").Min.Y, $"{start} below {card}");
        Assert.True(offer.Min.X > start.Max.X && offer.Max.X < card.Max.X && offer.Min.Y < start.Max.Y, $"{offer} beside {start}");
    }

    [Fact]
    public void ALineUpSkipsHiddenChildrenAndBreaksIntoLines()
    {
        var cells = string.Concat(Enumerable.Repeat("<Object size='100 50' />", 4));
        var grid = Show($"<Object size='400 0'><LineUp perLine='2' gap='10' fitsContent='true' />{cells}</Object>").Children[0];
        grid.Children[0].Active = false;
        // Show has already laid out four cells, so the line-up needs another step to close the
        // gap.
        Step();

        // Three cells are left, two to a line: 50 + 10 + 50 = 110 replaces the height of 0.
        Assert.Equal(110, grid.Layout().Height);
        // A full line is 210 wide, which puts its centres at -55 and 55; the single cell of the
        // second line is centred.
        Assert.Equal([new(-55, 30, 0), new(55, 30, 0), new(0, -30, 0)], grid.Children.Skip(1).Select(cell => cell.LocalPosition));
    }
}
