namespace Tumbleway.Game;

/// <summary>Keeps the picture of a main camera out of a banner's way.</summary>
public sealed class AdaptCameraRect : Component
{
    private static Vector4 area = new(0, 0, 1, 1);

    /// <summary>
    /// The part of the screen that is left to the picture, for this camera and the next ones: left, bottom, width, height.
    /// </summary>
    public static void setCameraRect(Vector4 rect)
    {
        area = rect;
        Camera.Main?.Owner.Get<AdaptCameraRect>()?.Apply();
    }

    protected override void Activated() => Apply();

    private void Apply() => Owner.Require<Camera>().Viewport = area;
}
