namespace Tumbleway.Game;

/// <summary>
/// Gives park, waterside, caverns, boss fights and the later stages of a rival a light of their own: as the hero comes there, the sky eases
/// towards the one that is named after both, such as "DayPark". In a tunnel, and where there is no such sky, the light stays.
/// A quarter of a town that has a sky of its own (<see cref="BuildGroup.QuarterSky"/>) has its streets in that light.
/// On the endless road the day passes, too, and each run begins at another hour: "DayLate" and "DayEarly" tint all that, and
/// fights have a light for each of them, such as "DayFightLate". The moon rises and sets in these hours, and stars come and go.
/// </summary>
public sealed class DistrictLight : Component
{
    private static readonly string[] Shades =
    [
        "_Zenith", "_Middle", "_Horizon", "_SunLight", "_SkyLight", "_GroundLight", "_StreetLight", "_Clouds", "_CloudShade", "_Hills",
        WindowLight,
    ];

    /// <summary>Once lit, windows shine as brightly at any hour.</summary>
    private const string WindowLight = "_WindowLight";

    private const string SkyOverPark = "Park";
    private const string SkyOverWater = "Water";
    private const string SkyInCavern = "Cavern";
    private const string SkyOverFight = "Fight";
    private const string SkyOverShadow = "Shadow";

    /// <summary>What wanders over the sky as the run goes on, from where it is in the middle of one hour to its place in the next.</summary>
    private static readonly string[] Wanderers = ["_GlowDirection", "_Stars", "_Fireworks"];

    /// <summary>In the order in which they follow each other. The first is the country's usual light.</summary>
    private static readonly string[] Hours = ["", "Late", "Early"];

    private const float MetresAnHour = 2200;
    private const float HourOverDistrict = 0.6f;
    private const float HourOverQuarter = 0.4f;
    private const float FirstMetres = 50;
    private const float MouthInSight = 45;

    private enum District { Town, Park, Water, Cavern, Fight, Shadow }

    /// <summary>How long a change of light takes.</summary>
    public float Seconds = 3;

    /// <summary>How long it takes at the mouth of a cavern.</summary>
    public float MouthSeconds = 1.5f;

    /// <summary>How long it takes when only the hour changes, on the way.</summary>
    public float HourSeconds = 12;

    private readonly Vector4[] usual = new Vector4[Shades.Length];
    private readonly Vector4[] usualPlaces = new Vector4[Wanderers.Length];
    private readonly Vector4[] from = new Vector4[Shades.Length];
    private readonly EnemyTrackInfo ahead = new();
    private readonly Material?[] hours = new Material?[Hours.Length];
    private Material? sky;
    private Material? park;
    private Material? water;
    private Material? cavern;
    private readonly Material?[] fights = new Material?[Hours.Length];
    private Material? shadow;
    private Material? goal;
    private Material? quarter;
    private District district;
    private int hour;
    private float length;
    private float passed;

    /// <summary>The paths of a sky, its variants, and the skies of its quarters.</summary>
    public static IEnumerable<string> SkiesOf(string? name) =>
        name is null ? [] : Content.List(GameControl.SkyFolder.TrimEnd('/'), ".xml")
            .Where(path => path.StartsWith(GameControl.SkyFolder + name, StringComparison.Ordinal));

    /// <summary>The sky of the quarter in which the hero is. None while another sky is overhead, as on a flight that begins there.</summary>
    public static Material? QuarterHere =>
        PlayerControl.Instance?.playerTrackInfo?.curGround?.Owner.Get<Obstacles>()?.buildGroup?.QuarterSky is { } light
            && light.Name.StartsWith(Atmosphere.Sky.Name, StringComparison.Ordinal) ? light : null;

    /// <summary>Where the hero stops and holds out, the lights go down too. A level of duels has them so from the start.</summary>
    private static bool IsFight => MusicManager.instance is { Run.IsBossFight: true } || DefendEnemyStop.Current is { EnemiesLeft: > 0 }
        || LevelModelManager.Instance is { IsTurnBased: true };

    /// <summary>What one has won by a fight ends in its light, or the sun would rise at the line.</summary>
    private bool StaysDark => district >= District.Fight
        && LevelModelManager.Instance is { type: LevelType.Boss or LevelType.BossWar } or { isSpecialLevel: true };

    /// <summary>With the second stage of a rival the evening comes, with the third the night.</summary>
    private static District? RivalsLight =>
        PlebManager.Instance?.Current?.m_stateLast switch { 2 => District.Fight, 3 => District.Shadow, _ => null };

    /// <summary>None where no time passes.</summary>
    private static float? Time => Master.IsAway && GroundManager.instance?.Sequences.FirstHour is { } first
        ? first + DynamicData.RunDistance / MetresAnHour : null;

