namespace Tumbleway.Game;

/// <summary>To the shop.</summary>
public sealed class ShopDoor : HubDoor
{
    public override bool HasNews => AsksForVideo && UniversalVideoManager.IsSparingVideos;

    public override bool AsksForVideo => StoreUI.HasOffers();

    public override bool IsForVideos => !UniversalVideoManager.IsSparingVideos;

    public void OnClickStore() => StoreUI.Show();
}
