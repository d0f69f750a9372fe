namespace Tumbleway.Game;

/// <summary>Turns and stretches a model of one metre, which lies along its owner's z axis, so that it reaches another object.</summary>
public sealed class RubberBand : Component
{
    public SceneObject end = null!;

    protected override void LateStep()
    {
        var way = end.Position - Owner.Position;
        Owner.Rotation = Rotations.Look(way);
        Owner.LocalScale = Owner.LocalScale with { Z = way.Length() };
    }
}
