namespace Tumbleway.Game;

/// <summary>A toy planet that stays under the previewed hero and rolls as far as the hero flies, so the way never ends.</summary>
public sealed class PreviewGround : Component
{
    public SceneObject Planet = null!;

    /// <summary>Of the planet, in metres.</summary>
    public float Radius = 10;

    protected override void LateStep()
    {
        var along = PreviewPlayer.instance?.getModel().OrNull()?.Position.Z ?? Owner.Position.Z;
        var rolled = MathF.Max(0, along - Owner.Position.Z);
        Owner.Position = Owner.Position with { Z = along };
        Planet.LocalRotation = Rotations.FromEuler(-float.RadiansToDegrees(rolled / Radius), 0, 0) * Planet.LocalRotation;
    }
}
