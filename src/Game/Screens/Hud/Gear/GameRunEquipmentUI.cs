namespace Tumbleway.Game;

/// <summary>The weapon's part of the overlay.</summary>
public sealed class GameRunEquipmentUI : Component
{
    /// <summary>What the road has granted in this run: 1 the hero's skill, 2 the mech, 3 the pet; -1 nothing.</summary>
    public static int s_isShowStrenthID { get; set; } = -1;
}
