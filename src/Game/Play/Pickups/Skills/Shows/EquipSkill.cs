/*
 * Swings a camera round a target while the run is paused. RotateIn saves the main camera's view,
 * applies the show's own and pauses; Step then moves curTime, from which GetCameraPosition works
 * out where the camera belongs. RotateOut runs the same path backwards. The show doesn't end by
 * itself when the time is up: the caller has to call OnClose, which restores view and run.
 */
namespace Tumbleway.Game;

/// <summary>
/// The camera show of a weapon's skill: the run waits while the camera swings half round a point, and back. The skill tells it when.
/// </summary>
public sealed class EquipSkill : OnlyOne<EquipSkill>
{
    private const float HalfTurn = 180;

    /// <summary>What the camera circles and looks at.</summary>
    public SceneObject target = null!;
    public ParticleEmitter? particle;
    public SceneObject? bg;
    public SceneObject? lightEffect;

    public float height;
    public float radius;

    /// <summary>Seconds in which the camera swings in, and out again.</summary>
    public float timeIn;
    public float timeOut;

    /// <summary>What the camera sees during the show.</summary>
    public Colour backgroundColor = Colour.Black;
    public LayerMask cullingMask = LayerMask.All;
    public float fieldOfView = 60;

    private CameraAttribute? tmpAttribute;
    private float curTime;

    public bool startGame { get; private set; }
    public bool isRotateIn { get; private set; }

    /// <summary>
    /// Rises from 0 to 1 on the way in and falls back to 0 on the way out, because RotateOut starts
    /// curTime at timeOut.
    /// </summary>
    private float Percent => Maths.ShareOf(0, isRotateIn ? timeIn : timeOut, curTime);

    public void RotateIn()
    {
        (startGame, isRotateIn, curTime) = (true, true, 0);
        if (Camera.Main is { } camera)
        {
            // Close one show before starting the next, or this saves the show's own view as the
            // one to restore.
            tmpAttribute = CameraAttribute.Of(camera);
            new CameraAttribute(backgroundColor, cullingMask, fieldOfView).ApplyTo(camera);
        }
        ShowStage(true);
        Master.GameState = GameState.Pause;
    }

    public void RotateOut()
    {
        (isRotateIn, curTime) = (false, timeOut);
        particle?.Stop();
        particle?.Clear();
        particle?.Owner.Active = false;
    }

    public void OnClose()
    {
        if (!startGame)
        {
            return;
        }
        startGame = false;
        if (Camera.Main is { } camera)
        {
            tmpAttribute?.ApplyTo(camera);
        }
        ShowStage(false);
        // A state that something else has set in the meantime stays.
        if (Master.GameState == GameState.Pause)
        {
            Master.GameState = GameState.Running;
        }
    }

    public Vector3 GetCameraPosition()
    {
        // With timeOut 2 and curTime 0.5 on the way out, the share is 0.25 and the turn 45
        // degrees.
        var direction = target.Rotation * Rotations.AroundAxis(Vector3.UnitY, Percent * HalfTurn) * target.Forward;
        return target.Position + Vector3.UnitY * height + direction * radius;
    }

    protected override void Step()
    {
        if (!startGame)
        {
            return;
        }
        if (!isRotateIn)
        {
            curTime = MathF.Max(0, curTime - Clock.Delta);
        }
        else if (curTime < timeIn && (curTime += Clock.Delta) >= timeIn)
        {
            // Reached once per swing in, as time is added only below timeIn, so the particles
            // don't restart at each step.
            curTime = timeIn;
            particle?.Owner.Active = true;
            particle?.Restart();
        }
    }

    private void ShowStage(bool isShown)
    {
        bg?.Active = isShown;
        lightEffect?.Active = isShown;
    }
}
