namespace Tumbleway.Game;

/// <summary>
/// Lays road pieces end to end with all that their plans name, and flies along them without a game.
/// Up and down change the speed, left and right move aside, the wheel changes the height.
/// </summary>
public sealed class RoadPreview : Component
{
    public const string Folder = "Segments";

    private const string EndlessPath = Folder + "/Endless";
    private const string RoadName = "Road";
    private const float Acceleration = 40;
    private const float SidewaysSpeed = 12;

    public SceneObject Camera = null!;
    public float Speed = 24;
    public float Height = 5;
    public float Pitch = 12;
    public Vector2 Curvature;
    public Material[] Skies = []; // one for each scenery plan
    public SpawnManager Pools = null!;

    private readonly List<Piece> pieces = [];
    private float along;
    private float aside;

    /// <summary>The piece that is shown, if it is the only one.</summary>
    public SegmentSequence? Segment => pieces is [var piece] ? piece.Segment : null;

    /// <param name="paths">
    /// Like "Segments/Road_1_3", with obstacle and scenery plan "Segments/Road_1_3:2:1", or with a seed "Segments/Endless:7".
    /// </param>
    public static bool Open(IEnumerable<string> paths)
    {
        var preview = Template.Require("Road/Preview").Copy().Require<RoadPreview>();
        if (paths.First().Split(':') is [EndlessPath, .. var seed])
        {
            preview.Owner.Require<EndlessPreview>().Begin(int.TryParse(seed.FirstOrDefault(), out var number) ? number : 1);
            return true;
        }
        return paths.SelectMany(Expand).All(preview.Append);
    }

    /// <summary>Shows the only piece anew, after it was changed.</summary>
    public void Replace(SegmentSequence segment, bool withObstacles)
    {
        var old = pieces[0];
        old.Root.DestroyNow();
        pieces.Clear();
        Lay(segment, old.ObstaclePlan, old.SceneryPlan, withObstacles);
    }

    /// <summary>Shows only the road of the only piece anew.</summary>
    public void ShowRoad(SegmentSequence segment)
    {
        var root = pieces[0].Root;
        root.Child(RoadName)?.DestroyNow();
        ShowRoad(segment, new SceneObject(RoadName, root));
    }

    /// <summary>Takes light and shade away, or brings them back.</summary>
    public void ShowFlat()
    {
        var camera = Camera.Require<Camera>();
        if (camera.ReplacementShader == "")
        {
            Camera.Add<ReplaceCameraShader>(flat => flat.m_shader = "Unlit").RemoveNow();
        }
        else
        {
            camera.ReplacementShader = "";
        }
    }

    protected override void Created()
    {
        Material.Globals.SetNumber("_CurvatureX", Curvature.X);
        Material.Globals.SetNumber("_CurvatureY", Curvature.Y);
    }

    protected override void Step()
    {
        if (pieces.Count == 0)
        {
            return;
        }

        Speed += ((Input.IsDown(Key.Up) ? 1 : 0) - (Input.IsDown(Key.Down) ? 1 : 0)) * Acceleration * Clock.Delta;
        Height += Input.Wheel;
        aside += Input.Horizontal * SidewaysSpeed * Clock.Delta;
        along = Maths.Repeat(along + Speed * Clock.Delta, pieces.Sum(piece => piece.Line.Length));

        var (index, rest) = (0, along);
        for (; index < pieces.Count - 1 && rest > pieces[index].Line.Length; index++)
        {
            rest -= pieces[index].Line.Length;
        }

        var (root, line) = (pieces[index].Root, pieces[index].Line);
        var (position, rotation) = line.PoseAt(new(aside, Height, rest));
        Camera.SetPose(root.PointToWorld(position), root.Rotation * rotation * Rotations.FromEuler(Pitch, 0, 0));
    }

    /// <summary>The folder stands for all pieces, in the order of their numbers.</summary>
    private static IEnumerable<string> Expand(string path)
    {
        string name = path.Split(':')[0];
        return name != Folder
            ? [path]
            : Content.List(Folder, SegmentFile.Extension).OrderBy(file => file.Length).Select(file => file + path[name.Length..]);
    }

