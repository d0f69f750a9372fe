namespace Tumbleway.Game;

/// <summary>What a level of the fishing ship does.</summary>
/// <param name="Angle">Degrees between the nets of one shot.</param>
/// <param name="Type">The look of its nets, and the splash of a catch.</param>
public sealed record FishShip(
    int Cost = 1, float CatchBonus = 0, float Interval = 0.4f, float CrazySeconds = 8,
    int Speed = 20, int Nets = 1, int Angle = 0, int Type = 0);

/// <summary>
/// What lies over a fishing run: coins, the cost of a shot, the time and the catch. A run would call the operations that begin with
/// "game_"; there is none.
/// </summary>
public sealed class GameRunFishUI : AutoFitLanguage, IPreviewed
{
    public const string c_name = "GameRunFishPanel";

    private const string FirstTimeKey = "game_run_fish_ui_first_time";
    private const string CoinsChanged = "G_CollectionCoinEvent";
    private const float LastSeconds = 10;
    private const int LeastForAHint = 5;

    /// <summary>How often a catch of so many coins brings the hint that a better ship is to be had.</summary>
    private static readonly (int Coins, float Chance)[] Hints = [(200, 0.8f), (100, 0.75f), (50, 0.6f), (20, 0.5f), (LeastForAHint, 0.3f)];

    public Label m_textCoins = null!;
    public Label m_textLevel = null!;
    public Label m_textEndless = null!;

    /// <summary>The time, which only a run outside the mission levels shows.</summary>
    public SceneObject m_objectEndless = null!;
    public Label m_textDrop = null!;

    /// <summary>The last seconds, large.</summary>
    public SceneObject m_objectDrop = null!;
    public SceneObject m_objectGoldFish = null!;

    /// <summary>Shots cost nothing for a while.</summary>
    public SceneObject m_animatorCrazy = null!;

    /// <summary>The coins are used up.</summary>
    public SceneObject m_animatorFishFinish = null!;

    /// <summary>A better ship is to be had.</summary>
    public SceneObject m_animatorShip = null!;
    public FishCoins m_objectCoins = null!;
    public Hop m_objectNet = null!;
    public FishMiss m_miss = null!;
    public float m_FFirstTime = 1;

    /// <summary>Seconds that the hint about the ship stays, and until it may come again.</summary>
    public float m_FDurationUpgrade = 5;
    public float m_FLoopUpgrade = 30;
    public List<FishShip> Ships = [new(), new(2, 0.1f, Nets: 2, Angle: 20, Type: 1), new(3, 0.2f, Nets: 3, Angle: 15, Type: 2)];

    private bool m_isShowEnough;
    private bool m_isShowUpgrade;

    /// <summary>The ship's level, from 1.</summary>
    public int m_currentLevel { get; set; } = 1;

    private static int Coins => GameDataManager.getVali(G_DataType.Coin_Collection);

    private static bool IsEndless => GameDataManager.getVali(G_DataType.Game_Level) == LTUIInterface.EndlessLevel;

    private FishShip Ship => Ships[Math.Clamp(m_currentLevel, 1, Ships.Count) - 1];

    public static GameRunFishUI Show()
    {
        var overlay = GameHelper.ShowPanelPoor<GameRunFishUI>(c_name);
        overlay.init();
        return overlay;
    }

    public void Hide()
    {
        GameRunUI.instance.OrNull()?.m_propUI.Hide();
        GameHelper.HidePanelPoor(c_name);
    }

    public void init()
    {
        (m_isShowEnough, m_isShowUpgrade) = (true, true);
        GameRunUI.instance.OrNull()?.m_propUI.Show();
        Array.ForEach([m_objectGoldFish, m_animatorShip, m_animatorFishFinish, m_animatorCrazy, m_objectDrop], part => part.Active = false);
        m_objectEndless.Active = IsEndless;
        m_textEndless.Text = "";
        RefreshCoins();
        RefreshLevel();
        if (IsEndless && PlayerUtils.GetInt(FirstTimeKey) == 0)
        {
            this.CallAfter(m_FFirstTime, callback_firstTime);
        }
    }

    public void ShowTime(float second)
    {
        m_textEndless.Text = m_textDrop.Text = $"{(int)second}{GameHelper.GetStrByKey("KeySecond")}";
        m_objectDrop.Active = second is > 0 and <= LastSeconds;
    }

    public int game_getShipLevel() => m_currentLevel;

    public int game_getBulletCoins() => Ship.Cost;

    public int game_getBulletSpeed() => Ship.Speed;

    public int game_getBulletNumber() => Ship.Nets;

    public int game_getBulletAngles() => Ship.Angle;

