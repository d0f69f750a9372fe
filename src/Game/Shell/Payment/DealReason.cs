namespace Tumbleway.Game;

/// <summary>Why a price is paid.</summary>
public enum DealReason
{
    Unlock = 0,
    Upgrade = 1,
    QuickUpgrade = 2,
    QuickReborn = 3,
    Other = 4,
    UnlockExtended = 5,
}
