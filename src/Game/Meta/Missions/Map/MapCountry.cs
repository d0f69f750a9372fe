namespace Tumbleway.Game;

/// <summary>
/// The little world behind a level map, seen from above. It stands by itself, far below the road, and has its own camera and light;
/// while it shows, the hub's camera rests.
/// </summary>
public sealed class MapCountry : Component
{
    private static readonly Vector3 FarBelow = new(0, -3000, 0);

    public Camera View = null!;
    public JourneyRoad Road = null!;

    /// <summary>The shares of the road's length at which the first and the last level lie.</summary>
    public Vector2 Stretch = new(0.1f, 0.9f);

    /// <summary>Where something lies on the canvas.</summary>
    /// <param name="step">0 is the first level of the map, 1 the second; what lies between two has a fraction.</param>
    public Vector2 PlaceOf(float step) => Canvas.FromScreen(
        View.WorldToScreen(Road.At(float.Lerp(Stretch.X, Stretch.Y, step / (UIMapManager.LevelsOfAMap - 1)))).AsVector2());

    protected override void Created() => (View.Only, Owner.Position) = (Owner, FarBelow);

    protected override void Activated() => SelectSceneControl.Insatance?.camera.IsOn = false;

    protected override void Deactivated() => SelectSceneControl.Insatance.OrNull()?.camera.IsOn = true;
}
