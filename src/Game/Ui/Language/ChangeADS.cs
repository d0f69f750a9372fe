namespace Tumbleway.Game;

/// <summary>Marks something as an advert in the player's language.</summary>
public sealed class ChangeADS : Component
{
    protected override void Started() => Owner.Get<Label>()?.Text = "广告";
}
