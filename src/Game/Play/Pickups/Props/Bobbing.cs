namespace Tumbleway.Game;

/// <summary>The gentle up and down of things that float over the road. Neighbours are out of step with each other.</summary>
public static class Bobbing
{
    private const float Height = 0.3f;

    public static Curve GetCurve() =>
        new([new(0, 0), new(0.25f, 0.5f), new(0.75f, -0.5f), new(1, 0)], WrapMode.PingPong, WrapMode.PingPong);

    public static void Bob(this SceneObject thing, Curve wave, float restHeight) => thing.LocalPosition = thing.LocalPosition with
    {
        Y = restHeight + wave.Evaluate(Clock.Time + thing.Position.X + thing.Position.Z) * Height,
    };
}
