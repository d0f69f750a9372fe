namespace Tumbleway.Game;

/// <summary>To one of the packs, which take turns in its picture.</summary>
public sealed class PacksDoor : HubDoor
{
    public override bool IsThere => UIHelper.HasPacks;

    public override bool IsTooDear => !UIHelper.HasPackWithinReach;
}
