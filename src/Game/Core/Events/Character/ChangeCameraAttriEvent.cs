/*
 * Carries a new camera view under one tag, either as four numbers or as an angle with an offset.
 * Reused refills one static object, while UsualView is a separate instance that refilling leaves
 * alone.
 */
namespace Tumbleway.Game;

/// <summary>The chase camera takes another view of the player.</summary>
public sealed class ChangeCameraAttriEvent(float shiftAngle, float heightMulti, float distanceMulti, float lookHeight)
    : GameEvent(Name)
{
    public const string Name = "CHANGE_CAMERA_ATTRI_EVT";

    /// <summary>Back to how the camera follows.</summary>
    public static readonly ChangeCameraAttriEvent UsualView = new(0, 1, 1, 0);

    private static ChangeCameraAttriEvent? reused;

    public float shiftAngle = shiftAngle;
    public Vector3 delta;
    public float heightMulti = heightMulti;
    public float distanceMulti = distanceMulti;
    public float lookHeight = lookHeight;

    /// <summary>
    /// Both multipliers become 0 here, unlike the 1 and 1 of UsualView.
    /// </summary>
    public ChangeCameraAttriEvent(float shiftAngle, Vector3 delta) : this(shiftAngle, 0, 0, 0) => this.delta = delta;

    public static ChangeCameraAttriEvent Reused(float shiftAngle, float heightMulti, float distanceMulti, float lookHeight)
    {
        // Later calls overwrite this same object, so an event obtained earlier changes too.
        reused ??= new(shiftAngle, heightMulti, distanceMulti, lookHeight);
        (reused.shiftAngle, reused.heightMulti) = (shiftAngle, heightMulti);
        (reused.distanceMulti, reused.lookHeight) = (distanceMulti, lookHeight);
        return reused;
    }
}
