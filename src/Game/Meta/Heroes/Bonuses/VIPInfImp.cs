namespace Tumbleway.Game;

/// <summary>What the VIP module needs to know of the bonus table.</summary>
public sealed class VIPInfImp : VIPInf
{
    public string GetAdditionDesc(int additionId) => AdditionManager.instance.GetAddition(additionId)?.desc ?? "";

    /// <summary>The daily revives of all VIP levels that the player owns.</summary>
    public int getAdditionresurrection() => VIPManager.instance.OwnedTiers
        .Sum(tier => (int)(AdditionManager.instance.GetAddition(tier.additionId)?.resurrectionAddValue ?? 0));
}
