namespace Tumbleway.Game;

/// <summary>Hangs upright on something that turns, like the gondola of a big wheel, so that it can always be read.</summary>
public sealed class Upright : Component
{
    protected override void Activated() => Hang();

    protected override void LateStep() => Hang();

    private void Hang() => Owner.Rotation = Quaternion.Identity;
}
