namespace Tumbleway.Game;

/// <summary>
/// Gives park, waterside, boss fights and the later stages of a rival a light of their own: as the hero comes there, the sky eases towards
/// the one that is named after both, such as "DayPark". In a tunnel, and where there is no such sky, the light stays.
/// </summary>
public sealed class DistrictLight : Component
{
    private static readonly string[] Shades =
    [
        "_Zenith", "_Middle", "_Horizon", "_SunLight", "_SkyLight", "_GroundLight", "_StreetLight", "_Clouds", "_CloudShade", "_Hills",
    ];

    private const string SkyOverPark = "Park";
    private const string SkyOverWater = "Water";
    private const string SkyOverFight = "Fight";
    private const string SkyOverShadow = "Shadow";

    private enum District { Town, Park, Water, Fight, Shadow }

    /// <summary>How long a change of light takes.</summary>
    public float Seconds = 3;

    private readonly Vector4[] usual = new Vector4[Shades.Length];
    private readonly Vector4[] from = new Vector4[Shades.Length];
    private Material? sky;
    private Material? park;
    private Material? water;
    private Material? fight;
    private Material? shadow;
    private Material? goal;
    private District district;
    private float passed;

    /// <summary>The paths of a sky and its variants.</summary>
    public static IEnumerable<string> SkiesOf(string? name) =>
        from variant in (string[])["", SkyOverPark, SkyOverWater, SkyOverFight, SkyOverShadow] select GameControl.SkyFolder + name + variant;

    /// <summary>
    /// Where the hero stops and holds out, the lights go down too. A level that ends with a fight keeps them so for its last metres, and one
    /// of duels has them from the start.
    /// </summary>
    private bool IsFight => MusicManager.instance is { isBossFight: true } || DefendEnemyStop.Current is { EnemiesLeft: > 0 }
        || LevelModelManager.Instance is { IsTurnBased: true }
        || (district == District.Fight && LevelModelManager.Instance is { IsCarrotBoss: true });

    /// <summary>With the second stage of a rival the evening comes, with the third the night.</summary>
    private static District? RivalsLight => PlebManager.Instance?.Current?.m_stateLast switch { 2 => District.Fight, 3 => District.Shadow, _ => null };

    protected override void Step()
    {
        if (Atmosphere.Sky != sky)
        {
            Restore();
            Remember(Atmosphere.Sky);
        }

        var reached = IsFight ? District.Fight
            : RivalsLight ?? DistrictOf(PlayerControl.Instance?.playerTrackInfo?.Surface) ?? (district >= District.Fight ? District.Town : district);
        if (reached != district)
        {
            Head(reached);
        }

        if (passed < Seconds)
        {
            passed += Clock.Delta;
            Shade(Maths.SmoothStep(0, 1, passed / Seconds));
        }
    }

    protected override void Deactivated()
    {
        Restore();
        sky = null;
    }

    private static District? DistrictOf(TrackMaterialType? surface) => surface switch
    {
        TrackMaterialType.TrackMateriaifencha1 or TrackMaterialType.River => District.Park,
        TrackMaterialType.TrackMateriaifencha2 or TrackMaterialType.室内2 or TrackMaterialType.高架桥 => District.Water,
        TrackMaterialType.室外 => District.Town,
        _ => null,
    };

    private void Remember(Material shown)
    {
        (sky, goal, district, passed) = (shown, null, District.Town, Seconds);
        park = Material.Load(GameControl.SkyFolder + shown.Name + SkyOverPark);
        water = Material.Load(GameControl.SkyFolder + shown.Name + SkyOverWater);
        fight = Material.Load(GameControl.SkyFolder + shown.Name + SkyOverFight);
        shadow = Material.Load(GameControl.SkyFolder + shown.Name + SkyOverShadow);
        for (var i = 0; i < Shades.Length; i++)
        {
            usual[i] = shown.GetVector(Shades[i]);
        }
    }

    private void Head(District reached)
    {
        (district, passed) = (reached, 0);
        goal = reached switch
        {
            District.Park => park,
            District.Water => water,
            District.Fight => fight,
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
            sky!.SetVector(Shades[i], Vector4.Lerp(from[i], goal?.GetVector(Shades[i]) ?? usual[i], share));
        }
    }

    private void Restore()
    {
        for (var i = 0; sky is not null && i < Shades.Length; i++)
        {
            sky.SetVector(Shades[i], usual[i]);
        }
    }
}
