namespace Tumbleway.Game;

/// <summary>Shows one of two sets of objects, by whether the result screen makes offers.</summary>
public sealed class UIMobileHelper : Component
{
    public List<SceneObject> m_listMobile = [];
    public List<SceneObject> m_listMobileNot = [];

    public static bool m_isShowMobile => !ButtonPayConfig.s_isGlobalOpen && GameHelper.GetIntParamNet("PackageGameShow", 0) != 1;

    protected override void Activated()
    {
        m_listMobile.ForEach(other => other.Active = m_isShowMobile);
        m_listMobileNot.ForEach(other => other.Active = !m_isShowMobile);
    }
}
