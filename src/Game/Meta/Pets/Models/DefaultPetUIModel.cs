namespace Tumbleway.Game;

/// <summary>The picture in a panel.</summary>
public sealed class DefaultPetUIModel : BasicDefaultPetModel
{
    public Image spLogo = null!;

    public override void BindPet(int petId)
    {
        base.BindPet(petId);
        ImageUtil.SetSprite(spLogo, Portrait);
        spLogo.SetNativeSize();
    }

    protected override void Created() => rlLogo = spLogo.Owner;
}
