namespace Tumbleway.Game;

/// <summary>Builds two hidden planes that cover a camera's picture: one for water drops, one for a rainbow.</summary>
public sealed class CameraEffectPlane : Component
{
    private const float DropletDepth = 1.4f;
    private const float RainbowDepth = 0.4f;

    /// <summary>Where a wide window shows more of the lens, in widths of the canvas.</summary>
    private static readonly int[] PlacesBeside = [-2, -1, 1, 2];

    public Camera? Cam;
    public Material? WaterDropletMat;
    public Material? SpeMat;

    public SceneObject? WaterDroplet { get; private set; }
    public SceneObject? Spe { get; private set; }

    /// <summary>A plane under the camera that covers a rectangle of the screen, in pixels; without one, its whole picture.</summary>
    public static SceneObject TouchBound(
        string name, float depth, Camera camera, Material? material, (Vector2 Min, Vector2 Max)? rectangle = null)
    {
        var (min, max) = rectangle is var (from, to) ? (from / Device.ScreenSize, to / Device.ScreenSize) : (Vector2.Zero, Vector2.One);
        Vector3 Corner(float right, float up) => camera.Owner.PointToLocal(
            camera.ViewportToWorld(new Vector3(float.Lerp(min.X, max.X, right), float.Lerp(min.Y, max.Y, up), depth)));

        var plane = CreatPlane(name, Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0), material);
        plane.SetParent(camera.Owner, keepWorldPose: false);
        plane.Active = false;
        return plane;
    }

    /// <summary>The corners go round clockwise from the one where the texture begins.</summary>
    public static SceneObject CreatPlane(string name, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Material? material)
    {
        var mesh = new Mesh(name);
        mesh.SetPositions([a, d, b, c]);
        mesh.SetNormals([-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ]);
        mesh.SetTextureCoordinates([Vector2.Zero, Vector2.UnitX, Vector2.UnitY, Vector2.One]);
        mesh.SetTriangles([0, 2, 1, 1, 2, 3]);

        var plane = new SceneObject(name);
        plane.Add<MeshRenderer>(quad => (quad.Mesh, quad.Material, quad.CastsShadow) = (mesh, material ?? quad.Material, false));
        return plane;
    }

    public static SceneObject CreateNewPlane() =>
        CreatPlane("NewPlane", new(1, 1, 0), new(-1, 1, 0), new(-1, -1, 0), new(1, -1, 0), null);

    protected override void Created()
    {
        if (Cam is not null)
        {
            WaterDroplet = TouchBound("UI_WaterDroplet", DropletDepth, Cam, WaterDropletMat);
            foreach (var side in PlacesBeside)
            {
                var left = new Vector2(Device.ScreenSize.X * side, 0);
                var plane = TouchBound("Beside", DropletDepth, Cam, WaterDropletMat, (left, left + Device.ScreenSize));
                plane.SetParent(WaterDroplet, keepWorldPose: false);
                plane.Active = true;
            }

            Spe = TouchBound("Rainbow", RainbowDepth, Cam, SpeMat);
            Spe.Layer = Layer.UI;
        }
    }
}
