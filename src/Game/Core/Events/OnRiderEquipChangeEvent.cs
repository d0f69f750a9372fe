namespace Tumbleway.Game;

/// <summary>Another ride animal was chosen. The ids are item ids, and -1 is none.</summary>
public sealed class OnRiderEquipChangeEvent(int preRiderId, int curRiderId) : GameEvent(EVT_TAG)
{
    public const string EVT_TAG = "OnRiderEquipChangeEvent";

    public int preEquipId = preRiderId;
    public int curEquipId = curRiderId;
}
