namespace Tumbleway.Game;

/// <summary>Gives an effect a lifetime, and destroys it early when its panel is hidden.</summary>
public sealed class UIOnDisableDestroy : Component
{
    public void init(float seconds) => Owner.Destroy(seconds);

    public void invoke_destroy() => Owner.Destroy();

    protected override void Deactivated() => invoke_destroy();
}
