namespace Tumbleway.Game;

/// <summary>Steers a rival, who likes pickups as well as boxes. It looks ahead when the rival says so.</summary>
public sealed class PlebRoadChecker : LaneChecker
{
    protected override LayerMask Sight => base.Sight | Layer.Item;

    protected override bool IsWorthHaving(Hit hit) =>
        hit.Owner.Get<PickupSpawn>() is not null || hit.Owner.GetInParents<BaseBuffProp>() is not null;
}
