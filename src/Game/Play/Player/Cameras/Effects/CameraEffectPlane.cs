namespace Tumbleway.Game;

/// <summary>Builds two hidden planes that cover a camera's picture: one for water drops, one for a rainbow.</summary>
public sealed class CameraEffectPlane : Component
{
    private const float DropletDepth = 1.4f;
    private const float RainbowDepth = 0.4f;

    public Camera? Cam;
    public Material? WaterDropletMat;
    public Material? SpeMat;

    public SceneObject? WaterDroplet { get; private set; }
    public SceneObject? Spe { get; private set; }

    /// <summary>A plane under the camera that fills its picture at that depth.</summary>
    public static SceneObject TouchBound(string name, float depth, Camera camera, Material? material)
    {
        var corner = camera.Owner.PointToLocal(camera.ViewportToWorld(new Vector3(1, 1, depth)));
        var plane = new SceneObject(name, camera.Owner) { Active = false };
        plane.SetLocalPose(Vector3.UnitZ * depth, Quaternion.Identity, new Vector3(2 * corner.X, 2 * corner.Y, 1));
        plane.Add<MeshRenderer>(quad =>
            (quad.Shape, quad.Material, quad.CastsShadow) = (BasicShape.Quad, material ?? quad.Material, false));
        return plane;
    }

    protected override void Created()
    {
        if (Cam is not null)
        {
            WaterDroplet = TouchBound("UI_WaterDroplet", DropletDepth, Cam, WaterDropletMat);
            Spe = TouchBound("Rainbow", RainbowDepth, Cam, SpeMat);
            Spe.Layer = Layer.UI;
        }
    }
}