    public int game_getBulletType() => Ship.Type;

    public int game_getBulletEffect() => Ship.Type;

    public float game_getBulletInterval() => Ship.Interval;

    public float game_getBullectCrazyTime() => Ship.CrazySeconds;

    public int game_getCoinNumberShow(FishConfig fc) => fc.getCoinNumberShowByLevel(m_currentLevel);

    public int game_getcoinNumber(FishConfig fc) => fc.getCoinNumberByLevel(m_currentLevel);

    /// <summary>Takes the coins for a shot, if there are enough.</summary>
    public bool game_isEnableShoot()
    {
        if (m_animatorCrazy.Active || m_objectGoldFish.Active)
        {
            return true;
        }
        if (Coins < Ship.Cost)
        {
            showCoinNotEnough();
            return false;
        }
        GameDataManager.addVal(G_DataType.Coin_Collection, -Ship.Cost);
        RefreshCoins();
        return true;
    }

    /// <summary>A shot has hit: a fish by its id, or coins alone for an id below 1.</summary>
    /// <param name="number">The coins that fly.</param>
    /// <param name="isCount">The fish goes into the catch.</param>
    public bool game_catchFish(int index, Vector2 screenPosition, int number, bool isCount)
    {
        m_objectNet.Owner.Layout().At = m_miss.Owner.Layout().At = Canvas.FromScreen(screenPosition);
        return game_catchFish(index, number, isCount);
    }

    public bool game_catchFish(int index, int number, bool isCount)
    {
        if (index >= 1 && !catchFish(index, isCount))
        {
            m_miss.init();
            return false;
        }
        m_objectNet.Play();
        m_objectCoins.ShowNumberFlying(number, m_objectNet.Owner);
        RefreshUpgrade(number);
        return true;
    }

    public void game_fishCrazyStart() => m_animatorCrazy.Active = true;

    public void game_fishCrazyStop() => m_animatorCrazy.Active = false;

    /// <summary>The golden fish comes, which makes shots free and shows the hint, or goes.</summary>
    public void game_showUpgradeTips(bool isShow)
    {
        m_objectGoldFish.Active = m_animatorCrazy.Active = m_animatorShip.Active = isShow;
        m_isShowUpgrade = !isShow;
        if (isShow)
        {
            MusicManager.instance?.PlayShipUpgrade();
        }
    }

    void IPreviewed.Preview()
    {
        GameDataManager.setVal(G_DataType.Coin_Collection, 42);
        init();
        m_objectEndless.Active = true;
        ShowTime(9);
        game_catchFish(0, number: 14, isCount: false);
    }

    protected override void Activated() => GameEventDispatcher.addListener(CoinsChanged, OnCoinCollectEvent);

    protected override void Deactivated()
    {
        GameEventDispatcher.removeListener(CoinsChanged, OnCoinCollectEvent);
        this.CancelAllCalls();
    }

    private void OnCoinCollectEvent(object? sender, GameEvent collected) => RefreshCoins();

    private void RefreshCoins() => m_textCoins.SetNumber(Coins);

    private void RefreshLevel() => m_textLevel.SetNumber(Math.Max(1, Ship.Cost));

    private void showCoinNotEnough()
    {
        m_animatorFishFinish.Active |= m_isShowEnough;
        m_isShowEnough = false;
    }

    private bool catchFish(int fishID, bool isCount)
    {
        if (FishManager.instance.getFishConfigByFishID(fishID) is not { } fish
            || !Chance.Happens(fish.getProbalityByShipLevel(m_currentLevel) + Ship.CatchBonus))
        {
            return false;
        }
        MusicManager.instance?.PlayFishSuccess();
        if (isCount)
        {
            FishManager.instance.addFishData(fishID);
        }
        return true;
    }

    private void RefreshUpgrade(int coins)
    {
        if (!m_isShowUpgrade || coins < LeastForAHint || !Chance.Happens(Array.Find(Hints, hint => coins >= hint.Coins).Chance))
        {
            return;
        }
        (m_isShowUpgrade, m_animatorShip.Active) = (false, true);
        MusicManager.instance?.PlayShipUpgrade();
        this.CallAfter(m_FDurationUpgrade, () => m_animatorShip.Active = false);
        this.CallAfter(m_FLoopUpgrade, () => m_isShowUpgrade = true);
    }

    private void callback_firstTime()
    {
        if (LTUIInterface.instance.PauseGame())
        {
            UIFishGameIntrodution.Show(() =>
            {
                PlayerUtils.Save(FirstTimeKey, 1);
                RunPause.ResumeAfterFade(withMusic: false);
            });
        }
    }
}
