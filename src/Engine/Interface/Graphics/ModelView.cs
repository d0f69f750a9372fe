namespace Tumbleway.Engine;

/// <summary>
/// Shows 3D things inside a panel. They stand on a stage of its own, in metres and far below the world,
/// which a camera draws into the picture. The stage is active while the view is.
/// </summary>
public sealed class ModelView : Picture
{
    private const float PixelsPerUnit = 1.5f;
    private const float FieldOfView = 24;

    private static readonly Vector3 StagePlace = new(0, -1000, 0);

    private SceneObject? studio;

    /// <summary>The path of a template or model that is shown from the start. A missing one is reported, and leaves the stage empty.</summary>
    public string Shows { get; set; } = "";

    /// <summary>Degrees that the stage is turned by. At 180 something that looks along its z axis faces the player.</summary>
    public float Turn { get; set; } = 195;

    /// <summary>Degrees a second.</summary>
    public float TurnSpeed { get; set; }

    /// <summary>Degrees that the camera looks down by.</summary>
    public float Pitch { get; set; } = 8;

    /// <summary>The point on the stage that lies in the middle of the picture.</summary>
    public Vector3 Focus { get; set; } = new(0, 1.3f, 0);

    /// <summary>Metres from the bottom of the picture to its top.</summary>
    public float ViewHeight { get; set; } = 3.2f;

    /// <summary>
    /// The share of the picture that <see cref="Show"/> fills; with 0 it keeps focus and view height as they are.
    /// </summary>
    public float Fills { get; set; } = 0.85f;

    /// <summary>Units at the top that <see cref="Show"/> leaves free, for something that jumps.</summary>
    public float Headroom { get; set; }

    /// <summary>In a wide window the picture reaches as far beyond its box as the window beyond the canvas.</summary>
    public bool FillsWindow { get; set; }

    /// <summary>Whatever is put under this object is seen.</summary>
    public SceneObject Stage => field ??= new SceneObject("Stage", Studio) { Layer = Layer.UI };

    public Camera Camera => field ??= new SceneObject("Camera", Studio).Add<Camera>(camera =>
    {
        (camera.Only, camera.FieldOfView) = (Stage, FieldOfView);
        (camera.Clear, camera.Background) = (ClearMode.Colour, Colour.Clear);
    });

    private float Widening => FillsWindow ? Device.SightWidth / Canvas.Width : 1;

    private SceneObject Studio =>
        studio ??= new SceneObject($"Studio of {Owner.Name}") { Position = StagePlace, SurvivesSceneLoads = true, Active = IsLive };

    /// <summary>Puts something in the middle of the stage, beside what is there.</summary>
    public void Show(SceneObject thing)
    {
        thing.SetParent(Stage, keepWorldPose: false);
        thing.LocalPosition = Vector3.Zero;
        Frame();
    }

    /// <summary>Destroys all that stands on the stage.</summary>
    public void Clear()
    {
        while (Stage.Children.Count > 0)
        {
            Stage.Children[0].DestroyNow();
        }
    }

    /// <summary>Sets focus and view height so that all on the stage is seen.</summary>
    public void Frame()
    {
        Aim();
        var all = Stage.GetAllInChildren<MeshRenderer>().Aggregate(Bounds.Empty, (sum, part) => sum.Including(part.Bounds));
        if (Fills > 0 && !all.IsEmpty && !Layout.Rect.IsEmpty)
        {
            var room = Layout.Height - Headroom;
            var metresPerUnit = MathF.Max(all.Size.Y / room, all.Size.X / Layout.Width) / Fills;
            Focus = all.Centre - StagePlace + Vector3.UnitY * (Headroom / 2 * metresPerUnit);
            ViewHeight = Layout.Height * metresPerUnit;
            Aim();
        }
    }

    public override void Paint(Painter painter, Rect box) =>
        base.Paint(painter, FillsWindow && Texture is { } picture
            ? Rect.Around(box.Centre, new(box.Height * picture.Width / picture.Height, box.Height))
            : box);

    protected override void Created()
    {
        if (Shows.Length == 0)
        {
            return;
        }
        if ((Template.Load(Shows)?.Copy(Stage) ?? Model.Create(Shows)) is { } thing)
        {
            Show(thing);
        }
        else
        {
            Log.ErrorOnce($"There is no usable template or model '{Shows}'.");
        }
    }

    protected override void Activated()
    {
        Aim();
        Studio.Active = true;
    }

    protected internal override void LateStep()
    {
        Turn += TurnSpeed * Clock.StepLength;
        Aim();
    }

    protected override void Deactivated() => studio.OrNull()?.Active = false;

    protected override void Destroyed() => studio.OrNull()?.Destroy();

    private void Aim()
    {
        var pixels = Vector2.Clamp(Layout.Size, Vector2.One, Canvas.Size) * PixelsPerUnit;
        pixels.X *= Widening;
        if (Camera.Target is not { } target || (target.Width, target.Height) != ((int)pixels.X, (int)pixels.Y))
        {
            Texture = Camera.Target = Texture.OffScreen((int)pixels.X, (int)pixels.Y);
        }
        var distance = ViewHeight / 2 / MathF.Tan(float.DegreesToRadians(FieldOfView / 2));
        var looking = Rotations.FromEuler(Pitch, 0, 0);
        Camera.Owner.SetLocalPose(Focus - looking * Vector3.UnitZ * distance, looking, Vector3.One);
        (Camera.Near, Camera.Far) = (distance / 4, distance * 4);
        Stage.LocalEuler = new Vector3(0, Turn, 0);
    }
}
