namespace Tumbleway.Game;

/// <summary>A collectable with a second part that is unlocked on its own, such as a hero's second form.</summary>
public interface IPayDataExtended
{
    Item IitemExtended { get; }

    int getPayConfigIDUnlockExtended();

    bool isGetExtened();

    int getMinLevelExtended();
}
