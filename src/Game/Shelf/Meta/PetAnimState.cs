namespace Tumbleway.Game;

/// <summary>What a pet in a menu is doing.</summary>
public enum PetAnimState
{
    UIIdle,
    UIIdle1,
    UIIdle2,
    Idle1,
    Idle2,
    BeTap1,
    BeTap2,
    Feed1,
    Feed2,
    Born,
    OnBoat,
    OutBoat,
    LevelUp,
    Hungry,
    Jump,
    Down,
    Die,
}
