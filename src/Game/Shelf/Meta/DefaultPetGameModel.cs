/*
 * Binds a pet through the base class first, then loads the texture that Portrait names and puts it
 * on the stand.
 */
namespace Tumbleway.Game;

/// <summary>The picture on a stand in the world.</summary>
public sealed class DefaultPetGameModel : BasicDefaultPetModel
{
    private const string Folder = "Sprites/";

    public Picture spLogo = null!;

    public override void BindPet(int petId)
    {
        base.BindPet(petId);
        spLogo.Texture = Texture.Load(Folder + Portrait);
    }

    protected override void Created() => rlLogo = spLogo.Owner;
}
