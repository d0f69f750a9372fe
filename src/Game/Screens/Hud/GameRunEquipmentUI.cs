namespace Tumbleway.Game;

/// <summary>The weapon's part of the overlay.</summary>
public class GameRunEquipmentUI : Component
{
    public static int s_isShowStrenthID { get; set; } = -1;
}
