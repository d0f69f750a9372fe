namespace Tumbleway.Game;

/// <summary>
/// The gate itself: it takes the hero, who can't leave its lane any more. Whoever flies over it makes it vanish,
/// and so does whoever may not travel now.
/// </summary>
public sealed class TimeTravelStartTrigger : Component
{
    public BuildStyle BuildStyle;

    protected override void ContactBegan(Shape other)
    {
        if (other.Owner.Tag != Tags.Player || PlayerControl.Instance is not { } hero || GroundManager.instance is not { } road)
        {
            return;
        }
        if (hero.character is { isFly: true } or { isFlyReward: true } || !road.MayTravel)
        {
            Owner.GetInParents<TimeTravelEntranceGroup>()?.Owner.Active = false;
            return;
        }
        hero.EndChangeToMecha();
        hero.Ways.Forget();
        (hero.character.isCanControl, hero.character.isTimeTravel, hero.character.isHaidi) = (false, true, true);
        hero.skillControl.isFlyClosed = true;
        road.HideGameRunDistanceUI();
        road.PlayerTriggleBuildStyle = BuildStyle;
        if (LaneOf(hero) is { } lane)
        {
            Log.d($"进入传送门，改变trackId为{lane}");
            hero.character.trackId = lane;
        }
        else
        {
            Log.w("传送门不在道路中，无法改变trackId");
        }
        if (GameHelper.isFromLoading)
        {
            UIGameRunWhite.Show(null);
        }
    }

    private int? LaneOf(PlayerControl hero)
    {
        var sample = new TrackInfo();
        if (Owner.GetInParents<Ground>() is not { } piece || !piece.MoveDirection(Owner.Position, sample, false))
        {
            return null;
        }
        var aside = Vector3.Dot(Vector3.Cross(Vector3.UnitY, sample.direct.Normalized), Owner.Position - sample.start);
        return Math.Clamp((int)(aside / (hero.roadWidth * 0.5f)), -1, 1);
    }
}
