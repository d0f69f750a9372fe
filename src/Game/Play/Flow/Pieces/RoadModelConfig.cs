/*
 * Builds the playable form of a segment: road meshes, path nodes, the ground component and the
 * obstacle and scenery plans. Each track is first walked chunk by chunk, which makes its meshes
 * and collects its waypoints, chunk infos and spline ranges in a BuiltTrack. Only when all tracks
 * have succeeded are these turned into nodes and ground data on the root. Track order is kept
 * throughout, so one index finds the same track's nodes, chunks and road id.
 */
namespace Tumbleway.Game;

/// <summary>
/// Turns a segment into a road piece: meshes, node objects, the <see cref="Ground"/> and one holder for each plan.
/// </summary>
public static class RoadModelConfig
{
    /// <summary>
    /// RoadModelGenerator looks up and replaces the old model child by this exact name; with a
    /// number added it also names the chunk objects.
    /// </summary>
    public const string ModelName = "model";

    private const string NodesName = "WayPoints";
    private const string ObstaclePlanName = "障碍方案"; // "obstacle plan"
    private const string SceneryPlanName = "装饰方案"; // "decoration plan"
    private const string DistortProperty = "_Distort";

    /// <summary>
    /// Builds the meshes and inner nodes under <paramref name="model"/>, all else on and under <paramref name="root"/>.
    /// </summary>
    /// <returns>Null if the segment has no usable road.</returns>
    public static Ground? CreateChunkFromSegmentGenerators(Segment segment, SceneObject root, SceneObject model)
    {
        if (segment is not SegmentSequence sequence)
        {
            return null;
        }
        // The array makes the building run once, here; a lazy query would build the meshes again
        // on each pass. A failed track leaves what it has already built under the model, so
        // clearing up falls to the caller.
        var tracks = Enumerable.Range(0, sequence.GetTrackCount())
            .Select(index => CreateChunkFromSegmentGenerator(sequence, new SceneObject($"track{index + 1}", model), index))
            .ToArray();
        return tracks is [] || tracks.Any(track => track is null) ? null : CreateGround(sequence, tracks!, root, model);
    }

    public static SceneObject CreateModelObject(SceneObject parent, int id, Vector3 position, Quaternion rotation) =>
        new(ModelName + id, parent) { LocalPosition = position, LocalRotation = rotation };

    /// <summary>
    /// Takes a waypoint from its chunk's space into the model's: in an unturned chunk at (0, 0,
    /// 10), a waypoint at (0, 0, 2) comes to (0, 0, 12).
    /// </summary>
    public static Vector3 GetWaypointPosition(in TrackWaypoint waypoint) =>
        waypoint.ModelRotation * waypoint.position + waypoint.ModelPosition;

    public static Quaternion GetWaypointRotation(in TrackWaypoint waypoint) => waypoint.rotation * waypoint.ModelRotation;

    public static void CreateObstacles(Segment segment, SceneObject root)
    {
        var obstacles = CreatePlans(segment.GetObstacles(), ObstaclePlanName, root, (ObstacleGroup plan, ObstacleGroupData record) =>
            plan.CreateObstacleGroup(record, true));
        var builds = CreatePlans(segment.GetBuilds(), SceneryPlanName, root, (BuildGroup plan, BuildGroupData record) =>
            plan.CreateBuildGroup(record));
        // A segment without plans leaves the root without an added Obstacles component.
        if (obstacles.Length + builds.Length > 0)
        {
            var plans = root.GetOrAdd<Obstacles>();
            (plans.obstacle, plans.build) = (obstacles, builds);
        }
    }

    /// <summary>Hands the streamer's distortion to every material below the object that takes one.</summary>
    public static List<Renderer> GetAllDistortRenderers(SceneObject root)
    {
        var renderers = root.GetAllInChildren<Renderer>(includeInactive: true)
            .FindAll(renderer => renderer.Material?.Has(DistortProperty) == true);
        // Without a road manager the renderers are still returned, but their materials keep the
        // value they have.
        if (GroundManager.instance is { } road)
        {
            renderers.ForEach(renderer => renderer.Material!.SetVector(DistortProperty, new(road.distort, 0)));
        }
        return renderers;
    }

    /// <summary>
    /// Gives null if the walk met an unusable chunk or the track has none.
    /// </summary>
    private static BuiltTrack? CreateChunkFromSegmentGenerator(SegmentSequence segment, SceneObject parent, int trackIndex)
    {
        var walk = new TrackWalk(segment, trackIndex);
        List<TrackChunkInfo> chunks = [];
        List<int[]> splineRanges = [];
        int? keepRoadId = null;
        foreach (var chunk in walk.Chunks())
        {
            var isPipe = chunk.trackMeshGenerator?.type == TrackMeshGeneratorType.Default3D
                && chunk.trackType == TrackMaterialType.钢管;
            chunks.Add(new TrackChunkInfo
            {
                isPipeRun = isPipe,
                Surface = chunk.trackType,
                IsInCavern = chunk.extraSidewallMeshGenerator is ExtraSidewallMeshGeneratorBigCave,
                id = walk.ChunkStart,
            });
            // Once an id is set, later chunks do not change it.
            keepRoadId ??= chunk.keepRoadID;
            if (chunk.useSpline)
            {
                // First and last waypoint index in the whole path. The walk has not yet added this
                // chunk, so ChunkStart is the joint shared with the chunk before: after a chunk of
                // 5 waypoints, one of 4 gives 4 and 7.
                splineRanges.Add([walk.ChunkStart, walk.ChunkStart + chunk.interpolatedWaypoints.Length - 1, 0]);
            }

            // The chunk's info is already in the list, so numbering starts at model1.
            var meshes = CreateModelObject(parent, chunks.Count, chunk.position, chunk.rotation)
                .Add<TrackChunkBehavior>(static road => road.IsLasting = true);
            meshes.Init(chunk, new TrackPointGeneratorDefault(), null, null);
            if (chunk.trackType == TrackMaterialType.River)
            {
                meshes.AddGroundWave(CameraFollow.Instance?.cam);
            }
            meshes.ForgetPlan();
        }
        // Read only after the loop, because the walk adds a chunk's waypoints, the last one's too,
        // when it is asked for the next.
        return walk.HasFailed || chunks is [] ? null : new BuiltTrack(walk.Waypoints, [.. chunks], keepRoadId ?? 0, splineRanges);
    }

