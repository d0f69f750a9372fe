namespace Tumbleway.Game;

public enum FeedResult
{
    InsufficientFood,
    ReachToMaxLevel,
    EvoLimited,
    Success,
}

/// <summary>What can be done to pets without paying. No flow does so.</summary>
public static class PetCare
{
    extension(PetManager pets)
    {
        /// <summary>Pets grow by tokens, and are never hungry.</summary>
        public FeedResult FeedPet(int petId) => FeedResult.EvoLimited;

        /// <returns>The pet's level afterwards; 0 for one that is unknown.</returns>
        public int PetLevelUpTo(int petId, int level)
        {
            if (pets.GetPetAttribute(petId) is not { } pet)
            {
                return 0;
            }
            if (pet.Iitem.Level < level)
            {
                ItemManager.instance.UpgradeItemTo(pet.m_Config.m_PetId, Math.Min(level, pet.m_Config.maxLevel));
            }
            return pet.Iitem.Level;
        }

        public EvoResult PetEvolveToMax(int petId)
        {
            pets.PetLevelUpTo(petId, int.MaxValue);
            return EvoResult.Success;
        }

        /// <summary>Nobody owns a pet any more. What was bought at each level stays noted.</summary>
        public void OnResetAllPetData()
        {
            using var together = Settings.Together();
            foreach (var pet in pets.IData)
            {
                ItemManager.instance.AddItem(pet.Iitem.itemId, -pet.Iitem.Count);
                ItemManager.instance.UpgradeItemTo(pet.Iitem.itemId, 1);
            }
        }
    }
}
