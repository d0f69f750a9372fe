namespace Tumbleway.Game;

/// <summary>The cart without brakes in which the hero gets away from chasers. It rattles over the stones.</summary>
public sealed class ChaseCart : Component
{
    private const float Rattle = 0.05f;
    private const float Tilt = 1.6f;

    public SceneObject body = null!;

    protected override void LateStep()
    {
        body.Active = HeroDistances.IsRunAfterLevel
            && Master.GameState is GameState.Running or GameState.Pause or GameState.Die or GameState.LevelComplete
            && PlayerControl.Instance is { shipsContrl.IsInCart: true };
        if (body.Active && Master.IsGameRun)
        {
            var time = Clock.Time;
            body.LocalPosition = Vector3.UnitY * Rattle * MathF.Abs(MathF.Sin(time * 23));
            body.LocalEuler = new Vector3(0, 0, Tilt * MathF.Sin(time * 9.1f) * MathF.Sin(time * 2.3f));
        }
    }
}
