namespace Tumbleway.Game;

/// <summary>A monkey for the menus' scenery, which swings by once, a while after the scene is shown.</summary>
public sealed class StartSceneMonkey : Component
{
    private const float DelaySeconds = 2;

    public ClipPlayer ani = null!;

    protected override void Activated() => this.StartRoutine(SwingBy());

    private IEnumerator<Wait> SwingBy()
    {
        yield return Wait.Seconds(DelaySeconds);
        ani.Owner.Active = true;
        ani.Restart("fly");
    }
}
