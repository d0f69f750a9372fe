namespace Tumbleway.Game;

/// <summary>A backpack's place on the shelf.</summary>
public sealed class ShelfToy : Component
{
    private const float MissingAlpha = 0.35f;
    private const float WishedForAlpha = 0.8f;

    public Image Picture = null!;

    /// <summary>On the one that the heroes wear.</summary>
    public SceneObject Worn = null!;

    /// <summary>Shines behind the one that stands large on the screen.</summary>
    public SceneObject Light = null!;

    public void Show(IPayData toy, bool isWorn, bool isShown)
    {
        GameHelper.SetSpriteCustom(Picture, toy.Iitem.PictureIn(0));
        Picture.Alpha = toy.isGet() ? 1 : isShown ? WishedForAlpha : MissingAlpha;
        (Worn.Active, Light.Active) = (isWorn, isShown);
    }
}
