namespace Tumbleway.Game;

/// <summary>Hands back, once, what somebody spent on the first five pets when those grew for coins. The pets stay.</summary>
public static class PetRefund
{
    private const string CheckedKey = "NewVersionPet";
    private const int FirstOfToday = 36;

    /// <summary>How many purchases a level took then.</summary>
    private static readonly int[] OldUpgradetimes = [2, 3, 5, 6, 6, 1, 2, 3, 5, 6, 6, 1, 3, 4, 5, 6];

    /// <summary>Whoever starts today has bought nothing then.</summary>
    public static void NoteNewPlayer() => PlayerUtils.Save(CheckedKey, 1);

    /// <summary>For the title, each time that it opens.</summary>
    public static void Offer()
    {
        if (PlayerUtils.GetInt(CheckedKey) == 0)
        {
            using var together = Settings.Together();
            PlayerUtils.Save(CheckedKey, 1);
            if (UIMain.IsPastFirstLesson && Sum() is var (coins, diamonds) && coins + diamonds > 0)
            {
                CompensationPetUI.Show(diamonds, coins);
                return;
            }
        }
        CompensationPetUI.ShowPending();
    }

    public static (int Coins, int Diamonds) Sum()
    {
        var (coins, diamonds) = (0, 0);
        foreach (var pet in PetManager.instance.IData.OfType<PetAttribute>()
            .Where(static pet => pet.isGet() && pet.Iitem.itemId < FirstOfToday))
        {
            Add(pet.getPayConfigIDUnlock(), 1);
            for (var level = 0; level < pet.Iitem.Level; level++)
            {
                Add(PetAttribute.getOLDPayConfigIDUpgradeByLevel(level), OldUpgradetimes[Math.Min(level, OldUpgradetimes.Length - 1)]);
            }
        }
        return (coins, diamonds);

        void Add(int priceId, int times)
        {
            var price = PayConfigManager.getPayConfig(priceId);
            coins += times * (price?.priceInCoin ?? 0);
            diamonds += times * (price?.priceInDiamond ?? 0);
        }
    }
}
