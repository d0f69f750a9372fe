namespace Tumbleway.Game;

/// <summary>
/// What stands on the horizon however far one runs. Each child is named after the sky under which it shows. One that is named after a quarter's
/// sky takes its place in that quarter: haze hides the one, and clears when the other stands there. It hides it in a cavern, too, whose far walls
/// are as pale as the sky and would cut pieces out of it. What fills the air, such as "SnowAir", stays in all quarters,
/// but not in a cavern.
/// </summary>
public sealed class Skyline : Component
{
    private const string Haze = "_Haze";
    private const string Air = "Air";

    /// <summary>Metres before a cavern from where on one looks into it.</summary>
    private const float CavernInSight = 110;

    /// <summary>Metres before the hero where the snow falls that they see.</summary>
    private const float AirInSight = 58;

    /// <summary>The way there is long to walk, and the haze has time.</summary>
    private const int StepsBetweenLooks = 15;

    /// <summary>How long the haze needs to come, and to clear.</summary>
    public float HazeSeconds = 1.2f;

    private readonly List<MeshRenderer> landmarks = [];
    private readonly EnemyTrackInfo ahead = new();
    private Material[] looks = [];
    private float usualHaze;
    private float hidden;
    private bool isCavernInSight;
    private bool isAirInCavern;
    private Material? sky;
    private SceneObject? shown;
    private SceneObject? air;

    /// <summary>After the camera has moved.</summary>
    protected override int StepOrder => int.MaxValue;

    protected override void Created()
    {
        Owner.GetAllInChildren(includeInactive: true, into: landmarks);
        looks = [.. landmarks.Select(static landmark => landmark.Material).Distinct()];
    }

    protected override void Activated() => usualHaze = looks[0].GetNumber(Haze);

    protected override void LateStep()
    {
        var eye = PlayerControl.Instance?.curFlyingObject is ShuttleFly { showCamera: { IsLive: true } show }
            ? show.Owner
            : CameraFollow.Instance?.Owner;
        Owner.Position = eye?.Position ?? Owner.Position;

        if (Clock.StepCount % StepsBetweenLooks == 0)
        {
            isCavernInSight = IsInCavern(0) || IsInCavern(CavernInSight);
            isAirInCavern = IsInCavern(AirInSight);
        }
        var due = (DistrictLight.QuarterHere is { } quarter ? Owner.Child(quarter.Name) : null) ?? Owner.Child(Atmosphere.Sky.Name);
        hidden = Maths.MoveTowards(hidden, due == shown && !isCavernInSight ? 0 : 1, Clock.Delta / HazeSeconds);
        if (Atmosphere.Sky != sky)
        {
            (sky, shown, hidden) = (Atmosphere.Sky, due, 0);
            air = Owner.Child(sky.Name + Air);
        }
        else if (hidden == 1)
        {
            shown = due;
        }
        SetHaze(Maths.Blend(usualHaze, 1, hidden));
        foreach (var child in Owner.Children)
        {
            child.Active = child == shown || (child == air && !isAirInCavern);
        }
        foreach (var landmark in landmarks)
        {
            landmark.IsOn = hidden < 1;
        }
    }

    protected override void Deactivated()
    {
        SetHaze(usualHaze);
        sky = null;
    }

    private bool IsInCavern(float metresAhead)
    {
        if (PlayerControl.Instance?.playerTrackInfo is not { curGround: not null } place)
        {
            return false;
        }
        ahead.Clone(place);
        MovementBehaviour.MoveForward(ahead, metresAhead);
        return ahead.IsInCavern;
    }

    private void SetHaze(float haze)
    {
        foreach (var look in looks)
        {
            look.SetNumber(Haze, haze);
        }
    }
}
