namespace Tumbleway.Game;

/// <summary>Shows a pet's picture where its model isn't there.</summary>
public abstract class BasicDefaultPetModel : Component
{
    protected const string Unknown = "petGift";

    protected const int FirstPet = (int)ItemID.Pet1;

    public int petId { get; private set; }

    /// <summary>The object with the picture.</summary>
    public SceneObject? rlLogo { get; protected set; }

    public virtual void BindPet(int petId) => this.petId = petId;
}
