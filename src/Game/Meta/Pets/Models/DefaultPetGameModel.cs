namespace Tumbleway.Game;

/// <summary>The picture on a stand in the world.</summary>
public sealed class DefaultPetGameModel : BasicDefaultPetModel
{
    private const string Folder = "Sprites/";
    private const string Egg = "Pets/Egg";

    public Picture spLogo = null!;

    public override void BindPet(int petId)
    {
        base.BindPet(petId);
        var portrait = petId < FirstPet ? Egg : GameHelper.splitByIndex(ItemManager.instance.GetItem(petId).spriteName, 0);
        spLogo.Texture = Texture.Load(Folder + portrait);
    }

    protected override void Created() => rlLogo = spLogo.Owner;
}
