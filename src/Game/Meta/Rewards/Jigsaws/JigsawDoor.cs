namespace Tumbleway.Game;

/// <summary>
/// To the jigsaws of heroes: at one that is full, at that of the shown hero, or if they have come already, at the one with most pieces. It
/// comes with the first piece.
/// </summary>
public sealed class JigsawDoor : HubDoor
{
    public override bool IsThere => PuzzleManger.instance.AllOf(PuzzleType.role)
        .Exists(static puzzle => !puzzle.isGet() && PiecesOf(puzzle) > 0);

    public override bool HasNews => Full is not null;

    private static List<PuzzleConfig> Unfinished => PuzzleManger.instance.UnacquiredPuzzleItemList(PuzzleType.role);

    private static PuzzleConfig? Full => Unfinished.Find(static puzzle => puzzle.IsFull);

    public void OnClickPuzzle()
    {
        var shown = UIMain.instance!.Carousel.m_roleAttr.showIndex - 1;
        var first = Full ?? Unfinished.Find(puzzle => puzzle.showIndex == shown) ?? Unfinished.MaxBy(PiecesOf);
        LightPuzzleUI.Show(first?.showIndex ?? shown, PuzzleType.role, UIMain.instance.Buttons.Redraw);
    }

    private static int PiecesOf(PuzzleConfig puzzle) => puzzle.groupItems.Count - puzzle.UnacquiredPuzzlePieceList().Count;
}
