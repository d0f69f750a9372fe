namespace Tumbleway.Game;

public enum EvoMode
{
    Normal,
    Advanced,
}

public enum EvoResult
{
    InsufficientPet,
    NonQualified,
    Success,
}

/// <summary>The stages of the menu models. They last until the game is closed, and have nothing to do with a pet's level.</summary>
public static class PetEvolution
{
    extension(PetManager pets)
    {
        public bool IsPetEvolvable(int petId) => pets.GetPetAttribute(petId) is { } pet && pet.m_EvoLevel < pet.m_Config.maxLevel;

        public EvoResult PetEvolve(int petId, EvoMode mode)
        {
            if (!pets.IsPetEvolvable(petId))
            {
                return EvoResult.NonQualified;
            }
            if (mode != EvoMode.Advanced)
            {
                return EvoResult.InsufficientPet;
            }

            pets.GetPetAttribute(petId)!.m_EvoLevel++;
            return EvoResult.Success;
        }
    }
}
