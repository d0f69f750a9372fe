/*
 * Takes a camera's background, layers and field of view as one value, so that they can be changed
 * and later put back.
 */
namespace Tumbleway.Game;

/// <summary>How a camera shows a scene.</summary>
public record struct CameraAttribute(Colour backgroundColor, LayerMask cullingMask, float fieldOfView)
{
    public static CameraAttribute Of(Camera camera) => new(camera.Background, camera.Layers, camera.FieldOfView);

    public readonly void ApplyTo(Camera camera) =>
        (camera.Background, camera.Layers, camera.FieldOfView) = (backgroundColor, cullingMask, fieldOfView);
}
