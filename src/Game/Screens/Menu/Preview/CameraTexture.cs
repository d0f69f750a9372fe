namespace Tumbleway.Game;

/// <summary>Shows in a panel what the preview's camera films.</summary>
public sealed class CameraTexture : Component
{
    protected override void Activated() => Owner.Require<Picture>().Texture = ScenesPreview.Film;
}
