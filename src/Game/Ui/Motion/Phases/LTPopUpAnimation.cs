/*
 * Scales and moves its target together, with the scale setting the pace. onAnimaStart picks both
 * ends of the phase and puts the target at the first. onUpdate adds speed to the scale and derives
 * the position from the share of the scale distance covered; once that is whole, it sets the far
 * end exactly and calls stop().
 */
namespace Tumbleway.Game;

/// <summary>Grows out of a place, perhaps that of another object, into its own.</summary>
public sealed class LTPopUpAnimation : LTAnimation
{
    public Vector3 startScale;
    public Vector3 endScale = Vector3.One;
    public Vector3 startPos = new(0, -350, 0);
    public Vector3 endPos;

    /// <summary>Where it comes from instead of <see cref="startPos"/>.</summary>
    public SceneObject? mTarget;
    public bool useTarget;

    /// <summary>Scale a second, and how much more each second.</summary>
    public float speed = 2;
    public float accelerata = 10;

    /// <summary>It leaves as fast as it last was.</summary>
    public bool outroSpeedAtEnd = true;

    private float mCurSpeed;
    private Vector3 oriScale;
    private Vector3 destScale;
    private Vector3 oriPos;
    private Vector3 destPos;

    public override AnimaType getAnimaType => AnimaType.SCALE;

    /// <summary>
    /// Read once at each phase start, so an mTarget that moves during the phase is not followed.
    /// With useTarget on but no mTarget, startPos serves.
    /// </summary>
    private Vector3 Source => useTarget && mTarget is { } place
        ? Matrix4x4.Invert(place.ToWorld, out var toLocal) ? Vector3.TransformNormal(place.Position, toLocal) : place.Position
        : startPos;

    protected override void onAnimaStart()
    {
        base.onAnimaStart();
        var isIntro = mStatus == AnimaStatus.INTRO;
        mCurSpeed = isIntro || !outroSpeedAtEnd ? speed : mCurSpeed;
        (oriScale, destScale) = isIntro ? (startScale, endScale) : (endScale, startScale);
        (oriPos, destPos) = isIntro ? (Source, endPos) : (endPos, Source);
        (mTrans.LocalPosition, mTrans.LocalScale) = (oriPos, oriScale);
    }

    protected override void onUpdate(float deltaTime)
    {
        mCurSpeed += accelerata * deltaTime;
        // The speed runs along the straight line between the two scales: from zero to One that is
        // about 1.73, not 1, so an even speed of 2 takes some 0.87 seconds.
        var scale = mTrans.LocalScale + (destScale - oriScale).Normalized * mCurSpeed * deltaTime;
        var (covered, distance) = (Vector3.Distance(scale, oriScale), Vector3.Distance(destScale, oriScale));
        if (covered >= distance)
        {
            (mTrans.LocalPosition, mTrans.LocalScale) = (destPos, destScale);
            stop();
        }
        else
        {
            (mTrans.LocalPosition, mTrans.LocalScale) = (Vector3.Lerp(oriPos, destPos, covered / distance), scale);
        }
    }
}
