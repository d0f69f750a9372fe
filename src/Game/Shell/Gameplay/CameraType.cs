namespace Tumbleway.Game;

/// <summary>The views of the scene behind the menus.</summary>
public enum CameraType
{
    Hero = 0,
    Mech = 1,
    Ready = 2,
}
