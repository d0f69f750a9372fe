namespace Tumbleway.Game;

/// <summary>
/// What a level was about piles up on both sides of its winner: as many apples as were caught, towers of trampolines, the clock that was beaten.
/// </summary>
public sealed class Harvest : Component
{
    private const int MostPieces = 48;

    /// <summary>Metres from the hero's way to the middle of each heap.</summary>
    private const float Aside = 1.4f;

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

    /// <summary>Half lies to the right of the winner, and half to the left. Nothing falls before the hero has run through between them.</summary>
    private IEnumerator<Wait> Pile(HarvestKind kind, ModelFile model, int count)
    {
        yield return Wait.Until(() => PlayerControl.Instance?.Owner.LeadOf(Owner.Position) <= 0);
        var pause = MathF.Min(LongestBetween, SecondsForAll / count);
        foreach (var (index, place) in PlacesOf(kind, count).Index())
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

    /// <summary>By turns on one side and the other, so that both heaps grow together.</summary>
    private static IEnumerable<Vector3> PlacesOf(HarvestKind kind, int count)
    {
        var (right, left) = (kind.Places((count + 1) / 2).ToList(), kind.Places(count / 2).ToList());
        for (var index = 0; index < count; index++)
        {
            yield return index % 2 == 0 ? right[index / 2] + Aside * Vector3.UnitX : left[index / 2] - Aside * Vector3.UnitX;
        }
    }
}
