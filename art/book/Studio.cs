namespace Tumbleway.Book;

/// <summary>Takes the pictures, through the game's own window.</summary>
internal sealed class Studio : IDisposable
{
    private const float FieldOfView = 24;
    private const float Pitch = 12;

    private readonly GameWindow window = new();

    public Studio() => Quality.Level = QualityLevel.High;

    /// <summary>Lays a lawn under a camera that sees a ball of that radius in its square.</summary>
    public static void SetStage(Vector3 centre, float radius, float ground = 0)
    {
        var stage = Template.Require("Showcase/Stage").Copy();
        var camera = stage.GetInChildren<Camera>()!;
        var distance = radius / MathF.Sin(float.DegreesToRadians(FieldOfView / 2));
        var rotation = Rotations.FromEuler(Pitch, 0, 0);
        var squareShare = Device.ScreenSize.X / Device.ScreenSize.Y;
        camera.Owner.SetPose(centre - rotation * Vector3.UnitZ * distance, rotation);
        (camera.FieldOfView, camera.Far, camera.ShadowDistance) = (FieldOfView, distance * 20, distance + 2 * radius);
        camera.Viewport = new(0, (1 - squareShare) / 2, 1, squareShare);
        stage.Child("Lawn")!.Position = new(0, ground - 0.02f, 0);
        Atmosphere.HasFog = false;
    }

    public static void Wait(float seconds)
    {
        for (var step = 0; step < seconds * Clock.StepsPerSecond; step++)
        {
            World.Step();
        }
    }

    /// <summary>Pictures of one size, side by side.</summary>
    public static Texture Strip(IEnumerable<Texture> pictures)
    {
        var frames = pictures.ToArray();
        var strip = new Texture(frames.Length * frames[0].Width, frames[0].Height);
        foreach (var (index, frame) in frames.Index())
        {
            CopyRows(frame, 0, strip, index * frame.Width);
        }

        return strip;
    }

    public Texture TakeScreen(int width) => window.TakePicture(new(width, (int)(width * Device.ScreenSize.Y / Device.ScreenSize.X)));

    /// <summary>The middle of the screen.</summary>
    public Texture TakeSquare(int side)
    {
        var (screen, square) = (TakeScreen(side), new Texture(side, side));
        CopyRows(screen, (screen.Height - side) / 2, square, 0);
        return square;
    }

    public void Dispose() => window.Dispose();

    private static void CopyRows(Texture from, int firstRow, Texture to, int left)
    {
        var rowLength = from.Width * Texture.BytesPerPixel;
        for (var row = 0; row < to.Height; row++)
        {
            var start = (row * to.Width + left) * Texture.BytesPerPixel;
            from.Pixels.Slice((firstRow + row) * rowLength, rowLength).CopyTo(to.Pixels[start..]);
        }
    }
}
