namespace Tumbleway.Game;

/// <summary>Lets a clip's event make things vanish.</summary>
public sealed class PreviewSetScale : Component
{
    public List<SceneObject> m_list = [];

    public void SetScaleZero() => m_list.ForEach(static thing => thing.LocalScale = Vector3.Zero);
}
