namespace Tumbleway.Game;

/// <summary>To the jigsaws of heroes, at one that is full, or else at that of the shown hero. It comes with the first piece.</summary>
public sealed class JigsawDoor : HubDoor
{
    public override bool IsThere => PuzzleManger.instance.AllOf(PuzzleType.role)
        .Exists(puzzle => !puzzle.isGet() && puzzle.UnacquiredPuzzlePieceList().Count < puzzle.groupItems.Count);

    public override bool HasNews => Full is not null;

    private static PuzzleConfig? Full => PuzzleManger.instance.UnacquiredPuzzleItemList(PuzzleType.role).Find(puzzle => puzzle.IsFull);

    public void OnClickPuzzle() => LightPuzzleUI.Show(
        Full?.showIndex ?? UIMain.instance!.Carousel.m_roleAttr.showIndex - 1, PuzzleType.role, UIMain.instance!.Buttons.Redraw);
}
