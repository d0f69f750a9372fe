namespace Tumbleway.Game.Tests;

public class JigsawScreenTests : HubTest
{
    [Fact]
    public void TheLastPieceFromAVideoBringsTheHeroWhoCanRun()
    {
        OpenHub(hero: Bo);
        var puzzle = PuzzleManger.instance.OfGift(Bo)!;
        foreach (var piece in puzzle.groupItems)
        {
            ItemManager.instance.AddItem(piece, 2);
        }
        ItemManager.instance.AddItem(puzzle.groupItems[4], -1);
        Hub.Refresh();

        Play("press Gear; wait 0.5; press Jigsaw; wait 0.5; press Watch; wait 7");
        Assert.True(Owns(Bo));
        Play("press Hooray; wait 0.5; key Escape; wait 0.5; key Escape; wait 0.5; press Start; until GameRunPanel");
        Assert.Equal(Bo, GameDataManager.getCurrentRoleId());
    }
}
