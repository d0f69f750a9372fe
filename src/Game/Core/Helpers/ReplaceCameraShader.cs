namespace Tumbleway.Game;

/// <summary>Makes the camera on its object draw everything with one shader.</summary>
public sealed class ReplaceCameraShader : Component
{
    /// <summary>Its name in the folder Shaders.</summary>
    public string m_shader = "";

    protected override void Created() => Owner.Require<Camera>().ReplacementShader = m_shader;
}
