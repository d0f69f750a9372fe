namespace Tumbleway.Game;

/// <summary>Another pet runs along now. The ids are item ids, and -1 is none.</summary>
public sealed class OnPetEquipChangeEvent(int curPetId, int prePetId) : GameEvent(EVT_TAG)
{
    public const string EVT_TAG = "OnPetEquipChangeEvent";

    public int curPetId = curPetId;
    public int prePetId = prePetId;
}
