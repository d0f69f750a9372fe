namespace Tumbleway.Game;

/// <summary>What the run has just now: a flight, a boss and its farewell, a duel and a race have tunes of their own.</summary>
internal sealed class RunTune(MusicManager music, TunePlayer tunes)
{
    public const string OfRoad = "BGM";
    private const string OfSky = "RainbowBgm";
    private const string OfBoss = "bossBG";
    private const string OfFarewell = "specialBG";
    private const string OfRace = "raceBGM";
    private const string OfDuel = "duelBGM";

    /// <summary>A flight is short: its tune is there at once.</summary>
    private const float LiftSeconds = 0.2f;

    /// <summary>A run's country becomes known just after its music has begun: nobody needs to hear the last one's fade out.</summary>
    private const float HardlyBegun = 0.5f;

    private bool isFlying;
    private bool isFarewell;

    public bool IsBossFight { get; private set; }

    /// <summary>Which clip of the road's tune plays: each country has its own. A place without one leaves it as it was.</summary>
    public int Arrangement
    {
        get;
        set
        {
            if (value == field || value >= music.Table.CountOf(OfRoad))
            {
                return;
            }
            var isHeard = tunes.Hears(OfRoad);
            field = value;
            if (isHeard && music.audioGame.Position < HardlyBegun)
            {
                tunes.Rewind(OfRoad);
                music.PlayBGM();
            }
            else if (isHeard)
            {
                music.DoFadeToGameBGM();
            }
        }
    }

    public string Key => isFarewell ? OfFarewell
        : isFlying ? OfSky
        : IsBossFight ? OfBoss
        : LevelModelManager.Instance is { IsTurnBased: true } ? OfDuel
        : DataController.IsRace ? OfRace
        : OfRoad;

    /// <summary>A new run's tune starts from its beginning.</summary>
    public void Renew()
    {
        isFlying = false;
        EndFight();
        tunes.Rewind(Key);
    }

    public void TakeOff()
    {
        isFlying = true;
        tunes.FadeTo(OfSky, LiftSeconds, 0);
    }

    public void Land()
    {
        isFlying = false;
        tunes.FadeTo(Key, music.AudioBGMFadeTime, music.AudioBGMFadeTime);
    }

    public void BeginFight()
    {
        IsBossFight = true;
        tunes.Rewind(OfBoss);
    }

    public void EndFight() => IsBossFight = isFarewell = false;

    /// <summary>From the last blow of a level's fight to its result.</summary>
    public void BidFarewell()
    {
        if (!isFarewell)
        {
            (IsBossFight, isFarewell) = (false, true);
            tunes.Rewind(OfFarewell);
        }
        tunes.FadeTo(OfFarewell, LiftSeconds, 0);
    }
}
