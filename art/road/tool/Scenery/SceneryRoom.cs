namespace Tumbleway.RoadPlans;

/// <summary>What stands along a piece so far, and the land and the water below: whether one more thing has room.</summary>
/// <param name="isFlooded">In a country where the sea comes up to the road.</param>
public sealed class SceneryRoom(Kit kit, List<Stretch> stretches, bool isFlooded)
{
    /// <summary>The share of a foot that may reach over the edge between land and water, and what of its width counts.</summary>
    private const float MostOverEdge = 0.1f;
    private const float FootWidth = 0.75f;

    /// <summary>What spans the road stands on two feet, which mustn't shrink towards each other.</summary>
    private const float SpanWidth = 1;

    /// <summary>A hull needs some water around it.</summary>
    private const float HullWidth = 1.25f;

    private const float TwinDistance = 11;

    /// <summary>Closer together, two onlookers look like one with two heads.</summary>
    private const float FolkApart = 4;

    /// <summary>A cloud that lies on the ground is no higher.</summary>
    private const float CloudLies = 1.5f;

    /// <summary>Where an onlooker's face is, and how far before it something may hide it.</summary>
    private const float FaceHeight = 1.7f;
    private const float Foreground = 13;

    /// <summary>So much land an onlooker needs on all sides.</summary>
    private const float FolkReach = 1.3f;

    /// <summary>So much of a thing's height may lie in a hillside.</summary>
    private const float MostBuried = 0.3f;

    /// <summary>What stands at a piece's end may reach so far over it, for nobody knows which piece follows. Onlookers keep away from it.</summary>
    private const float MostOverEnd = 0.5f;
    private const float FolkFromEnd = 2;

    private readonly List<Standing> standing = [];
    private readonly List<Vector3> views = [];

    public bool IsFlooded => isFlooded;

    public void Add(BuildInfoData build) => standing.Add(new(build));

    /// <summary>Nothing may come to stand there from now on.</summary>
    public void KeepFree(IEnumerable<Vector3> view) => views.AddRange(view);

    public bool HasRoomFor(BuildInfoData build)
    {
        var thing = new Standing(build);
        return !views.Exists(thing.Holds) && standing.TrueForAll(other => !AreInTheWay(thing, other) && !AreInTheWay(other, thing)
            && (Is(thing.Name, "soft") || Is(other.Name, "soft")
                ? !FloatsInto(thing, other) && !FloatsInto(other, thing)
                : !thing.Cuts(other) && !ReachesInto(thing, other) && !ReachesInto(other, thing)));
    }

    /// <summary>Whether the same animal cheers a few steps away.</summary>
    public bool HasTwinAt(string name, Vector3 place) =>
        Is(name, "folk") && standing.Exists(other => other.Name == name && Vector3.Distance(other.Place, place) < TwinDistance);

    /// <summary>Whether somebody on the road sees the face of this onlooker. Other things may be hidden.</summary>
    public bool IsInSight(BuildInfoData build, Vector3[] eyes) => !Is(build.buildName!, "folk") || IsSeen(build, eyes);

    /// <summary>Whether nothing hides what this has at the height of an onlooker's face.</summary>
    public bool IsSeen(BuildInfoData build, Vector3[] eyes)
    {
        var face = build.localPosition + Vector3.UnitY * FaceHeight;
        var close = standing.FindAll(other => other.IsWithin(face, Foreground));
        return Array.TrueForAll(eyes, eye => !Enumerable.Range(2, (int)(Foreground / Solid.Grain))
            .Select(step => face + Vector3.Normalize(eye - face) * (step * Solid.Grain)).Any(place => close.Exists(other => other.Holds(place))));
    }

