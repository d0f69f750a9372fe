namespace Tumbleway.Game;

/// <summary>Follows a finger that rubs to and fro over a rival. Each time it turns back is a stroke.</summary>
public sealed class PlebSlide : Component
{
    private const float Reach = 1000;
    private const float Still = 1e-10f;

    /// <summary>The trail under the finger.</summary>
    public SceneObject? slideEffect;

    public Template? hurtEffect;

    private Camera? m_camera;
    private Func<bool>? m_callbackCondition;
    private Action? m_callback;
    private bool m_isTouch;
    private Vector3 m_vec3LastPosition;
    private Vector3 m_vec3Diretion;

    /// <param name="condition">Whether strokes count now. Null ends it all.</param>
    public void init(Func<bool>? condition, Action? stroke, Camera? camera)
    {
        (m_callbackCondition, m_callback, m_camera) = (condition, stroke, camera);
        (IsOn, m_isTouch) = (condition is not null, false);
        slideEffect?.Active = false;
    }

    public void UpdatePosition(Vector2 point)
    {
        if (m_camera?.RayThrough(point) is not { } ray || !Probe.Ray(ray.Origin, ray.Direction, out var hit, Reach, Layer.NPC))
        {
            m_isTouch = false;
            return;
        }
        slideEffect?.Position = hit.Point;
        var way = hit.Point - m_vec3LastPosition;
        if (!m_isTouch)
        {
            (m_isTouch, m_vec3LastPosition, m_vec3Diretion) = (true, hit.Point, Vector3.Zero);
        }
        else if (way.LengthSquared() > Still)
        {
            if (Vector3.Dot(m_vec3Diretion, way) <= 0)
            {
                m_callback?.Invoke();
                hurtEffect?.Copy(hit.Point, Quaternion.Identity);
            }
            (m_vec3Diretion, m_vec3LastPosition) = (way, hit.Point);
        }
    }

    protected override void Deactivated() => m_isTouch = false;

    protected override void Step()
    {
        var isCounting = m_callbackCondition?.Invoke() == true && Input.IsPointerDown;
        slideEffect?.Active = isCounting;
        if (isCounting)
        {
            UpdatePosition(Input.PointerPosition);
        }
        else
        {
            m_isTouch = false;
        }
    }
}
