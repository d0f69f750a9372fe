namespace Tumbleway.Game;

/// <summary>Shakes the preview's camera.</summary>
public sealed class PreviewCamera : Component
{
    private const float Randomness = 90;

    public SceneObject m_shake = null!;
    public float duration = 1;
    public Vector3 strength = Vector3.One;
    public int vibrato = 10;

    public void shake() => Tweens.ShakePosition(m_shake, duration, strength, vibrato, Randomness);
}
