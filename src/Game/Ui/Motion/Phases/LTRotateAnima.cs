namespace Tumbleway.Game;

/// <summary>Turns its target by an angle.</summary>
public class LTRotateAnima : LTAnimation
{
    /// <summary>Degrees.</summary>
    public float rotateAngle;

    public Vector3 direct = Vector3.UnitZ;

    /// <summary>Degrees a second, and how many more each second.</summary>
    public float startSpeed;
    public float accelerate;

    protected float mCurSpeed;
    protected float mCurAngle;

    public override AnimaType getAnimaType => AnimaType.SCALE;

    protected override void onAnimaStart()
    {
        base.onAnimaStart();
        mCurSpeed = mStatus == AnimaStatus.INTRO ? startSpeed : -mCurSpeed;
        mCurAngle = 0;
    }

    protected override void onUpdate(float deltaTime)
    {
        mCurSpeed += deltaTime * accelerate;
        mCurAngle += deltaTime * mCurSpeed;
        Limit();
        mTrans.LocalEuler = mCurAngle * direct;
        if (mCurAngle >= rotateAngle)
        {
            stop();
        }
    }

    protected virtual void Limit() => mCurAngle = MathF.Abs(mCurAngle) > rotateAngle ? rotateAngle : mCurAngle;
}

/// <summary>Flips a card, and tells when it stands on edge, so that its other face can be shown.</summary>
public sealed class CardAnima : LTRotateAnima
{
    private bool isHalfDone;
    private OnHalfEvent? mHalfEvent;

    /// <param name="times">1 on edge, 2 at the end.</param>
    public delegate void OnHalfEvent(int times);

    public void SetHalfEvent(OnHalfEvent evt) => mHalfEvent = evt;

    protected override void onAnimaStart()
    {
        base.onAnimaStart();
        isHalfDone = false;
    }

    protected override void Limit()
    {
        var turned = MathF.Abs(mCurAngle);
        if (turned > rotateAngle)
        {
            mCurAngle = rotateAngle;
            mHalfEvent?.Invoke(2);
        }
        if (!isHalfDone && turned >= rotateAngle / 2)
        {
            mCurAngle = rotateAngle / 2;
            isHalfDone = true;
            mHalfEvent?.Invoke(1);
        }
    }
}
