namespace Tumbleway.Game;

/// <summary>The registry of pets; it is empty so far.</summary>
public sealed class PetManager
{
    public static PetManager SharedPetManager { get; } = new();

    public IPayData? getPetAttributeByItemID(int itemID) => null;

    public IPayData? getPetAttributeByIndex(int index) => null;
}
