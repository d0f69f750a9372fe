namespace Tumbleway.Game;

/// <summary>One of the nine places on the jigsaw's board.</summary>
public sealed class PuzzleMsg : Component
{
    private const float GhostAlpha = 0.2f;
    private const float HalfFoundAlpha = 0.5f;

    public JigsawPiece Piece = null!;
    public Hop Snap = null!;

    /// <summary>How many of it the player has, while it takes several.</summary>
    public Label text = null!;

    public void Init(Sprite? picture, int place, int held, int amount)
    {
        var isDone = held >= amount;
        (Piece.Sprite, Piece.Place) = (picture, place);
        Piece.Grey = held == 0;
        Piece.Alpha = isDone ? 1 : held > 0 ? HalfFoundAlpha : GhostAlpha;
        text.Text = held > 0 && !isDone ? $"{held}/{amount}" : "";
    }
}
