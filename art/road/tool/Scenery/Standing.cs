namespace Tumbleway.RoadPlans;

/// <summary>A template of scenery where it stands.</summary>
public sealed class Standing
{
    /// <summary>So many cubes of a thing tell how much of it is inside another.</summary>
    private const int Samples = 160;

    /// <summary>So much of the smaller of two things may be inside the other, and of each what is no higher than a runner.</summary>
    private const float MostInside = 0.06f;
    private const float MostInsideBelow = 0.2f;
    private const float RunnerHeight = 2.5f;

    /// <summary>The thing that stands on less ground may have so much of it inside the other, thin as it may be.</summary>
    private const float MostInsideOnGround = 0.5f;

    /// <summary>So much in front of a stand, and so high, one sees the road.</summary>
    private const float ViewDepth = 6;
    private const float ViewBeside = 2;
    private const float ViewHeight = 3.5f;

    /// <summary>A line over the road may end in a house beyond this, and what hangs in the air drifts so far up.</summary>
    private const float LineIsFree = 8;
    private const float Drift = 1.6f;

    /// <summary>So far from a gate a line hangs, and so far its middle may be from the road's.</summary>
    private const float LineFromGate = 12;
    private const float LineAside = 2;

    /// <summary>Round an onlooker, who has both arms up: at the feet, the knees, the shirt and the paws.</summary>
    private static readonly Vector3[] Elbows =
    [
        .. new[] { new Vector2(0.5f, 0.25f), new(0.5f, 0.75f), new(0.5f, 1.25f), new(1, 1.25f), new(1, 2) }.SelectMany(static ring => Enumerable.Range(0, 8)
            .Select(eighth => Vector3.Transform(new(ring, 0), Matrix4x4.CreateRotationY(eighth * MathF.Tau / 8)))),
    ];

    private readonly Solid solid;
    private readonly Bounds box;
    private readonly float volume;
    private readonly Matrix4x4 pose;
    private readonly Matrix4x4 back;

    public Standing(BuildInfoData build)
    {
        (Name, solid) = (build.buildName!, Solid.Of(build.buildName!));
        pose = Matrix4x4.CreateScale(build.localScale) * Matrix4x4.CreateFromQuaternion(Rotations.FromEuler(build.localRotation))
            * Matrix4x4.CreateTranslation(build.localPosition);
        Matrix4x4.Invert(pose, out back);
        box = solid.Box.Transformed(pose);
        volume = solid.Cubes.Length * build.localScale.X * build.localScale.Y * build.localScale.Z;
    }

    public string Name { get; }

    public Vector3 Place => pose.Translation;

    private bool IsLine => solid.Box.Size.X > 2 * LineIsFree;

    /// <summary>Whether two things stand in each other. Branches may touch, and balconies, but not what one sees at the height of a runner.</summary>
    public bool Cuts(Standing other)
    {
        if (!box.Overlaps(other.box))
        {
            return false;
        }
        var (small, large) = volume < other.volume ? (this, other) : (other, this);
        float foot = MathF.Max(box.Min.Y, other.box.Min.Y);
        var (inside, insideBelow) = small.SharesIn(large, foot);
        return inside > MostInside || insideBelow > MostInsideBelow || large.SharesIn(small, foot).Low > MostInsideBelow
            || StandsOn(other) || other.StandsOn(this) || HasFootIn(other) || other.HasFootIn(this);
    }

    /// <summary>Whether any of it is inside the other thing, higher than a runner over that thing's foot.</summary>
    public bool ReachesInto(Standing other)
    {
        if (IsLine && MathF.Abs(Vector3.Transform(other.Place, back).X) < LineAside)
        {
            return box.Grown(LineFromGate).Overlaps(other.box);
        }
        float foot = other.box.Min.Y + RunnerHeight;
        return box.Grown(Drift).Overlaps(other.box) && Array.Exists(solid.Cubes, cube =>
        {
            var place = Vector3.Transform(cube, pose);
            return place.Y > foot && MathF.Abs(cube.X) < LineIsFree && (other.Holds(place) || other.Holds(place + Vector3.UnitY * Drift));
        });
    }

    public bool IsWithin(Vector3 place, float distance) => box.Grown(distance).Contains(place);

    public bool IsCloseTo(Standing other) => box.Grown(1).Overlaps(other.box);

    /// <summary>Whether something takes the room that this onlooker needs to cheer.</summary>
    public bool IsCrowdedBy(Standing other) => Array.Exists(Elbows, elbow => other.Holds(Place + elbow));

    /// <summary>Whether something hides the road from those who sit on this stand, or them from the road.</summary>
    public bool IsHiddenBy(Standing other)
    {
        var place = Vector3.Transform(other.Place, back);
        return other.box.Size.Y > ViewHeight && MathF.Abs(place.X) < solid.Box.Max.X + ViewBeside && place.Z < 0
            && place.Z > solid.Box.Min.Z - ViewDepth;
    }

    public bool Holds(Vector3 place) => box.Contains(place) && solid.Holds(Vector3.Transform(place, back));

    /// <summary>How much of this is inside the other, in all and of what is no higher than a runner over that foot.</summary>
    private (float All, float Low) SharesIn(Standing other, float foot)
    {
        var (all, inside, low, lowInside) = (0f, 0f, 0f, 0f);
        for (int i = 0; i < solid.Cubes.Length; i += 1 + solid.Cubes.Length / Samples)
        {
            var place = Vector3.Transform(solid.Cubes[i], pose);
            bool isInside = other.Holds(place);
            bool isLow = place.Y > foot && place.Y < foot + RunnerHeight;
            all++;
            inside += isInside ? 1 : 0;
            low += isLow ? 1 : 0;
            lowInside += isLow && isInside ? 1 : 0;
        }
        return (inside / all, low > 0 ? lowInside / low : 0);
    }

    /// <summary>Whether this spans the road, and one of its thin posts would come up through a deck.</summary>
    private bool HasFootIn(Standing other) => IsLine && Array.Exists(solid.Cubes, cube =>
        cube.Y < RunnerHeight && MathF.Abs(cube.X) > LineIsFree && other.Holds(Vector3.Transform(cube, pose)));

    private bool StandsOn(Standing other)
    {
        var ankles = solid.Ankles;
        return ankles.Length < other.solid.Ankles.Length
            && ankles.Count(cube => other.Holds(Vector3.Transform(cube, pose))) > ankles.Length * MostInsideOnGround;
    }
}
