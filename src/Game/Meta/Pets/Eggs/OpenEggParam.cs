namespace Tumbleway.Game;

/// <summary>Where a wish to open eggs comes from. It decides which eggs.</summary>
public enum OpenEggFrom
{
    Normal,
    Exchange_Pet,
    Evolue_Pet,
    Role_Fragment,
    Role_Upgrade_Fragment,
    Weapon_Page,
}

public enum EggType
{
    /// <summary>One egg.</summary>
    Normal = 1,

    /// <summary>Ten at once.</summary>
    Advanced = 2,
}

public enum EnterPetFrom
{
    Normal,
    BOSS_ACTIVITY,
    ACTIVITY_LEVEL,
    Other,
}

/// <summary>A wish to open eggs.</summary>
/// <param name="requireItemId">What the player collects.</param>
/// <param name="fragmentId">Its fragments.</param>
/// <param name="fragmentCout">How many of them make one.</param>
public readonly record struct OpenEggParam(
    OpenEggFrom from, int requireItemId, int fragmentId, int fragmentCout, EnterPetFrom mFromPage = EnterPetFrom.Normal)
{
    /// <summary>The eggs with the lamplighter's fragments.</summary>
    public static OpenEggParam Luma { get; } = new(OpenEggFrom.Role_Fragment, 101, 1047, 100);

    private const int FragmentsPerToken = 5;

    public Item Required => ItemManager.instance.GetItem(requireItemId);

    public Item Fragment => ItemManager.instance.GetItem(fragmentId);

    /// <summary>A fragment of what the player has already.</summary>
    public bool IsSpare(int itemId) => itemId == fragmentId && Required.Count > 0;

    /// <summary>How many of that fragment make what the player still lacks; 0 for anything else.</summary>
    public int PiecesFor(int itemId) => itemId == fragmentId && Required.Count == 0 ? fragmentCout : 0;

    /// <summary>What comes in place of spare fragments: pet coins.</summary>
    public static Item TokensFor(int fragments) =>
        ItemManager.instance.CloneItem(ItemID.Suipian1, Math.Max(1, fragments / FragmentsPerToken));

    /// <summary>Shows what the fragments have become.</summary>
    public void Welcome() => UIUnlocked.Welcome(Required);
}
