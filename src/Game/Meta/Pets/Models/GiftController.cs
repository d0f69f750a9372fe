namespace Tumbleway.Game;

/// <summary>The picture of something that one can win.</summary>
public sealed class GiftController : Component
{
    public const string Surprise = "Pets/Egg";
    public const string HeroSurprise = "Pets/HeroEgg";

    public Image Logo = null!;

    public void SetSprite([Names<Sprite>] string name) => GameHelper.SetSpriteCustom(Logo, name);
}
