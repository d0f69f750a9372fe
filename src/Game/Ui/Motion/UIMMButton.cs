namespace Tumbleway.Game;

/// <summary>Puts a button at a set place whenever it is shown.</summary>
public sealed class UIMMButton : Component
{
    public Vector3 m_vec3Positon;

    public static bool s_isButtonMove => true;

    protected override void Activated() => Owner.LocalPosition = m_vec3Positon;
}
