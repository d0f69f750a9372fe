namespace Tumbleway.Game;

/// <summary>
/// What a level was about piles up beside its winner: as many apples as were caught, a tower of trampolines, the clock that was beaten.
/// </summary>
public sealed class Harvest : Component
{
    private const int MostPieces = 48;
    private const float SecondsForAll = 1.5f;
    private const float LongestBetween = 0.12f;
    private const float FallSeconds = 0.4f;
    private const float FallsFrom = 2.4f;

    /// <summary>Degrees from one piece to the next, so that none lies like its neighbour.</summary>
    private const float Turn = 137;

    public List<HarvestKind> Kinds = [];

    private readonly ContentHold models = new();
    private readonly List<SceneObject> pieces = [];

    public void Clear()
    {
        this.StopAllRoutines();
        pieces.ForEach(static piece => piece.Destroy());
        pieces.Clear();
        models.LetGo();
    }

    public void Show(ModelLevelMessage level, int result)
    {
        Clear();
        if (Kinds.Find(kind => kind.Goal == level.iconSpriteName) is { } kind && models.Load<ModelFile>(kind.Model) is { } model)
        {
            this.StartRoutine(Pile(kind, model, CountOf(kind, level, result)));
        }
    }

    /// <summary>Of what comes in hundreds, a piece stands for several.</summary>
    private static int CountOf(HarvestKind kind, ModelLevelMessage level, int result)
    {
        var forLastStar = level.getStarCondition()[^1];
        var count = level.IsFalling || !level.HasCount ? kind.Most
            : forLastStar <= kind.Most ? result
            : result * kind.Most / forLastStar;
        return Math.Clamp(count, 1, MostPieces);
    }

    private IEnumerator<Wait> Pile(HarvestKind kind, ModelFile model, int count)
    {
        var pause = MathF.Min(LongestBetween, SecondsForAll / count);
        foreach (var (index, place) in kind.Places(count).Index())
        {
            var piece = new SceneObject("Piece", Owner) { LocalScale = new(kind.Size) };
            piece.Add<Model>(look => look.Source = model);
            piece.LocalRotation = Rotations.FromEuler(kind.Tilt, kind.Turn + index * Turn * kind.Disorder, 0);
            piece.LocalPosition = place + Vector3.UnitY * FallsFrom;
            pieces.Add(piece);
            Tweens.MoveLocal(piece, place, FallSeconds).Eased(Ease.OutBounce);
            yield return Wait.Seconds(pause);
        }
    }
}

/// <summary>How one kind of thing is piled up.</summary>
[Inline]
public sealed class HarvestKind
{
    /// <summary>The picture of the goal in whose levels it is shown.</summary>
    [Names<Sprite>] public string Goal = "";

    public string Model = "";
    public float Size = 1;

    /// <summary>Metres from one piece to the next, and from one layer to the next.</summary>
    public float Width = 0.5f;
    public float Height = 0.5f;

    /// <summary>Metres from the ground to the middle of a piece that doesn't stand on its feet.</summary>
    public float Ground;

    /// <summary>The pieces along each side of a tower; a pyramid without it.</summary>
    public int Across;

    /// <summary>More are not shown for three stars, unless they are few anyway.</summary>
    public int Most = 40;

    /// <summary>Degrees by which a piece leans forwards: a quarter turn lays down what stands.</summary>
    public float Tilt;

    /// <summary>Degrees to the side, from the way that the hero has run.</summary>
    public float Turn;

    /// <summary>0 lets all look the same way.</summary>
    public float Disorder = 1;

    public IEnumerable<Vector3> Places(int count)
    {
        var side = Math.Max(1, Across);
        for (var room = 1; Across == 0 && room < count; room += side * side)
        {
            side++;
        }
        for (var layer = 0; count > 0; layer++)
        {
            for (var i = 0; i < side * side && count > 0; i++, count--)
            {
                yield return new((i % side - (side - 1) / 2f) * Width, Ground + layer * Height, (i / side - (side - 1) / 2f) * Width);
            }
            side = Across > 0 ? side : Math.Max(1, side - 1);
        }
    }
}
