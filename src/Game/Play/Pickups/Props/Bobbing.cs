namespace Tumbleway.Game;

/// <summary>The gentle up and down of things that float over the road. Neighbours are out of step with each other.</summary>
public static class Bobbing
{
    private const float Height = 0.3f;

    public static void Bob(this SceneObject thing, Curve wave, float restHeight) => thing.LocalPosition = thing.LocalPosition with
    {
        Y = restHeight + wave.Evaluate(Clock.Time + thing.Position.X + thing.Position.Z) * Height,
    };
}
