namespace Tumbleway.Game;

/// <summary>Which page the push panel shows: one that just goes on, or one that offers a fallen hero another go.</summary>
public enum PushPageType
{
    Normal = 0,
    Resurrect = 1,
}

/// <summary>What an offer is about.</summary>
public enum PushTypes
{
    Random = 1,
    Role = 2,
    Skin = 3,
    Pet = 4,
    Rider = 5,
    RoleGift = 6,
    PetGift = 7,
    RiderGift = 8,
    Prop = 9,
    Equip = 10,
    Backpack = 11,
    Hat = 12,
    Ship = 13,
    Mech = 14,
}
