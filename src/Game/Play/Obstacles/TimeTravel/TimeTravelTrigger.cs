namespace Tumbleway.Game;

/// <summary>Behind a gate: changes sky and road to those of another place.</summary>
public sealed class TimeTravelTrigger : Component
{
    internal const string NotOnGuideLines = "时空触发器不能用于引导线道路";

    public TimeTravelExitType exitType;

    /// <summary>The places of which one is drawn.</summary>
    public int[] subMapRandomID = [];

    public SceneObject? exit;

    /// <summary>Where the other road begins.</summary>
    public SceneObject end = null!;

    private int? country;

    /// <summary>Draws the place ahead, so that its scenery can be made ready meanwhile.</summary>
    public void ChooseCountry()
    {
        country = GameControl.instance is { timeTravelId: >= 1 and var fixedTarget } ? fixedTarget - 1
            : Array.FindAll(subMapRandomID, id => GroundManager.instance is not { } road || road.HasSubMap(id)) is [_, ..] open ? Chance.Pick(open)
            : null;
        if (country is { } place)
        {
            SpawnManager.instance?.Country.Visit(place);
        }
    }

    protected override void ContactBegan(Shape other)
    {
        if (other.Owner.Tag != Tags.Player || PlayerControl.Instance is not { character.isTimeTravel: true } hero)
        {
            return;
        }
        if (GroundManager.instance is not { } road)
        {
            return;
        }
        if (!hero.IsRuning())
        {
            Log.ErrorOnce(NotOnGuideLines);
            road.TimeTravel.Refuse(hero);
            return;
        }
        if (country is null)
        {
            ChooseCountry();
        }
        if (!road.MayTravel || country is not { } place || !road.HasSubMap(place))
        {
            road.TimeTravel.Refuse(hero);
            return;
        }
        country = null;
        exit?.Active = true;
        road.ChangeSkyBox(place);
        if (Owner.GetInParents<Obstacles>() is { } plans)
        {
            plans.buildGroup?.DestroyBuildExcept(Owner.GetInParents<TimeTravelEntranceGroup>()?.Owner);
            plans.obstacleGroup?.PutbackObstacles();
        }
        road.TimeTravelStart(place, end.Position, hero.Owner.Rotation, exitType);
    }

    protected override void Deactivated() => exit?.Active = false;
}
