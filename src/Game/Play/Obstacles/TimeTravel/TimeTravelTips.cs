namespace Tumbleway.Game;

/// <summary>Says where one is, under the sea.</summary>
public sealed class TimeTravelTips : Component
{
    private const int UnderTheSea = 6;

    protected override void ContactBegan(Shape other)
    {
        if (other.Owner.Tag == Tags.Player && GroundManager.instance is { SubMapcityID: UnderTheSea } && GameHelper.isFromLoading)
        {
            GameHelper.ShowAlertTipStright(GameHelper.GetStrByKey("KeyUnderWorldTip"));
        }
    }
}
