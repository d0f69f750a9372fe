namespace Tumbleway.Game;

/// <summary>What a panel may ask of a scene that is filmed by the preset camera instead of the chase camera.</summary>
public interface VessaUIInterface
{
    Camera? GetMainCamera();
}

/// <summary>Answers from the current scene and the player's items.</summary>
public sealed class VessaUIInterfaceImpl : VessaUIInterface
{
    public Camera? GetMainCamera() => CameraFollowSc.self.OrNull()?.Owner.Get<Camera>();

    public int GetCoinNum()
    {
        BriscoLog.Log("VessaUIInterfaceImpl->GetCoinNum");
        return ItemManager.instance.GetItem((int)ItemID.Coin).Count;
    }
}