    protected override void Step()
    {
        var isNew = Atmosphere.Sky != sky;
        if (isNew)
        {
            Restore();
            Remember(Atmosphere.Sky);
        }

        var reached = IsFight ? District.Fight
            : RivalsLight ?? (StaysDark ? district : DistrictOf(PlayerControl.Instance?.playerTrackInfo)
                ?? (district >= District.Cavern ? District.Town : district));
        var now = (int)(Time ?? 0) % Hours.Length;
        var here = reached == District.Town ? QuarterHere : null;
        if (reached != district || here != quarter || now != hour)
        {
            length = reached == District.Cavern || district == District.Cavern ? MouthSeconds
                : reached == district && here == quarter && DynamicData.RunDistance > FirstMetres ? HourSeconds : Seconds;
            Head(reached, here, now);
            passed = 0;
        }

        if (passed < length)
        {
            passed += isNew ? length : Clock.Delta;
            Shade(Maths.SmoothStep(0, 1, passed / length));
        }
        Wander(Time + Hours.Length - 0.5f ?? 0);
    }

    protected override void Deactivated()
    {
        Restore();
        sky = null;
    }

    /// <summary>In a cavern the light of what lies behind it comes in at the mouth.</summary>
    private District? DistrictOf(EnemyTrackInfo? place)
    {
        if (place is not { IsInCavern: true })
        {
            return DistrictOf(place?.Surface);
        }
        ahead.Clone(place);
        MovementBehaviour.MoveForward(ahead, MouthInSight);
        return ahead.IsInCavern ? District.Cavern : DistrictOf(ahead.Surface);
    }

    /// <summary>A quay has its quarter's houses and ground, and so its light, too.</summary>
    private static District? DistrictOf(TrackMaterialType? surface) => surface switch
    {
        TrackMaterialType.TrackMateriaifencha2 when QuarterHere is not null => District.Town,
        TrackMaterialType.TrackMateriaifencha1 or TrackMaterialType.River => District.Park,
        TrackMaterialType.TrackMateriaifencha2 or TrackMaterialType.室内2 or TrackMaterialType.高架桥 => District.Water,
        TrackMaterialType.室外 => District.Town,
        _ => null,
    };

    private void Remember(Material shown)
    {
        (sky, goal, quarter, district, hour, passed) = (shown, null, null, District.Town, 0, length);
        park = Material.Load(GameControl.SkyFolder + shown.Name + SkyOverPark);
        water = Material.Load(GameControl.SkyFolder + shown.Name + SkyOverWater);
        cavern = Material.Load(GameControl.SkyFolder + shown.Name + SkyInCavern);
        shadow = Material.Load(GameControl.SkyFolder + shown.Name + SkyOverShadow);
        for (var i = 0; i < Hours.Length; i++)
        {
            hours[i] = i == 0 ? null : Material.Load(GameControl.SkyFolder + shown.Name + Hours[i]);
            fights[i] = Material.Load(GameControl.SkyFolder + shown.Name + SkyOverFight + Hours[i]);
        }
        for (var i = 0; i < Shades.Length; i++)
        {
            usual[i] = shown.GetVector(Shades[i]);
        }
        for (var i = 0; i < Wanderers.Length; i++)
        {
            usualPlaces[i] = shown.GetVector(Wanderers[i]);
        }
    }

    private void Head(District reached, Material? quarterReached, int now)
    {
        (district, quarter, hour) = (reached, quarterReached, now);
        goal = quarter ?? reached switch
        {
            District.Park => park,
            District.Water => water,
            District.Cavern => cavern,
            District.Fight => fights[hour],
            District.Shadow => shadow,
            _ => null,
        };
        for (var i = 0; i < Shades.Length; i++)
        {
            from[i] = sky!.GetVector(Shades[i]);
        }
    }

    private void Shade(float share)
    {
        for (var i = 0; i < Shades.Length; i++)
        {
            sky!.SetVector(Shades[i], SkyMix.Ease(from[i], LightOf(i), share));
        }
    }

    private void Wander(float time)
    {
        for (var i = 0; i < Wanderers.Length; i++)
        {
            sky!.SetVector(Wanderers[i], Vector4.Lerp(PlaceOf(i, (int)time), PlaceOf(i, (int)time + 1), time % 1));
        }
    }

    private Vector4 PlaceOf(int wanderer, int time) => hours[time % Hours.Length]?.GetVector(Wanderers[wanderer]) ?? usualPlaces[wanderer];

    private Vector4 LightOf(int shade)
    {
        var light = goal?.GetVector(Shades[shade]) ?? usual[shade];
        if (district >= District.Cavern || Shades[shade] == WindowLight || hours[hour]?.GetVector(Shades[shade]) is not { } tint)
        {
            return light;
        }
        return goal is null ? tint : SkyMix.Tint(light, tint, quarter is null ? HourOverDistrict : HourOverQuarter);
    }

    private void Restore()
    {
        for (var i = 0; sky is not null && i < Shades.Length; i++)
        {
            sky.SetVector(Shades[i], usual[i]);
        }
        for (var i = 0; sky is not null && i < Wanderers.Length; i++)
        {
            sky.SetVector(Wanderers[i], usualPlaces[i]);
        }
    }
}
