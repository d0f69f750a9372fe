namespace Tumbleway.RoadPlans;

/// <summary>A template of scenery where it stands.</summary>
public sealed class Standing
{
    /// <summary>So many cubes of a thing tell how much of it is inside another.</summary>
    private const int Samples = 160;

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

    /// <summary>The share of the smaller of two things that is inside the larger one.</summary>
    public float ShareInside(Standing other)
    {
        if (!box.Overlaps(other.box))
        {
            return 0;
        }
        var (small, large) = volume < other.volume ? (this, other) : (other, this);
        var cubes = small.solid.Cubes;
        int step = 1 + cubes.Length / Samples;
        int inside = 0;
        for (int i = 0; i < cubes.Length; i += step)
        {
            inside += large.Holds(Vector3.Transform(cubes[i], small.pose)) ? 1 : 0;
        }
        return (float)inside * step / MathF.Max(1, cubes.Length);
    }

    public bool Holds(Vector3 place) => box.Contains(place) && solid.Holds(Vector3.Transform(place, back));
}
