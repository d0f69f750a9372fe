/*
 * Turns the main camera's background black for FlashSeconds and then restores its clear mode.
 */
namespace Tumbleway.Game;

/// <summary>Lets a cue black out the sky for a moment.</summary>
public sealed class PropMatchCameraEventReceiver : Component
{
    private const float FlashSeconds = 0.3f;

    public void playScreenFlash()
    {
        // A second flash during the first would note the black mode as the one to restore, and the
        // sky would stay away.
        if (Camera.Main is { } camera && !this.IsRoutineRunning(nameof(Flash)))
        {
            this.StartRoutine(Flash(camera));
        }
    }

    private static IEnumerator<Wait> Flash(Camera camera)
    {
        var camFlags = camera.Clear;
        (camera.Clear, camera.Background) = (ClearMode.Colour, Colour.Black);
        yield return Wait.Seconds(FlashSeconds);
        camera.Clear = camFlags;
    }
}
