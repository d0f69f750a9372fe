/*
 * Defines the events that tell where a runner goes: bounces, track changes, road pieces, spline
 * roads and rides. Each hands its tag to GameEvent and holds its details in public fields filled
 * by the constructor. The bounce event can also be had from Reused, which refills one static
 * object instead of allocating.
 */
namespace Tumbleway.Game;

/// <summary>A runner is thrown in an arc to a target.</summary>
public sealed class CharacterBounceEvent(
    Vector3 target,
    Vector3 startPos,
    float gravity,
    float speedX,
    CharacterControl playerControl,
    CameraParameterRecorder? recorder) : GameEvent(Name)
{
    public const string Name = "CHARACTER_BOUNCE_EVT";

    /// <summary>
    /// Holds on to the last runner and recorder until the next bounce replaces them.
    /// </summary>
    private static CharacterBounceEvent? reused;

    public Vector3 target = target;
    public Vector3 startPos = startPos;
    public float gravity = gravity;
    public float speedX = speedX;
    public CharacterControl playerControl = playerControl;
    public CameraParameterRecorder? recorder = recorder;

    /// <summary>
    /// A second call overwrites the target and runner of the first, so a listener that needs them
    /// later must copy the values out.
    /// </summary>
    public static CharacterBounceEvent Reused(
        Vector3 target, Vector3 startPos, float gravity, float speedX, CharacterControl playerControl,
        CameraParameterRecorder? recorder)
    {
        // The constructor runs only on the first call; a field added to this event must also be
        // assigned below, or it keeps its first value.
        reused ??= new(target, startPos, gravity, speedX, playerControl, recorder);
        (reused.target, reused.startPos, reused.gravity) = (target, startPos, gravity);
        (reused.speedX, reused.playerControl, reused.recorder) = (speedX, playerControl, recorder);
        return reused;
    }
}

/// <summary>A runner is sent onto another track.</summary>
public sealed class CharacterChangeTrackEvent(int targetTrackId, CharacterControl characterCtrl) : GameEvent(Name)
{
    public const string Name = "CHARACTER_CHNAGE_TRACK_EVT";

    public int targetTrackId = targetTrackId;
    public CharacterControl characterCtrl = characterCtrl;
}

/// <summary>A runner enters a road piece.</summary>
public sealed class CharacterEnterGroundEvent(Ground ground, CharacterControl? playerControl = null) : GameEvent(Name)
{
    public const string Name = "CHARACTER_ENTER_GROUND_EVT";

    public Ground ground = ground;
    /// <summary>
    /// Null when the sender names no runner, so check it before use.
    /// </summary>
    public CharacterControl? playerControl = playerControl;
}

/// <summary>A runner enters or leaves a spline road.</summary>
public sealed class CharacterStateChangeEvent(
    CharacterStateType characterStateType,
    CharacterControl playerControl) : GameEvent(Name)
{
    public const string Name = "CHARACTER_STATE_CHANGE_EVT";

    public CharacterStateType characterStateType = characterStateType;
    public CharacterControl playerControl = playerControl;
}

/// <summary>The road begins or ceases to allow rides.</summary>
public sealed class GroundDriverEvent(bool isCanUseDriver, CharacterControl? playerControl = null) : GameEvent(Name)
{
    public const string Name = "GROUND_DRIVER_EVNET";

    public bool isCanUseDriver = isCanUseDriver;
    /// <summary>
    /// Optional as well: an event built from the flag alone leaves this null.
    /// </summary>
    public CharacterControl? playerControl = playerControl;
}
