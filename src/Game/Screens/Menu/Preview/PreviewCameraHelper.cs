namespace Tumbleway.Game;

/// <summary>Makes a camera film its own stage for the panels.</summary>
public sealed class PreviewCameraHelper : Component
{
    public Camera m_camera = null!;

    protected override void Activated() => (m_camera.Only, m_camera.Target) = (Owner.Root, ScenesPreview.Film);
}
