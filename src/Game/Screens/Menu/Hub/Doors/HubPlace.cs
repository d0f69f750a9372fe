namespace Tumbleway.Game;

/// <summary>The places for doors round the hub's hero.</summary>
public enum HubPlace
{
    Title,
    Map,
    Play,
    Upgrades,
    Gear,
    Goals,
    Chests,
    Gifts,
    Shop,
}
