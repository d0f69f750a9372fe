namespace Tumbleway.Game;

/// <summary>A hero who is never sold: what they are won by, and the way there.</summary>
public sealed class EarnedHero
{
    private static readonly EarnedHero Luma = new("VipWeek", "VipWeekTitle", "LumaWays", "LumaSoon", UIPackageNewSubScription.Show);
    private static readonly EarnedHero Nimba = new(
        "Rank", "RankTitle", "RankLead", "RankLead", static closed => UIRank.Show(false, true, closed));

    private readonly string door;
    private readonly string title;
    private readonly string lead;
    private readonly string soon;
    private readonly Action<CallBack_Void?> show;

    /// <param name="door">
    /// As long as a new player hasn't found it, the hero only says that they will come: with <paramref name="soon"/>.
    /// </param>
    private EarnedHero(string door, string title, string lead, string soon, Action<CallBack_Void?> show) =>
        (this.door, this.title, this.lead, this.soon, this.show) = (door, title, lead, soon, show);

    /// <summary>What the button that leads there says.</summary>
    public string Title => title;

    public string Lead => IsFound ? lead : soon;

    /// <summary>The player has come as far as the screen where the hero is won.</summary>
    public bool IsFound => Unfolding.Has(door);

    /// <summary>Null for a hero who has a price.</summary>
    public static EarnedHero? Of(RoleAttr role) => (ItemID)role.itemID switch
    {
        ItemID.Role2 => Luma,
        ItemID.Role5 => Nimba,
        _ => null,
    };

    /// <summary>Opens the screen, and calls back when it closes.</summary>
    public void Show(CallBack_Void? closed)
    {
        if (IsFound)
        {
            show(closed);
        }
        else
        {
            GameHelper.ShowAlertTip(soon);
            closed?.Invoke();
        }
    }
}
