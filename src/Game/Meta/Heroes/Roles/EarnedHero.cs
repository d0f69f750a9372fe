namespace Tumbleway.Game;

/// <summary>A hero who is never sold: what they are won by, and the way there.</summary>
/// <param name="Title">What the button that leads there says.</param>
/// <param name="Show">Opens the screen, and calls back when it closes.</param>
public sealed record EarnedHero(string Title, string Lead, Action<CallBack_Void?> Show)
{
    private static readonly EarnedHero Luma = new("VipWeekTitle", "VipWeekLead", UIPackageNewSubScription.Show);
    private static readonly EarnedHero Nimba = new("RankTitle", "RankLead", static closed => UIRank.Show(false, true, closed));

    /// <summary>Null for a hero who has a price.</summary>
    public static EarnedHero? Of(RoleAttr role) => (ItemID)role.itemID switch
    {
        ItemID.Role2 => Luma,
        ItemID.Role5 => Nimba,
        _ => null,
    };
}
