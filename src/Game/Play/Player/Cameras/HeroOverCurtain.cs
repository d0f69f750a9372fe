namespace Tumbleway.Game;

/// <summary>
/// Draws the hero over the curtain that hides a change of road, so that its clouds pass behind them and nobody is lost from sight. It
/// leaves with the curtain.
/// </summary>
public sealed class HeroOverCurtain : Component
{
    private const float Nearest = 0.3f;
    private const float Farthest = 60;

    /// <summary>Metres in one step that only a change of road brings about.</summary>
    private const float Leap = 1;

    /// <summary>How quickly the hero glides from where the leap found them to where the new road has them, per second.</summary>
    private const float GlideDamp = 9;

    private Camera chase = null!;
    private Camera view = null!;
    private SceneObject hero = null!;
    private Vector3 place;

    /// <summary>How far from their place the hero is still drawn.</summary>
    private Vector3 lag;

    private Vector3 Place => chase.Owner.PointToLocal(hero.Position);

    // After the chase camera has found its place.
    protected override int StepOrder => 101;

    public static void Show(PlayerControl hero)
    {
        if (CameraFollow.Instance is not { } follow)
        {
            return;
        }
        var eye = new SceneObject(nameof(HeroOverCurtain), follow.cam.Owner);
        var view = eye.Add<Camera>(camera =>
        {
            (camera.Only, camera.OverInterface, camera.Clear) = (hero.container, true, ClearMode.DepthOnly);
            (camera.Near, camera.Far, camera.ShadowDistance) = (Nearest, Farthest, 0);
            camera.FieldOfView = follow.cam.FieldOfView;
        });
        eye.Add<HeroOverCurtain>(self =>
        {
            (self.chase, self.view, self.hero) = (follow.cam, view, hero.container);
            self.place = self.Place;
        });
    }

    protected override void LateStep()
    {
        var before = place;
        place = Place;
        lag = Vector3.Distance(before, place) > Leap ? before - place : lag * MathF.Exp(-GlideDamp * Clock.Delta);
        Owner.LocalPosition = -lag;
        view.FieldOfView = chase.FieldOfView;
        if (WhiteScreenUI.instance is not { Owner.IsActiveInWorld: true })
        {
            Owner.Destroy();
        }
    }
}
