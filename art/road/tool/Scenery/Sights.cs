namespace Tumbleway.RoadPlans;

/// <summary>From where one sees things beside a road, and what must stay free between.</summary>
public sealed class Sights(Kit kit, CentreLine road)
{
    /// <summary>So far from the middle of the road stands whatever one looks at from near.</summary>
    public const float FrontRow = 20;

    /// <summary>So many metres before an onlooker, and so high, one looks at them from the road and from the roof of a tram.</summary>
    private const float EyeHeight = 4.5f;
    private const float EyeOverRoofs = 7.5f;
    private static readonly float[] LooksFrom = [9, 13, 18, 25];

    /// <summary>So many metres before a house with a face one sees all of it, if it stands in the front row.</summary>
    private static readonly float[] SeesFaceFrom = [13, 17, 22, 27, 32];
    private static readonly float[] AcrossFace = [-1.8f, -1.2f, -0.6f, 0, 0.6f, 1.2f, 1.8f];

    /// <summary>So many metres before a friend nothing hides them, from the belt up.</summary>
    private static readonly float[] FriendSeenFrom = [9, 11, 13, 15, 18, 21, 25];
    private static readonly float[] AcrossFriend = [-0.8f, -0.4f, 0, 0.4f, 0.8f];
    private const float FriendHeight = 1.5f;

    public Vector3[] EyesBefore(float along) =>
    [
        .. from before in LooksFrom
           from height in new[] { EyeHeight, EyeOverRoofs }
           select road.PoseAt(new(0, height, MathF.Max(0, along - before))).Position,
    ];

    /// <summary>Places between the face of a house, if it has one, and who comes along the road.</summary>
    public Vector3[] OfFace(BuildInfoData build, RoadSpot spot, float scale)
    {
        if (!kit.Faces.TryGetValue(build.buildName!, out float height) || MathF.Abs(spot.Aside) > FrontRow)
        {
            return [];
        }
        var rotation = Rotations.FromEuler(build.localRotation);
        var face = build.localPosition + rotation * (Solid.Of(build.buildName!).FrontAt(height) * scale);
        var aside = rotation * Vector3.UnitX * scale;
        return
        [
            .. from before in SeesFaceFrom
               let eye = road.PoseAt(new(0, EyeHeight, MathF.Max(0, spot.Along - before))).Position
               from part in AcrossFace.Select(across => face + aside * across)
               let way = eye - part
               from step in Enumerable.Range(3, (int)(way.Length() / Solid.Grain) - 3)
               select part + Vector3.Normalize(way) * (step * Solid.Grain),
        ];
    }

    /// <summary>Places between a friend who has something to say and who comes along the road.</summary>
    public IEnumerable<Vector3> OfFriend(RoadSpot spot) =>
        from before in FriendSeenFrom
        let eye = road.PoseAt(new(0, EyeHeight, MathF.Max(0, spot.Along - before))).Position
        from across in AcrossFriend
        let face = road.PoseAt(spot with { Aside = spot.Aside + across, Up = spot.Up + FriendHeight }).Position
        from step in Enumerable.Range(2, (int)(Vector3.Distance(eye, face) / Solid.Grain) - 2)
        select face + Vector3.Normalize(eye - face) * (step * Solid.Grain);
}
