namespace Tumbleway.Game;

/// <summary>How pieces of jigsaws look and are counted while they fly home as prizes.</summary>
internal static class JigsawPrizes
{
    /// <summary>The piece's part of the picture; null for what is no piece of one.</summary>
    public static Artwork? PictureOf(int itemId) => PuzzleManger.instance.OfPiece(itemId) is { Picture: { } whole } puzzle
        ? JigsawPiece.Draw(whole, puzzle.groupItems.Index().First(piece => piece.Item == itemId).Index)
        : null;

    /// <summary>The pieces of a jigsaw are counted together, and those of all skateboards.</summary>
    public static IReadOnlyList<int> KinOf(int itemId) =>
        PuzzleManger.instance.OfPiece(itemId) is { } puzzle ? puzzle.groupItems
        : DataController.instance.SkateBoardMgr is { } boards && boards.IsSkateboardPiece(itemId)
            ? [.. boards.GetDataList().SelectMany(static board => board.Pieces)]
        : [];
}
