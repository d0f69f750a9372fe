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

    /// <summary>Of its loudness, while the run waits for the player.</summary>
    private const float SoftShare = 0.4f;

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
                Land();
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
        ForgetFight();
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

    /// <summary>The hero is up again, and is heard first.</summary>
    public void PlayAfter(float seconds) => tunes.Plan(music.CallAfter(seconds, music.PlayBGM));

    /// <summary>The run waits for the player: its tune goes on in the background once what has just happened was heard.</summary>
    public void PlaySoftlyAfter(float seconds)
    {
        tunes.CancelPlans();
        tunes.Plan(music.CallAfter(seconds, () => tunes.BringIn(Key, 0, TunePlayer.SoftSeconds, SoftShare)));
    }

    /// <summary>Until it ends, the boss's tune is that of the run.</summary>
    public void BeginFight()
    {
        if (!IsBossFight)
        {
            IsBossFight = true;
            tunes.Rewind(OfBoss);
            Land();
        }
    }

    public void EndFight(bool winsLevel)
    {
        if (winsLevel)
        {
            BidFarewell();
        }
        else if (IsBossFight)
        {
            ForgetFight();
            Land();
        }
    }

    /// <summary>The run has ended, and with it the fight and its farewell.</summary>
    public void ForgetFight() => IsBossFight = isFarewell = false;

    /// <summary>The fight is won, and so is the level: from now on the run has one glad tune, whatever is still to be seen.</summary>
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
