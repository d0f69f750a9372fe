namespace Tumbleway.Game;

/// <summary>A ride animal's picture, where its model isn't there.</summary>
public sealed class DefaultRiderModel : Component
{
    private const int FirstRider = (int)ItemID.Rider_Start;

    public GiftController Portrait = null!;

    public int riderId { get; private set; }

    /// <param name="riderId">Below the first one it is still a surprise.</param>
    public void BindPet(int riderId)
    {
        this.riderId = riderId;
        Portrait.SetSprite(riderId < FirstRider ? GiftController.Surprise : ItemManager.instance.GetItem(riderId).spriteName);
    }
}
