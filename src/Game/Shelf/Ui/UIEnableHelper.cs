namespace Tumbleway.Game;

/// <summary>Shows other objects whenever it is shown.</summary>
public sealed class UIEnableHelper : Component
{
    public List<SceneObject> m_listObject = [];

    protected override void Activated() => m_listObject.ForEach(other => other.Active = true);
}
