namespace Tumbleway.Game;

/// <summary>Repeats another object's movement at a rate of its own, as the far layers of a scrolling picture do.</summary>
public sealed class UIMoveHelper : Component
{
    public SceneObject m_objectTarget = null!;
    public float m_Fspeed = 1;

    private Vector3 m_vec3Postion;
    private Vector3 m_vec3TargetPosition;

    protected override void Created() => (m_vec3Postion, m_vec3TargetPosition) = (Owner.LocalPosition, m_objectTarget.LocalPosition);

    protected override void LateStep() =>
        Owner.LocalPosition = m_vec3Postion + (m_objectTarget.LocalPosition - m_vec3TargetPosition) * m_Fspeed;
}
