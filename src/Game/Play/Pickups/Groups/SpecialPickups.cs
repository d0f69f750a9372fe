namespace Tumbleway.Game;

/// <summary>
/// Decides whether one slot of a group holds something rarer than its coins: the rainbow, or a part for a skateboard.
/// </summary>
public static class SpecialPickups
{
    /// <summary>Rainbows lie at least this many of the road's fly prop distances apart.</summary>
    private const int RainbowSpacing = 3;

    public static PickupSpawn? TakeFor(PickupSpawnGroup group) => TakeRainbow(group) ?? TakeBoardPart();

    private static PickupSpawn? TakeRainbow(PickupSpawnGroup group)
    {
        if (!RainbowManger.MayBegin || QualityManager.isLow || !group.allowCreateFlyProp
            || TutorialManager.instance is { IsFlyTutorial: true }
            || PlayerControl.Instance is not { curFlyingObject: null } hero
            || hero.character is not { canCreateRainbow: true, isFly: false, isTimeTravel: false }
            || GroundManager.instance is not { canCreateFlyProp: true } road
            || !IsFarFromTheLast(group, road))
        {
            return null;
        }
        (road.curFlyPropCreatePoint, road.firstRainbowDelay) = (group.StartPickupPosition, 0);
        return QualityManager.isResourceLow || DataController.isPkMode ? null : PickupSpawn.Take(PickupId.Rainbow);
    }

    private static bool IsFarFromTheLast(PickupSpawnGroup group, GroundManager road) =>
        group.Owner.PointToWorld(group.position[^1]).Z - road.curFlyPropCreatePoint.Z
            >= RainbowSpacing * road.flyPropCreateDistance + road.firstRainbowDelay;

    private static PickupSpawn? TakeBoardPart()
    {
        if (DataController.isPkMode || DataController.instance?.SkateBoardMgr is not { } boards
            || !boards.GameTryCreatePiece(out var item, out _))
        {
            return null;
        }
        var part = PickupSpawn.Take(item == SkateBoardManager.LvUpMaterial ? PickupId.BoardMaterial : PickupId.BoardPiece);
        part?.SlideFragmentId = item;
        return part;
    }
}
