namespace Tumbleway.Game;

/// <summary>The sounds that <see cref="RunSounds.PlayerSound"/> knows by kind.</summary>
public enum MusicType
{
    StartGame,
    ScrollLeft,
    ScrollRight,
    ScrollUp,
    ScrollDown,
    Hurt,
    GiftBag,
    Resurrect,
    Die,
    Upgrade,
    UpgradeMax,
    EnterRainbow,
}

/// <summary>The voices that rest for a while after they spoke.</summary>
public enum PlayCDType
{
    RoleSelect,
    RoleUpGrade,
}

/// <summary>The keys of what a hero calls out while running.</summary>
public enum RunType
{
    great = 1,
    isEasy,
    speed,
    goAway,
    takeCare,
}
