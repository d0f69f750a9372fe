namespace Tumbleway.Game.Tests;

public class JigsawScreenTests : HubTest
{
    [Fact]
    public void TheLastPieceFromAVideoBringsTheHeroWhoCanRun()
    {
        OpenTheJigsawThatLacksOnePiece();
        Assert.Equal((18, 17), (LightPuzzleUI.instance!.m_scrollbar.Max, LightPuzzleUI.instance.m_scrollbar.Value));
        Play("press Watch; wait 7");
        Assert.True(Owns(Bo));
        Play("press Hooray; wait 0.5; key Escape; wait 0.5; key Escape; wait 0.5; press Start; until GameRunPanel");
        Assert.Equal(Bo, GameDataManager.getCurrentRoleId());
    }

    [Fact]
    public void WhoLeafsOnBeforeThePictureComesToLifeHasTheHeroAllTheSame()
    {
        OpenTheJigsawThatLacksOnePiece();
        Play("press Watch; wait 0.5; press Next; key Escape");
        Assert.True(Owns(Bo));
    }

    [Fact]
    public void TheDoorLeadsToTheJigsawThatIsFullWhoeverStandsOnTheHub()
    {
        OpenHub();
        foreach (var piece in PuzzleManger.instance.OfGift(Bo)!.groupItems)
        {
            ItemManager.instance.AddItem(piece, 2);
        }
        Hub.Refresh();

        Play("press Gear; wait 0.5; press Jigsaw; wait 0.5");

        Assert.True(Owns(Bo));
    }

    [Fact]
    public void APetIsPutTogetherOnItsScreenAndRunsAlong()
    {
        const int puddle = 33;
        OpenHub();
        foreach (var piece in PuzzleManger.instance.OfGift(puddle)!.groupItems)
        {
            ItemManager.instance.AddItem(piece, 2);
        }

        UIPet.Show(UIMain.ShowAgain, index: 3);
        Play("wait 0.5; press Puzzle; wait 0.5; press Hooray; wait 0.5; key Escape; wait 0.5; key Escape; wait 1; press Start; until GameRunPanel");
        Assert.Equal(puddle, PetManager.instance.ICurrentID);
    }

    private static void OpenTheJigsawThatLacksOnePiece()
    {
        OpenHub(hero: Bo);
        var puzzle = PuzzleManger.instance.OfGift(Bo)!;
        foreach (var piece in puzzle.groupItems)
        {
            ItemManager.instance.AddItem(piece, 2);
        }
        ItemManager.instance.AddItem(puzzle.groupItems[4], -1);
        Hub.Refresh();
        Play("press Gear; wait 0.5; press Jigsaw; wait 0.5");

        // The first visit is for looking.
        Assert.False(CanPress("Watch"));
        Play("press Decline; wait 0.5; press Jigsaw; wait 0.5");
    }
}
