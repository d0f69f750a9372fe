namespace Tumbleway.Game;

/// <summary>Bobs an obstacle on a wave whose phase depends on its place, so that neighbours ride the same one.</summary>
[Inline]
public sealed class WaveObstacleAttribute
{
    private static readonly Curve Swell = GetCurve();

    /// <summary>Height over phase.</summary>
    public Curve WaterClip = Swell;

    private SceneObject? self;
    private float restHeight;

    public static Curve GetCurve() =>
        new([new(0, 0), new(0.25f, 0.5f), new(0.75f, -0.5f), new(1, 0)], WrapMode.PingPong, WrapMode.PingPong);

    public void Init(SceneObject tr) => (self, restHeight) = (tr, tr.LocalPosition.Y);

    public void Update() =>
        self?.LocalPosition = self.LocalPosition with { Y = restHeight + HeightAt(self.Position) };

    private float HeightAt(Vector3 place) => WaterClip.Evaluate(Clock.Time + place.Z + place.X);
}
