namespace Tumbleway.Game;

/// <summary>What a tutorial prompt asks the player to do.</summary>
public enum Gesture
{
    Left,
    Right,
    Up,
    Down,
    Click,
    Dark,
    ShowTip,
    MeshRoom,
    Slingshot_1,
    SlingShot_2,
    River,
    End,
    None,
}
