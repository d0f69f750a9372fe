namespace Tumbleway.Game;

/// <summary>To the jigsaws of heroes, at that of the shown hero. It comes with the first piece.</summary>
public sealed class JigsawDoor : HubDoor
{
    public override bool IsThere => PuzzleManger.instance.AllOf(PuzzleType.role)
        .Exists(puzzle => !puzzle.isGet() && puzzle.UnacquiredPuzzlePieceList().Count < puzzle.groupItems.Count);

    public override bool HasNews => PuzzleManger.instance.UnacquiredPuzzleItemList(PuzzleType.role).Exists(puzzle => puzzle.IsFull);

    public void OnClickPuzzle() =>
        LightPuzzleUI.Show(UIMain.instance!.Carousel.m_roleAttr.showIndex - 1, PuzzleType.role, UIMain.instance.Buttons.Redraw);
}
