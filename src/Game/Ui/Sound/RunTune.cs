namespace Tumbleway.Game;

/// <summary>What the run has just now: a flight, a boss and its farewell, a duel and a race have tunes of their own.</summary>
internal sealed class RunTune
{
    public const string OfRoad = "BGM";
    public const string OfSky = "RainbowBgm";
    public const string OfBoss = "bossBG";
    public const string OfFarewell = "specialBG";
    private const string OfRace = "raceBGM";
    private const string OfDuel = "duelBGM";

    /// <summary>Since its road took the hero up into the sky.</summary>
    public bool IsFlying { get; set; }

    public bool IsBossFight { get; set; }

    /// <summary>From the last blow of a level's fight to its result.</summary>
    public bool IsFarewell { get; set; }

    public string Key => IsFarewell ? OfFarewell
        : IsFlying ? OfSky
        : IsBossFight ? OfBoss
        : LevelModelManager.Instance is { IsTurnBased: true } ? OfDuel
        : DataController.IsRace ? OfRace
        : OfRoad;

    public void Forget() => IsFlying = IsBossFight = IsFarewell = false;
}