    /// <summary>Whether one of two things is an onlooker without room, or a stand with something tall before it.</summary>
    private bool AreInTheWay(Standing onlooker, Standing other) =>
        (Is(onlooker.Name, "folk") && (onlooker.IsCrowdedBy(other) || (Is(other.Name, "folk") && Vector3.Distance(onlooker.Place, other.Place) < FolkApart)))
        || (Is(onlooker.Name, "stand") && !Is(other.Name, "folk") && onlooker.IsHiddenBy(other));

    private bool ReachesInto(Standing thing, Standing other) => kit.KeepsClear.Contains(thing.Name) && thing.ReachesInto(other);

    /// <summary>A cloud may lie at a thing's foot, but hangs in no treetop.</summary>
    private bool FloatsInto(Standing cloud, Standing other) =>
        Is(cloud.Name, "soft") && !Is(other.Name, "soft") && cloud.Place.Y > other.Place.Y + CloudLies && cloud.IsCloseTo(other);

    /// <summary>Whether something stands there on land or in the water, as it should, not half in each, and neither buried nor over the end.</summary>
    public bool HasGroundFor(string name, RoadSpot spot, float turn, float size)
    {
        if (Is(name, "soft") || Is(name, "edge") || Is(name, "stand"))
        {
            return true;
        }
        if (!IsWithinPiece(name, spot, turn, size) || IsBuried(Solid.Of(name), spot, size))
        {
            return false;
        }
        var rotation = Rotations.FromEuler(0, turn, 0);
        if (Is(name, "folk"))
        {
            return Enumerable.Range(0, 8).Select(eighth => Rotations.FromEuler(0, eighth * 45, 0) * Vector3.UnitZ * FolkReach)
                .All(step => !IsWetAt(spot.Aside + step.X, spot.Along + step.Z));
        }

        // A ship is widest where it comes out of the water.
        bool floats = Is(name, "wet") && Solid.Of(name).Ankles is not [];
        var feet = (floats ? Solid.Of(name).Ankles : Solid.Of(name).Foot)
            .Select(foot => rotation * (foot * size * (floats ? HullWidth : spot.Aside == 0 ? SpanWidth : FootWidth))).ToArray();
        int wet = feet.Count(foot => IsWetAt(spot.Aside + foot.X, spot.Along + foot.Z));
        return (!Is(name, "wet") && wet <= feet.Length * MostOverEdge) || (!Is(name, "dry") && wet >= feet.Length * (1 - MostOverEdge));
    }

    /// <summary>Whether something that turns in the air does so over this piece, for nobody knows what turns over the next.</summary>
    public bool HasAirFor(string name, RoadSpot spot, float turn, float size) =>
        !kit.KeepsClear.Contains(name) || IsWithinPiece(name, spot, turn, size);

    /// <summary>Whether some wall or roof is there.</summary>
    public bool IsFull(Vector3 place) => standing.Exists(thing => thing.Holds(place));

    private bool IsWithinPiece(string name, RoadSpot spot, float turn, float size)
    {
        float over = Is(name, "folk") ? -FolkFromEnd : kit.KeepsClear.Contains(name) ? 0 : MostOverEnd;
        return spot.Aside == 0 || (spot.Along - ReachTowards(turn + 90) >= -over && spot.Along + ReachTowards(turn - 90) <= stretches[^1].End + over);

        float ReachTowards(float direction) => Solid.Of(name).ReachLeft(direction, float.PositiveInfinity) * size;
    }

    private bool IsBuried(Solid solid, RoadSpot spot, float size) =>
        stretches.FindLast(stretch => stretch.Start <= spot.Along)?.DepthAt(spot.Aside, solid.FootReach * size)
            > MathF.Max(0, solid.Box.Max.Y * size * MostBuried);

    private bool Is(string name, string ground) => kit.Grounds.GetValueOrDefault(name) == ground;

    /// <summary>Before and behind the piece lies land: a wall, at least.</summary>
    private bool IsWetAt(float aside, float along) =>
        stretches.Find(stretch => stretch.Start <= along && along < stretch.End)?.IsWetAt(aside, isFlooded) ?? isFlooded;
}
