namespace Tumbleway.Game;

/// <summary>Shows a pet's picture where its model isn't there.</summary>
public abstract class BasicDefaultPetModel : Component
{
    private const int FirstPet = (int)ItemID.Pet1;

    public int petId { get; private set; }

    /// <summary>The object with the picture.</summary>
    public SceneObject? rlLogo { get; protected set; }

    /// <summary>The first form's. What is no pet yet is still a surprise.</summary>
    protected string Portrait => petId < FirstPet ? GiftController.Surprise : ItemManager.instance.GetItem(petId).PictureIn(0);

    public virtual void BindPet(int petId) => this.petId = petId;
}
