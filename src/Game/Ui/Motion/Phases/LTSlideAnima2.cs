namespace Tumbleway.Game;

/// <summary>Slides its target in a line, with an even acceleration.</summary>
public class LTSlideAnima2 : LineAnima
{
    public Vector3 startPos;
    public Vector3 endPos;

    /// <summary>Units a second, and how many more each second.</summary>
    public float startSpeed;
    public float accelerate;

    /// <summary>It keeps its height.</summary>
    public bool horizon;

    private Vector3 mCurPos;
    private Vector3 speed;

    public override AnimaType getAnimaType => AnimaType.POSITION;

    /// <summary>The square of the share of the way that is covered.</summary>
    protected float Covered =>
        Vector3.DistanceSquared(mCurPos, From) / MathF.Max(float.Epsilon, Vector3.DistanceSquared(To, From));

    public void init(Vector3 startPos, Vector3 endPos, float startSpeed, float accelerate)
    {
        (this.startPos, this.endPos, this.startSpeed, this.accelerate) = (startPos, endPos, startSpeed, accelerate);
        mCurPos = startPos;
    }

    protected override void onAnimaStart()
    {
        base.onAnimaStart();
        HeadBetween(startPos, endPos);
        if (horizon)
        {
            var height = Owner.LocalPosition.Y;
            Head(From with { Y = height }, To with { Y = height });
        }
        speed = Direction * startSpeed;
        mTrans.LocalPosition = mCurPos = From;
    }

    protected override void onUpdate(float deltaTime)
    {
        speed += Direction * deltaTime * accelerate;
        mCurPos += mCurve == CURVE.LINE ? speed * deltaTime : Vector3.Zero;
        var hasArrived = IsBeyond(mCurPos);
        mTrans.LocalPosition = hasArrived ? To : mCurPos;
        if (hasArrived)
        {
            stop();
        }
    }
}

/// <summary>A slide that scales with the way it has covered.</summary>
public class LTSlideScaleAnima : LTSlideAnima2
{
    public Vector3 startScale = Vector3.One;
    public Vector3 endScale = Vector3.One;

    /// <summary>Above 0: where on the way it has its largest size and turns back to the first one.</summary>
    public float revertProgress;

    private Vector3 oriScale;
    private Vector3 destScale;

    protected override void onAnimaStart()
    {
        base.onAnimaStart();
        (oriScale, destScale) = mStatus == AnimaStatus.INTRO ? (startScale, endScale) : (endScale, startScale);
        mTrans.LocalScale = oriScale;
    }

    protected override void onUpdate(float deltaTime)
    {
        var rate = Covered;
        mTrans.LocalScale = revertProgress <= 0 ? Vectors.Blend(oriScale, destScale, rate)
            : rate < revertProgress ? Vectors.Blend(oriScale, destScale, rate / revertProgress)
            : Vectors.Blend(destScale, oriScale, 1 - (1 - rate) / revertProgress);
        base.onUpdate(deltaTime);
    }

    protected override void onAnimationEnd() => mTrans.LocalScale = revertProgress > 0 ? oriScale : destScale;
}

/// <summary>A slide that scales and turns with the way it has covered.</summary>
public sealed class LTSlideScaleRotAnima : LTSlideScaleAnima
{
    /// <summary>Degrees.</summary>
    public float rotaTotal;

    public Vector3 rotaDiect = Vector3.UnitY;

    protected override void onAnimaStart()
    {
        mTrans.LocalEuler = Vector3.Zero;
        base.onAnimaStart();
    }

    protected override void onUpdate(float deltaTime)
    {
        mTrans.LocalEuler = rotaTotal * Maths.Clamp01(Covered) * rotaDiect;
        base.onUpdate(deltaTime);
    }

    protected override void onAnimationEnd()
    {
        mTrans.LocalEuler = Vector3.Zero;
        base.onAnimationEnd();
    }
}
