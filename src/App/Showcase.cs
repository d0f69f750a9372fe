namespace Tumbleway.App;

/// <summary>Opens templates, scenes and models alone. Those without a camera of their own stand side by side on a lawn.</summary>
public static class Showcase
{
    /// <summary>Metres that each of several things is scaled to, and the ground that each gets.</summary>
    private const float ExhibitSize = 2.6f;
    private const float CellWidth = 3;
    private const float CellDepth = 5.2f;

    /// <summary>Degrees: things are seen a little from the side and from above.</summary>
    private const float Yaw = 25;
    private const float PitchForOne = 14;
    private const float PitchForMany = 36;
    private const float FieldOfView = 30;
    private const float FilledShare = 0.96f;

    private static readonly Bounds RoomForEffects = Bounds.Around(Vector3.Zero, new(4));

    /// <returns>False if something could not be found.</returns>
    public static bool Open(IEnumerable<string> paths, float turn)
    {
        if (paths.All(path => path.StartsWith(RoadPreview.Folder)))
        {
            return RoadPreview.Open(paths);
        }

        List<SceneObject> exhibits = [];
        foreach (var path in paths.SelectMany(Expand))
        {
            if (path.StartsWith("Scene/") && Template.Load(path) is { } scene)
            {
                Scenes.Enter(scene);
            }
            else if (path.StartsWith("UI/") && Template.Load(path) is not null)
            {
                GameSetup.PreviewPanel(path);
            }
            else if ((Template.Load(path)?.Copy() ?? Model.Create(path)) is { } shown)
            {
                shown.Active = true;
                exhibits.Add(shown);
            }
            else
            {
                Log.Error($"There is no usable template, model or folder '{path}'.");
                return false;
            }
        }

        if (Camera.Main is null)
        {
            Stage(exhibits, turn);
        }
        return true;
    }

    private static IEnumerable<string> Expand(string path)
    {
        var isFile = Content.FindFile(path, ".xml") is not null || Content.FindFile(path, ModelFile.Extension) is not null;
        var inside = isFile ? [] : Content.List(path, ".xml").Union(Content.List(path, ModelFile.Extension));
        return inside.DefaultIfEmpty(path);
    }

    private static void Stage(List<SceneObject> exhibits, float turn)
    {
        var columns = (int)MathF.Ceiling(MathF.Sqrt(exhibits.Count * Device.ScreenSize.X / Device.ScreenSize.Y));
        var all = Bounds.Empty;
        foreach (var (index, exhibit) in exhibits.Index())
        {
            var stand = new SceneObject("Stand") { Euler = new(0, Yaw + turn, 0) };
            exhibit.SetParent(stand, keepWorldPose: false);
            var size = Measure(stand).Size;
            if (exhibits.Count > 1)
            {
                stand.LocalScale = new(ExhibitSize / MathF.Max(size.X, MathF.Max(size.Y, size.Z)));
                Console.Write(exhibit.TemplateName + ((index + 1) % columns == 0 || index == exhibits.Count - 1 ? "\n" : ", "));
            }

            var bounds = Measure(stand);
            var cell = new Vector3(index % columns * CellWidth, 0, -(index / columns) * CellDepth);
            stand.Position = cell - bounds.Centre with { Y = MathF.Min(bounds.Min.Y, 0) };
            all = all.Including(bounds.Shifted(stand.Position));
        }

        Frame(all, exhibits.Count > 1 ? PitchForMany : PitchForOne);
    }

    private static Bounds Measure(SceneObject exhibit)
    {
        var meshes = exhibit.GetAllInChildren<MeshRenderer>();
        return meshes.Count == 0
            ? RoomForEffects.Transformed(Matrix4x4.CreateScale(exhibit.LocalScale))
            : meshes.Aggregate(Bounds.Empty, (sum, part) => sum.Including(part.Bounds));
    }

    /// <summary>Backs a camera away until all corners of the box are in the picture, and lays the lawn.</summary>
    private static void Frame(Bounds all, float pitch)
    {
        var stage = Template.Require("Showcase/Stage").Copy();
        if (all.IsEmpty)
        {
            return;
        }

        var camera = stage.GetInChildren<Camera>()!;
        var rotation = Rotations.FromEuler(pitch, 0, 0);
        var spread = new Vector2(camera.Aspect, 1) * MathF.Tan(float.DegreesToRadians(FieldOfView / 2)) * FilledShare;
        var distance = 0f;
        for (var corner = 0; corner < 8; corner++)
        {
            var side = new Vector3(corner & 1, corner >> 1 & 1, corner >> 2) * 2 - Vector3.One;
            var seen = Quaternion.Conjugate(rotation) * (all.HalfSize * side);
            distance = MathF.Max(distance, MathF.Max(MathF.Abs(seen.X) / spread.X, MathF.Abs(seen.Y) / spread.Y) - seen.Z);
        }

        camera.Owner.SetPose(all.Centre - rotation * Vector3.UnitZ * distance, rotation);
        (camera.FieldOfView, camera.Near, camera.Far) = (FieldOfView, distance / 20, distance * 20);
        camera.ShadowDistance = distance + all.Size.Length();
        Atmosphere.HasFog = false;

        var lawn = stage.Child("Lawn")!;
        lawn.Position = all.Centre with { Y = -0.02f };
        lawn.LocalScale = new(distance * 2);
    }
}
