namespace Tumbleway.Game;

/// <summary>
/// What set pieces change about the hero: pose, vessel, steering, control and the pace of time. Whatever ends a set piece early (a
/// fall, a revival, a flight, the end of the run) leaves by <see cref="Leave"/>, which puts all of it back.
/// </summary>
public sealed class WaysOfMoving(PlayerControl hero)
{
    private Action<AnimatorControl, bool>? pose;
    private SceneObject? vessel;

    /// <summary>Ends what a set piece is doing with the hero, such as a flying melon.</summary>
    private Action? interruption;

    public void Enter(Action<AnimatorControl, bool> pose, Template? vesselTemplate)
    {
        this.pose = pose;
        Strike(isOn: true);
        vessel = vesselTemplate?.Copy(hero.container);
    }

    /// <summary>A set piece that holds the hero says how to let go.</summary>
    public void Hold(Action interruption) => this.interruption = interruption;

    public void Release() => interruption = null;

    public void Leave()
    {
        var cut = interruption;
        interruption = null;
        cut?.Invoke();

        (hero.isBalanceShift, hero.isRowing) = (false, false);
        hero.isRoadSpline = false;
        vessel.OrNull()?.Destroy();
        vessel = null;
        if (pose is not null)
        {
            Strike(isOn: false);
            pose = null;
        }
    }

    private void Strike(bool isOn)
    {
        if (hero.HeroAnimation is { } figure)
        {
            pose?.Invoke(figure, isOn);
        }
    }
}
