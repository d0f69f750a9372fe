namespace Tumbleway.RoadPlans;

/// <summary>
/// Finds scenery that stands beside a road and yet reaches into a lane at the height of a runner, if only for a moment of its clips.
/// </summary>
public sealed class KerbCheck(CentreLine road)
{
    /// <summary>From the road's middle to the outer edge of its outer lanes, less what a bend takes off.</summary>
    private const float LaneEdge = 4;

    private const float Ankle = 0.4f;
    private const float Crown = 2.6f;

    /// <summary>On a loop nothing stands beside the road.</summary>
    private const float LeastUpright = 0.995f;

    /// <summary>Metres between the places at which a body is felt, and how often in a clip.</summary>
    private const float Grain = 0.5f;
    private const int Moments = 12;

    private static readonly Dictionary<string, Body> bodies = [];

    public bool IsCrossedBy(BuildInfoData build)
    {
        var spot = road.SpotOf(build.localPosition);
        var heading = road.PoseAt(spot with { Aside = 0, Up = 0 }).Rotation;
        var body = BodyOf(build.buildName!);
        if (MathF.Abs(spot.Aside) < LaneEdge || MathF.Abs(spot.Aside) - body.Reach * build.localScale.X > LaneEdge
            || (heading * Vector3.UnitY).Y < LeastUpright)
        {
            return false;
        }

        var turn = Quaternion.Conjugate(heading) * Rotations.FromEuler(build.localRotation);
        return Array.Exists(body.Places, place =>
        {
            var felt = turn * (place * build.localScale) + new Vector3(spot.Aside, spot.Up, 0);
            return MathF.Abs(felt.X) < LaneEdge && felt.Y is > Ankle and < Crown;
        });
    }

    private static Body BodyOf(string name)
    {
        if (!bodies.TryGetValue(name, out var body))
        {
            HashSet<Vector3> places = [];
            if (Template.Load($"Build/{name}")?.Copy() is { } sample)
            {
                Feel(sample, places);
                foreach (var player in sample.GetAllInChildren<ClipPlayer>(true))
                {
                    foreach (string clip in player.States.ToArray().Select(state => state.Name))
                    {
                        for (int moment = 0; moment <= Moments; moment++)
                        {
                            player.Pose(clip, (float)moment / Moments);
                            Feel(player.Owner, places);
                        }
                    }
                }
                sample.DestroyNow();
            }
            body = bodies[name] = new([.. places], places.Select(place => place.Flat.Length()).DefaultIfEmpty().Max());
        }
        return body;
    }

    private static void Feel(SceneObject whole, HashSet<Vector3> places)
    {
        foreach (var part in whole.GetAllInChildren<MeshRenderer>().Where(part => !part.IsFarVersion && part.Mesh is not null))
        {
            var corners = part.Mesh!.Positions.ToArray().Select(part.Owner.PointToWorld).ToArray();
            foreach (var side in part.Mesh.Triangles.ToArray()
                .Chunk(3).SelectMany(three => new[] { (three[0], three[1]), (three[1], three[2]), (three[2], three[0]) }))
            {
                var (from, to) = (corners[side.Item1], corners[side.Item2]);
                int steps = 1 + (int)(Vector3.Distance(from, to) / Grain);
                for (int step = 0; step < steps; step++)
                {
                    places.Add(Vector3.Round(Vector3.Lerp(from, to, (float)step / steps) / Grain) * Grain);
                }
            }
        }
    }

    /// <summary>Places all over the surface of a thing, wherever its clips lead it, and how far the outermost is from its own.</summary>
    private sealed record Body(Vector3[] Places, float Reach);
}
