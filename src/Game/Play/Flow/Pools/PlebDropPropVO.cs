namespace Tumbleway.Game;

/// <summary>Where, relative to the hero, a rival drops a prop.</summary>
[Inline]
public sealed class PlebDropPropVO
{
    public Vector3 pos;
    public Quaternion rot = Quaternion.Identity;
    public Vector3 scale = Vector3.One;
}
