namespace Tumbleway.Game;

/// <summary>A pet that acts its own errand on the little stage. While it is out, its place there is empty.</summary>
public sealed class PetOnStage : Component
{
    /// <summary>The errand's clip keeps the pet that far below the stage until its turn.</summary>
    private const float OffStage = -5;

    private static SceneObject? Place => PreviewPet.instance.OrNull()?.Owner;

    protected override void Created()
    {
        var pet = Owner.Require<PetModelController>();
        pet.Init(pet.petId);
        pet.UpdatePetDressUI(pet.petLevel);
    }

    protected override void LateStep() => Place?.LocalScale = Owner.Parent!.LocalPosition.Y > OffStage ? Vector3.Zero : Vector3.One;

    protected override void Deactivated() => Place?.LocalScale = Vector3.One;
}