    private bool Append(string path)
    {
        string[] words = path.Split(':');
        if (Content.ReadBytes(words[0], SegmentFile.Extension) is not { } bytes
            || SegmentFile.Read(words[0], bytes) is not SegmentSequence segment)
        {
            Log.Error($"There is no road piece '{words[0]}'.");
            return false;
        }

        Lay(segment, PlanNumber(1), PlanNumber(2), withObstacles: true);
        return true;

        int PlanNumber(int word) => int.TryParse(words.ElementAtOrDefault(word), out int number) ? number : 1;
    }

    private void Lay(SegmentSequence segment, int obstaclePlan, int sceneryPlan, bool withObstacles)
    {
        var root = new SceneObject(Path.GetFileName(segment.id ?? RoadName), Owner);
        if (pieces is [.., var last])
        {
            var end = last.Line.Points[^1];
            root.SetPose(last.Root.PointToWorld(end.position), last.Root.Rotation * end.rotation);
        }

        ShowRoad(segment, new SceneObject(RoadName, root));
        if (withObstacles)
        {
            ShowObstacles(segment.obstacles?.Take(obstaclePlan).LastOrDefault(), root);
        }
        var scenery = segment.builds?.Take(sceneryPlan).LastOrDefault();
        foreach (var build in scenery?.buildList ?? [])
        {
            Show($"Build/{build.buildName}", root, build.localPosition, Rotations.FromEuler(build.localRotation), build.localScale);
        }

        var quarterSky = scenery?.quarter is { } quarter ? Material.Load(GameControl.SkyFolder + quarter) : null;
        Atmosphere.Sky = quarterSky ?? Skies.ElementAtOrDefault(sceneryPlan - 1) ?? Atmosphere.Sky;
        pieces.Add(new(segment, obstaclePlan, sceneryPlan, root, new CentreLine(segment)));
    }

    private void ShowRoad(SegmentSequence segment, SceneObject root)
    {
        for (int track = 0; track < segment.GetTrackCount(); track++)
        {
            var way = new SceneObject($"track{track + 1}", root);
            foreach (var chunk in segment.Walk(track))
            {
                var holder = new SceneObject("Chunk", way) { LocalPosition = chunk.position, LocalRotation = chunk.rotation };
                var meshes = holder.Add<TrackChunkBehavior>();
                meshes.Init(chunk, new TrackPointGeneratorDefault(), null, null);
                if (chunk.trackType == TrackMaterialType.River)
                {
                    meshes.AddGroundWave(Camera.Get<Camera>());
                }
            }
        }
    }

    private void ShowObstacles(ObstacleGroupData? plan, SceneObject root)
    {
        foreach (var obstacle in plan?.obstacleInfoList ?? [])
        {
            string? name = Pools.GetObstacleName(obstacle.obstacleID);
            Show(SpawnManager.ObstacleFolder + name, root, obstacle.localPosition, obstacle.localRotation, obstacle.localScale);
        }

        foreach (var group in plan?.pickupGroups ?? [])
        {
            var look = (SpawnType)group.spawnType == SpawnType.收集物 && Pools.TemplateOf(SpawnType.收集物, group.spawnID) is { } treasure
                ? $"Pickups/{treasure.Name}"
                : "Models/Pickups/Coin";
            foreach (var place in group.position ?? [])
            {
                Show(look, root, group.localPosition + group.localRotation * place, group.localRotation, Vector3.One);
            }
        }

        foreach (var prop in plan?.propsRandom ?? [])
        {
            Show("Models/Pickups/MysteryBox", root, prop.localPosition, prop.localRotation, Vector3.One);
        }
    }

    private static void Show(string path, SceneObject parent, Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var shown = Template.Load(path)?.Copy(parent) ?? Model.Create(path, parent);
        if (shown is null)
        {
            Log.ErrorOnce($"There is no template or model '{path}'.");
        }

        shown?.SetLocalPose(position, rotation, scale);
        shown?.Active = true;
    }

    private sealed record Piece(SegmentSequence Segment, int ObstaclePlan, int SceneryPlan, SceneObject Root, CentreLine Line);
}
