using System.Runtime.InteropServices;

namespace Tumbleway.Game;

/// <summary>Flies its object along a Bezier curve in the parent's space, then reports and destroys the object.</summary>
public sealed class Bezier : Component
{
    public List<Vector3> m_curvePoint = [];
    public float m_duration = 1;
    public float m_delay = -0.1f;
    public Signal m_event = new();

    private float m_time;

    /// <summary>The factorial, which fits up to 12; 0 for a negative number.</summary>
    public static int calculate(int n)
    {
        if (n < 0)
        {
            Log.Error("n<0");
            return 0;
        }

        return BezierUtil.Factorial(n);
    }

    public void initWithVec3(Vector3 first, Vector3 middle, Vector3 last)
    {
        Owner.LocalPosition = first;
        m_curvePoint = [first, middle, last];
    }

    /// <summary>The list is shared, so the caller can move the points during the flight.</summary>
    public void initWithList(List<Vector3> list) => m_curvePoint = list;

    public Vector3 getCurrentPoint(float f) => MathUtils.BezierPoint(CollectionsMarshal.AsSpan(m_curvePoint), f);

    public float getProgress() => m_duration > 0 ? m_time / m_duration : 1;

    public void setDelay(float f) => m_delay = f;

    public void onFinish()
    {
        IsOn = false;
        m_event.Raise(Owner);
        Owner.Destroy();
    }

    protected override void Step()
    {
        if (m_delay > 0)
        {
            m_delay -= Clock.Delta;
        }
        else if (m_curvePoint.Count > 0)
        {
            m_time += Clock.Delta;
            Owner.LocalPosition = getCurrentPoint(Maths.Clamp01(getProgress()));
            if (getProgress() >= 1)
            {
                onFinish();
            }
        }
    }
}
