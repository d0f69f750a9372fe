namespace Tumbleway.Game;

/// <summary>Stand-in: the registry of pets; it is empty so far.</summary>
public sealed class PetManager
{
    public static PetManager SharedPetManager { get; } = new();

    /// <summary>The item id of the pet on board, or -1.</summary>
    public int m_OnBoatPetId { get; set; } = -1;

    public void Initialize(PetInf inf) { }

    public IPayData? getPetAttributeByItemID(int itemID) => null;

    /// <summary>The id of a pet's skill; -1 without one.</summary>
    public int SkillOf(int itemID) => -1;

    public IPayData? getPetAttributeByIndex(int index) => null;
}
