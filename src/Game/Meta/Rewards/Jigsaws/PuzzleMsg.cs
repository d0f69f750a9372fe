namespace Tumbleway.Game;

/// <summary>One of the nine places on the jigsaw's board.</summary>
public sealed class PuzzleMsg : Component
{
    private const float GhostAlpha = 0.2f;
    private const float HalfFoundAlpha = 0.5f;
    private const float FadeSeconds = 1;

    /// <summary>Where the count of a complete piece doesn't cover the picture.</summary>
    private static readonly Vector2 CornerOfPiece = new(48, -62);

    public JigsawPiece Piece = null!;
    public Hop Snap = null!;

    /// <summary>Where a piece that was just won flies to.</summary>
    public PrizeHome Home = null!;

    /// <summary>How many of it the player has, if that is more than one or not enough.</summary>
    public Label text = null!;

    private Motion? changeColorTween;

    public void Init(Sprite? picture, int place, int held, int amount, bool isNew)
    {
        var isDone = held >= amount;
        changeColorTween?.Kill();
        (Piece.Sprite, Piece.Place) = (picture, place);
        Piece.Grey = held == 0;
        Piece.Alpha = isDone ? 1 : held > 0 ? HalfFoundAlpha : GhostAlpha;
        text.Text = held > 1 || (held > 0 && !isDone) ? $"{held}/{amount}" : "";
        (text.Owner.Layout().At, text.Owner.LocalScale) = isDone ? (CornerOfPiece, new(0.6f)) : (Vector2.Zero, Vector3.One);
        if (isNew && isDone)
        {
            changeColorTween = Tweens.Value(0, 1, FadeSeconds, alpha => Piece.Alpha = alpha);
        }
    }

    protected override void Destroyed() => changeColorTween?.Kill();
}
