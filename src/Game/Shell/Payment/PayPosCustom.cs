namespace Tumbleway.Game;

/// <summary>The screen on which a payment is made.</summary>
public enum PayPosCustom
{
    AUTO = -3,
    VipScreen = 13,
    EggLottery = 111,
}
