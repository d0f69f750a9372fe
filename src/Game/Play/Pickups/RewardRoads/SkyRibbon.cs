namespace Tumbleway.Game;

/// <summary>
/// The pieces of the sky road. The hero steers by the road beneath, so they are short and straight, and each is aimed along that
/// road: together they follow its bends and hills.
/// </summary>
public sealed class SkyRibbon
{
    public const float PieceLength = 24;

    /// <summary>Pieces are pushed into each other, so that no gap opens on the outside of a bend.</summary>
    private const float Overlap = 0.5f;

    /// <summary>Each begins so far under the end of the last: of two at the same height, both would show in stripes.</summary>
    private const float Tuck = 0.03f;

    /// <summary>How far under the hero's feet the pieces lie.</summary>
    private const float Clearance = 0.3f;

    /// <summary>A piece goes when the camera, too, has passed it.</summary>
    private const float KeptBehind = 12;

    private const float SwellSeconds = 0.6f;

    /// <summary>The share of its width that the ribbon starts with; at none its pieces could not be placed.</summary>
    private const float Thinnest = 0.01f;

    private readonly Queue<Ground> pieces = new();

    /// <summary>The place on the road beneath over which the ribbon ends.</summary>
    private readonly EnemyTrackInfo end = new();

    /// <summary>Which way through its piece the road took there.</summary>
    private int? way;

    private MapRandom sequence = null!;
    private SceneObject? firstCloud;
    private SceneObject? lastCloud;
    private float height;
    private float thickness;

    /// <summary>The piece under or just behind the hero.</summary>
    public Ground? Current => pieces.TryPeek(out var piece) ? piece : null;

    private Vector3 EndPosition => end.GetCurrentPosition() + Vector3.UnitY * (height - Clearance);

    private bool HasRoadBeneath =>
        end.curGround is { } piece && (piece.nextGround is not null || end.GetLastDistance() > PieceLength);

    /// <summary>Makes the two clouds from which the ribbon springs and in which it ends.</summary>
    public void MakeClouds(Template? cloud)
    {
        (firstCloud, lastCloud) = (cloud?.Copy(), cloud?.Copy());
        RemoveAll();
    }

    public void Begin(MapRandom ownSequence, EnemyTrackInfo heroPlace, float ahead, float flyHeight)
    {
        (sequence, height, thickness) = (ownSequence, flyHeight, Thinnest);
        end.Clone(heroPlace);
        MovementBehaviour.MoveForward(end, ahead);
        way = end.curGround?.curRoadID;
    }

    /// <summary>
    /// Whether the road beneath still leads from the hero to the end of the ribbon. It doesn't once another has taken its place, or the
    /// hero has turned off at a fork.
    /// </summary>
    public bool IsOnRoadOf(EnemyTrackInfo heroPlace)
    {
        var piece = heroPlace.curGround;
        while (piece is not null && piece != end.curGround)
        {
            piece = piece.nextGround;
        }
        return piece is not null && piece.curRoadID == way;
    }

    /// <summary>
    /// How high the hero's feet are over the ribbon, which cuts the corner where the road beneath begins to climb; null beside it.
    /// </summary>
    public float? HeightAt(SceneObject hero)
    {
        foreach (var piece in pieces)
        {
            var (start, end) = (piece.DefaultStartPoint.Position, piece.DefaultEndPoint.Position);
            var share = Vector3.Dot((hero.Position - start).Flat, (end - start).Flat) / (end - start).Flat.LengthSquared();
            if (share is >= 0 and <= 1)
            {
                return float.Lerp(start.Y, end.Y, share) + Clearance;
            }
        }
        return null;
    }

    /// <summary>Takes away what the hero has passed, and adds at most one piece; none that would outlast the flight.</summary>
    public void Follow(SceneObject hero, float wayLeft)
    {
        if (Current is { } first && hero.LeadOf(first.DefaultEndPoint.Position) < -KeptBehind)
        {
            pieces.Dequeue().HideGround();
        }
        var reach = MathF.Min(wayLeft - PieceLength, GroundManager.instance?.AddDistance ?? 0);
        if ((EndPosition - hero.Position).Flat.Length() < reach && HasRoadBeneath)
        {
            AddNextRoad();
        }
    }

    /// <summary>Lets a new ribbon grow from a thread to its full width, and its clouds and coins with it.</summary>
    public void Swell(float secondsFlown)
    {
        if (thickness >= 1)
        {
            return;
        }
        thickness = secondsFlown < SwellSeconds ? Maths.SmoothStep(Thinnest, 1, secondsFlown / SwellSeconds) : 1;
        foreach (var piece in pieces)
        {
            piece.Owner.LocalScale = new(thickness, thickness, 1);
        }
        firstCloud?.LocalScale = new(thickness);
        lastCloud?.LocalScale = new(thickness);
    }

    public void RemoveAll()
    {
        while (pieces.TryDequeue(out var piece))
        {
            piece.OrNull()?.Owner.LocalScale = Vector3.One;
            piece.OrNull()?.HideGround();
        }
        firstCloud.OrNull()?.Active = false;
        lastCloud.OrNull()?.Active = false;
    }

    private void AddNextRoad()
    {
        if (sequence.GetNextMapContent() is not { } record
            || AssetManager.instance?.GetRoad(record.sceneID, record.mapID) is not { } tile
            || RoadChain.InitMapData(tile, record, "", sequence.SceneID, onlyCoins: true) is not { } piece)
        {
            return;
        }
        var start = EndPosition - Vector3.UnitY * Tuck;
        MovementBehaviour.MoveForward(end, PieceLength - Overlap);
        way = end.curGround?.curRoadID;
        RoadChain.Join(piece, start, Rotations.Look(EndPosition - start));
        piece.Reset(record.pathID);
        if (pieces.Count == 0)
        {
            ShowCloud(firstCloud, start, piece);
        }
        ShowCloud(lastCloud, EndPosition, piece);
        pieces.Enqueue(piece);
        sequence.Reuse(record);
    }

    private static void ShowCloud(SceneObject? cloud, Vector3 position, Ground piece)
    {
        cloud?.SetPose(position, piece.Owner.Rotation);
        cloud?.Active = true;
    }
}
