namespace Tumbleway.Game;

/// <summary>Marks something as an advert in the player's language.</summary>
public sealed class ChangeADS : Component
{
    private const string Advert = "广告";

    protected override void Started()
    {
        Owner.Get<Label>()?.Text = Advert;
        Owner.Get<WorldText>()?.Text = GameHelper.GetStrByCHS(Advert);
    }
}
