/*
 * Signals through isAcc whether a burst starts or stops; the other values have defaults, so
 * passing false alone builds an event with no runner or recorder.
 */
namespace Tumbleway.Game;

/// <summary>A runner begins or ends a burst of speed.</summary>
public sealed class CharacterAccEvent(
    bool isAcc,
    CharacterControl? characterCtrl = null,
    float accTime = 0,
    CameraParameterRecorder? recorder = null,
    bool speedUp = false) : GameEvent(Name)
{
    public const string Name = "CHARACTER_ACC_EVT";

    public bool isAcc = isAcc;
    public CharacterControl? characterCtrl = characterCtrl;
    public float accTime = accTime;
    public CameraParameterRecorder? recorder = recorder;
    public bool speedUp = speedUp;
}
