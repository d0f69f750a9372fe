namespace Tumbleway.Engine;

/// <summary>
/// Looks along its object's forward axis. Screen points are units of the 720 x 1280 picture from its bottom left corner,
/// viewport points run from 0 to 1; the z of both is the depth in metres.
/// </summary>
public sealed class Camera : Component
{
    public const string MainTag = "MainCamera";

    private static readonly List<Camera> Active = [];

    /// <summary>Degrees from the bottom to the top.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>Above 0 the camera has no perspective and shows this many metres above and below its axis.</summary>
    public float FlatSize { get; set; }

    public float Near { get; set; } = 0.3f;

    public float Far { get; set; } = 400;

    /// <summary>Cameras draw in rising order of depth.</summary>
    public float Depth { get; set; }

    public LayerMask Layers { get; set; } = LayerMask.All;

    /// <summary>If set, the camera sees only this object and what is below it.</summary>
    public SceneObject? Only { get; set; }

    public ClearMode Clear { get; set; }

    public Colour Background { get; set; } = Colour.Black;

    /// <summary>The part of the picture that is drawn: left, bottom, width, height, each from 0 to 1.</summary>
    public Vector4 Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>An off-screen picture to draw into. It gets studio light and neither fog, bend nor shadows.</summary>
    public Texture? Target { get; set; }

    /// <summary>Sky and light of this camera alone, in place of <see cref="Atmosphere.Sky"/>.</summary>
    public Material? Sky { get; set; }

    /// <summary>If set, everything but the sky is drawn with this shader.</summary>
    public string ReplacementShader { get; set; } = "";

    public bool Bends { get; set; } = true;

    /// <summary>Metres ahead in which things cast shadows; the shorter, the crisper. 0 for none.</summary>
    public float ShadowDistance { get; set; } = 60;

    /// <summary>Draws after the interface instead of behind it.</summary>
    public bool OverInterface { get; set; }

    /// <summary>The active cameras, in no particular order.</summary>
    public static IReadOnlyList<Camera> All => Active;

    /// <summary>The active camera tagged "MainCamera", else the first that draws to the screen.</summary>
    public static Camera? Main =>
        Active.Find(static camera => camera.Owner.Tag == MainTag) ?? Active.Find(static camera => camera.Target is null);

    public float Aspect => PictureSize.X * Viewport.Z / (PictureSize.Y * Viewport.W);

    /// <summary>What lies within the screen's 720 x 1280 units.</summary>
    internal CameraView View => ViewOf(Aspect);

    /// <summary>What is drawn: in a wide window, more on the left and right.</summary>
    internal CameraView WholeView => ViewOf(FillsWindow ? Aspect * Device.SightWidth / Device.ScreenSize.X : Aspect);

    /// <summary>Cameras that have only a part of the screen's width keep to it.</summary>
    internal bool FillsWindow => Target is null && Viewport is { X: 0, Z: 1 };

    private Vector2 PictureSize => Target is null ? Device.ScreenSize : new(Target.Width, Target.Height);

    /// <summary>Where a point is drawn, the bend of the world included.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var view = View;
        var local = view.ToLocal(point + view.Bend.OffsetAt(point - view.Eye));
        var flat = local.Z == 0 && !view.Lens.IsFlat ? Vector2.Zero : local.AsVector2() / view.Lens.SpreadAt(local.Z);
        return new((flat + Vector2.One) / 2, local.Z);
    }

    public Vector3 WorldToScreen(Vector3 point)
    {
        var at = WorldToViewport(point);
        return new((Viewport.AsVector2() + at.AsVector2() * new Vector2(Viewport.Z, Viewport.W)) * PictureSize, at.Z);
    }

    public Vector3 ViewportToWorld(Vector3 point)
    {
        var view = View;
        return view.ToWorld(new((point.AsVector2() * 2 - Vector2.One) * view.Lens.SpreadAt(point.Z), point.Z));
    }

    public Vector3 ScreenToWorld(Vector3 point)
    {
        var fromCorner = point.AsVector2() / PictureSize - Viewport.AsVector2();
        return ViewportToWorld(new(fromCorner / new Vector2(Viewport.Z, Viewport.W), point.Z));
    }

    /// <summary>The ray through a screen point, from the near plane on.</summary>
    public Ray RayThrough(Vector2 point)
    {
        var start = ScreenToWorld(new(point, Near));
        return new(start, ScreenToWorld(new(point, Far)) - start);
    }

    private CameraView ViewOf(float aspect)
    {
        var height = FlatSize > 0 ? FlatSize : MathF.Tan(float.DegreesToRadians(FieldOfView) / 2);
        var lens = new Lens(new(height * aspect, height), Near, Far, FlatSize > 0);
        var bend = Bends && Target is null && !lens.IsFlat ? Bend.FromGlobals(Owner.Position, Owner.Forward) : default;
        return new(Owner.Position, Owner.Rotation, lens, bend);
    }

    internal bool Draws(SceneObject thing) => Layers.Contains(thing.Layer) && (Only is null || thing.IsWithin(Only));

    protected override void Activated() => Active.Add(this);

    protected override void Deactivated() => Active.Remove(this);
}
