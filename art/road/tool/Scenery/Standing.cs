namespace Tumbleway.RoadPlans;

/// <summary>A template of scenery where it stands.</summary>
public sealed class Standing
{
    /// <summary>So many cubes of a thing tell how much of it is inside another.</summary>
    private const int Samples = 160;

    /// <summary>So much of the smaller of two things may be inside the other, in all and of what is no higher than a runner's waist.</summary>
    private const float MostInside = 0.12f;
    private const float MostInsideBelow = 0.25f;
    private const float Waist = 2.5f;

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

    /// <summary>Whether two things stand in each other. Branches may touch, and balconies, but not what one sees at the height of a runner.</summary>
    public bool Cuts(Standing other)
    {
        if (!box.Overlaps(other.box))
        {
            return false;
        }
        var (small, large) = volume < other.volume ? (this, other) : (other, this);
        float foot = MathF.Max(box.Min.Y, other.box.Min.Y);
        var cubes = small.solid.Cubes;
        var (all, inside, low, lowInside) = (0, 0, 0, 0);
        for (int i = 0; i < cubes.Length; i += 1 + cubes.Length / Samples)
        {
            var place = Vector3.Transform(cubes[i], small.pose);
            bool isInside = large.Holds(place);
            bool isLow = place.Y < foot + Waist;
            all++;
            inside += isInside ? 1 : 0;
            low += isLow && place.Y > foot ? 1 : 0;
            lowInside += isLow && isInside ? 1 : 0;
        }
        return inside > all * MostInside || lowInside > low * MostInsideBelow;
    }

    public bool Holds(Vector3 place) => box.Contains(place) && solid.Holds(Vector3.Transform(place, back));
}
