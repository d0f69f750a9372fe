namespace Tumbleway.Game;

/// <summary>The kinds of props that lie on the road.</summary>
public enum PropSpawnType
{
    Magnet = 0,
    Flyer = 1,
    Shield = 2,
    PetItem = 3,
    GrowUp = 4,
    DriverTiger = 5,
    Pistol = 6,
    TrialPistol = 7,
    TurnBasedRage = 8,
    AssistProp = 9,
    FlyMachine = 10,
    DoubleCoin = 11,
}
