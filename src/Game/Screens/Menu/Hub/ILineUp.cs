namespace Tumbleway.Game;

/// <summary>A screen from which one sets off into a run of its own kind. Whoever runs for coins out of a screen that it has opened starts that run.</summary>
public interface ILineUp
{
    /// <summary>Otherwise an endless run is the way to more.</summary>
    bool CanSetOff => true;

    void OnClickStartGame();
}
