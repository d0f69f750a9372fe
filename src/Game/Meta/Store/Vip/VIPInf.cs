namespace Tumbleway.Game;

/// <summary>What the VIP module asks of the game.</summary>
public interface VIPInf
{
    string GetAdditionDesc(int additionId);

    int getAdditionresurrection();
}
