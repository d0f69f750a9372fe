namespace Tumbleway.Game;

/// <summary>
/// Somebody heavy drops from the sky as the hero comes near, and the picture shakes. The overlay leaves for as long as it takes to look, and
/// so does what hangs or flies over the road before him.
/// </summary>
public sealed class ArrivalShow : Component
{
    private const float Height = 60;

    /// <summary>Whoever waits for the hero up there isn't seen, however high the picture is.</summary>
    private const float OutOfSight = 1000;

    /// <summary>Seconds in which the sky before him gets free, and fills again.</summary>
    private const float ClearingSeconds = 0.2f;

    /// <summary>The part that falls.</summary>
    public SceneObject falls = null!;

    /// <summary>How near the hero is when it begins, in metres.</summary>
    public float distance = 92;

    public float fallSeconds = 0.7f;
    public float shakeIntensity = 0.9f;
    public float shakeTime = 0.5f;

    /// <summary>Until the overlay is back.</summary>
    public float seconds = 1.7f;

    private float time;
    private bool hasBegun;

    /// <summary>The road waits for somebody who has yet to land: whatever is shown now would be taken away by that.</summary>
    public static bool IsAwaited => BossManager.IsBossRoad && !World.All<ArrivalShow>().Exists(static show => show.time >= show.seconds);

    protected override void Activated()
    {
        (time, hasBegun) = (0, false);
        falls.LocalPosition = Vector3.UnitY * OutOfSight;
    }

    protected override void Deactivated()
    {
        if (hasBegun && time < seconds)
        {
            ShowOverlay(true);
            ClearSky(0);
        }
        falls.LocalPosition = Vector3.Zero;
    }

    protected override void Step()
    {
        if (!hasBegun)
        {
            if (PlayerControl.Instance is not { } hero || Vector3.Distance(hero.Owner.Position, Owner.Position) > distance)
            {
                return;
            }
            hasBegun = true;
            ShowOverlay(false);
        }
        if (time >= seconds)
        {
            return;
        }

        var (before, fallen) = (time / fallSeconds, (time += Clock.Delta) / fallSeconds);
        falls.LocalPosition = Vector3.UnitY * Height * MathF.Max(0, 1 - fallen * fallen);
        ClearSky(Maths.Clamp01(MathF.Min(time, seconds - time) / ClearingSeconds));
        if (before < 1 && fallen >= 1)
        {
            CameraFollow.Instance?.ShakeCamera(shakeIntensity, shakeTime);
            MusicManager.PlayOneShotUI("hit");
        }
        if (time >= seconds)
        {
            ShowOverlay(true);
        }
    }

    private void ClearSky(float share) => Material.Globals.SetVector("_Arrival", new(distance, share, 0, 0));

    private static void ShowOverlay(bool isVisible)
    {
        if (Master.IsGameRun && GameRunUI.instance.OrNull() is { } overlay)
        {
            overlay.setVisibleForGame(isVisible);
        }
    }
}
