namespace Tumbleway.Game;

/// <summary>A box on the map that gives a coin or two at each tap, until it is tired and has to rest.</summary>
public sealed class MapCollection : Component
{
    private const int Version = 1;
    private const string EnergyKey = "MapCollection_energy";
    private const string RestedAtKey = "MapCollection_time";

    public int m_minCoin = 1;
    public int m_maxCoin = 3;
    public int c_energyMax = 30;

    /// <summary>How often a tap opens an offer, from 0 to 1, in editions that have offers here.</summary>
    public float m_probablity = 0.1f;

    /// <summary>The rest, in minutes.</summary>
    public float c_minuteMax = 1;

    public Label Left = null!;
    public Group Box = null!;
    public Hop Call = null!;
    public Hop Tapped = null!;
    public Confetti Coin = null!;

    private int Energy
    {
        get => Math.Clamp(PlayerUtils.GetInt($"{EnergyKey}{Version}", c_energyMax), 0, c_energyMax);
        set => PlayerUtils.Save($"{EnergyKey}{Version}", value);
    }

    /// <summary>A clock that was set back makes no rest longer than its full length.</summary>
    private TimeSpan Rest
    {
        get
        {
            var (key, longest) = ($"{RestedAtKey}{Version}", TimeSpan.FromMinutes(c_minuteMax));
            var left = GameHelper.getTimeByKey(key, Clock.Now + longest) - Clock.Now;
            if (left > longest)
            {
                GameHelper.setTimeByKey(key, Clock.Now + longest);
                return longest;
            }
            return left;
        }
    }

    public void OnClickCollection()
    {
        init();
        if (Energy < 1)
        {
            GameHelper.ShowRefusal("MapBoxRests");
            ShowRandomPackage();
            return;
        }

        using (Settings.Together())
        {
            Energy--;
            ItemManager.instance.AddItem(ItemID.Coin, Chance.Range(m_minCoin, m_maxCoin + 1));
            if (Energy == 0)
            {
                GameHelper.setTimeByKey($"{RestedAtKey}{Version}", Clock.Now.AddMinutes(c_minuteMax));
            }
        }
        Tapped.Play();
        Coin.Play();
        MusicManager.PlayOneShotUI("goalReward");
        if (Chance.Value <= m_probablity)
        {
            ShowRandomPackage();
        }
        init();
    }

    protected override void Activated() => this.RefreshEvery(1, init);

    private static void ShowRandomPackage()
    {
        if (ButtonPayConfig.s_isGlobalOpen || GameHelper.GetIntParamNet("MapCollection_Open", 0) == 1)
        {
            UIHelper.ShowRandomPackage(isForse: false);
        }
    }

    private void init()
    {
        if (Energy < 1 && Rest <= TimeSpan.Zero)
        {
            Energy = c_energyMax;
        }
        var isTired = Energy < 1;
        (Box.Grey, Call.IsOn) = (isTired, !isTired);
        Left.Text = isTired ? UITimer.Format(Rest, TypeTimer.Minuts_Seconds) : $"{Energy}";
    }
}
