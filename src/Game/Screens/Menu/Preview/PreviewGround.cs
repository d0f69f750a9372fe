namespace Tumbleway.Game;

/// <summary>
/// A toy planet that stays under the previewed hero and rolls as far as the hero flies, so the way never ends. It is only there while it is
/// looked at.
/// </summary>
public sealed class PreviewGround : Component
{
    /// <summary>The path of the template that holds the planet, by that name.</summary>
    public string Set = "";

    /// <summary>Of the planet, in metres.</summary>
    public float Radius = 10;

    private SceneObject? scenery;
    private SceneObject? planet;

    protected override void Activated()
    {
        scenery = Template.Load(Set)?.Copy(Owner);
        planet = scenery?.Descendant("Planet");
    }

    protected override void LateStep()
    {
        var along = PreviewPlayer.instance?.getModel().OrNull()?.Position.Z ?? Owner.Position.Z;
        var rolled = MathF.Max(0, along - Owner.Position.Z);
        Owner.Position = Owner.Position with { Z = along };
        planet?.LocalRotation = Rotations.FromEuler(-float.RadiansToDegrees(rolled / Radius), 0, 0) * planet.LocalRotation;
    }

    protected override void Deactivated()
    {
        scenery.OrNull()?.Destroy();
        (scenery, planet) = (null, null);
    }
}
