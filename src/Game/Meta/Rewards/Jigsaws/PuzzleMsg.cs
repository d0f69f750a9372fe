namespace Tumbleway.Game;

/// <summary>One of the nine places on the jigsaw's board.</summary>
public sealed class PuzzleMsg : Component
{
    private const float GhostAlpha = 0.2f;
    private const float HalfFoundAlpha = 0.45f;
    private const float MissingPartAlpha = 0.7f;
    private const float FadeSeconds = 1;

    /// <summary>What the plate has beside the signs, on both sides together.</summary>
    private const float PlateMargin = 20;

    public JigsawPiece Piece = null!;
    public Hop Snap = null!;

    /// <summary>Where a piece that was just won flies to.</summary>
    public PrizeHome Home = null!;

    /// <summary>What a piece that isn't whole yet is made of: a sign for each part, in colour once it is found.</summary>
    public List<Image> Parts = [];

    /// <summary>Below the signs, so that they don't look like a part of the picture.</summary>
    public SceneObject Plate = null!;

    private Motion? changeColorTween;

    public void Init(Sprite? picture, int place, int held, int amount, bool isNew)
    {
        var isDone = held >= amount;
        changeColorTween?.Kill();
        (Piece.Sprite, Piece.Place) = (picture, place);
        Piece.Grey = held == 0;
        Piece.Alpha = isDone ? 1 : held > 0 ? HalfFoundAlpha : GhostAlpha;
        Plate.Active = held > 0 && !isDone;
        Plate.Layout().Width = Parts[0].Layout.Width * amount + PlateMargin;
        foreach (var (index, part) in Parts.Index())
        {
            part.Owner.Active = Plate.Active && index < amount;
            (part.Grey, part.Alpha) = (index >= held, index < held ? 1 : MissingPartAlpha);
        }
        if (isNew && isDone)
        {
            changeColorTween = Tweens.Value(0, 1, FadeSeconds, alpha => Piece.Alpha = alpha);
        }
    }

    protected override void Destroyed() => changeColorTween?.Kill();
}