    private static Ground CreateGround(SegmentSequence segment, BuiltTrack[] tracks, SceneObject root, SceneObject model)
    {
        var ground = CreateWayPointsSceneNode(tracks, root, model, segment);
        // Stands under the root while the chunk's position is relative to the model, hence the
        // added offset. The ground must exist first, as its start point gives the rotation.
        ground.start = new SceneObject("start", root)
        {
            LocalPosition = segment.chunks![0][0].startPosition.position + model.LocalPosition,
            LocalRotation = ground.StartPoint.LocalRotation,
        };
        ground.trackChunks = [.. tracks.Select(track => track.Chunks)];
        ground.keepRoadIDs = [.. tracks.Select(track => track.KeepRoadId)];
        // Numbered before filtering, so keys stay track numbers from 1: if only the second track
        // has splines, its key is 2.
        foreach (var (index, track) in tracks.Index().Where(entry => entry.Item.SplineRanges.Count > 0))
        {
            ground.splineSegmentInfo[index + 1] = track.SplineRanges;
            root.GetOrAdd<Spline>();
        }

        // Runs before the plans are created, so their renderers are not in this list.
        if (GetAllDistortRenderers(root) is [_, ..] distorted)
        {
            root.GetOrAdd<DistortControl>().distortRenderers = distorted;
        }
        else
        {
            root.Get<DistortControl>()?.RemoveNow();
        }
        CreateObstacles(segment, root);
        return ground;
    }

    private static Ground CreateWayPointsSceneNode(BuiltTrack[] tracks, SceneObject root, SceneObject model, SegmentSequence segment)
    {
        var holders = new SceneObject(NodesName, model);
        var paths = tracks.Select((track, index) => CreatePath(track.Waypoints, index, root, holders)).ToArray();
        return root.Add<Ground>(ground =>
        {
            ground.trackNodes = paths;
            // The caller has ruled out an empty track list, and a walked chunk has at least two
            // waypoints, so both ends exist and differ.
            ground.trackNode = [paths[0].nodes[0], paths[0].nodes[^1]];
            ground.buildLoadType = segment.buildLoadType;
            ground.isDefaultChanged = segment.defaultPathIDChanged;
            ground.keepRoadID = segment.keepPathID;
            ground.pipeType = segment.pipeType;
        });
    }

    private static GroundTrackNode CreatePath(TrackWaypoint[] waypoints, int trackIndex, SceneObject root, SceneObject holders)
    {
        var holder = new SceneObject($"{NodesName}{trackIndex + 1}", holders);
        var nodes = waypoints.Select((waypoint, index) => new SceneObject(string.Intern($"point_{index}"), holder)
        {
            LocalPosition = GetWaypointPosition(waypoint),
            LocalRotation = GetWaypointRotation(waypoint),
        }).ToArray();
        if (trackIndex == 0)
        {
            // The streamer joins pieces by the local poses of these two, so they stand right under the root.
            (nodes[0].Name, nodes[^1].Name) = (Ground.StartName, Ground.EndName);
            // Both nodes stay in the array, so the path remains complete although its ends hang
            // elsewhere.
            nodes[0].SetParent(root);
            nodes[^1].SetParent(root);
        }
        return new GroundTrackNode(nodes, waypoints);
    }

    /// <summary>
    /// Makes one holder per record, in record order and numbered from 1; null records give an empty
    /// array.
    /// </summary>
    private static SceneObject[] CreatePlans<TPlan, TRecord>(
        TRecord[]? records, string name, SceneObject root, Action<TPlan, TRecord> fill) where TPlan : Component, new() =>
    [
        .. (records ?? []).Select((record, index) =>
        {
            var holder = new SceneObject(name + (index + 1), root);
            fill(holder.Add<TPlan>(), record);
            // Switched off only after filling, so every plan starts out inactive.
            holder.Active = false;
            return holder;
        }),
    ];

    /// <summary>
    /// Chunk ids and spline ranges are indices into Waypoints, so these must stay together and
    /// unshortened.
    /// </summary>
    private sealed record BuiltTrack(TrackWaypoint[] Waypoints, TrackChunkInfo[] Chunks, int KeepRoadId, List<int[]> SplineRanges);
}
