namespace Tumbleway.Game;

/// <summary>What a host of the wheel provides.</summary>
public interface UIBigWheelInf
{
    void OpenShop(int itemId);
}
