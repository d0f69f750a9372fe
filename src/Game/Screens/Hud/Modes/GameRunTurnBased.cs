namespace Tumbleway.Game;

/// <summary>
/// What lies over a duel: the points of both, the time, the energy that pays for the hero's skills, a large button for some opponents, and
/// the offer to get up again.
/// </summary>
public sealed class GameRunTurnBased : Component, IPreviewed
{
    /// <summary>Hit points for each of the hero's hearts.</summary>
    public const int c_blood = 10;

    /// <summary>Energy points to a unit.</summary>
    private const int c_maxProgress = 10;
    private const int BareHands = 100;
    private const int ReviveSeconds = 10;

    /// <summary>With so small a share of the points left, the skill that heals calls.</summary>
    private const float NearlyBeaten = 0.4f;

    /// <summary>A new player may get up once for nothing; a VIP once a day.</summary>
    private static readonly (string Free, string Vip, string Paid) ReviveWords = ("DuelFreeRevive", "KeyVIPFreeRelive", "ReviveGetUp");

    private const float HurrySeconds = 10;

    public static GameRunTurnBased? instance;

    public int m_energyMax = 3;

    // For each skill: the energy points that it brings or costs, and the seconds for which it locks the buttons.
    public int[] m_progressCost = [4, -10, -30];
    public float[] m_lockTime = [0.6f, 1, 1.5f];

    public SceneObject m_objectDuel = null!;
    public Slider m_sliderPlayer = null!;
    public Label m_textPlayerBlood = null!;
    public Slider m_sliderEnemy = null!;
    public Label m_textEnemyBlood = null!;
    public Label m_textFightingPlayer = null!;
    public Label m_textFightingEnemy = null!;
    public Label m_textTimeStart = null!;
    public Label m_textWave = null!;
    public UIProgressColor m_progressEnegey = null!;
    public Label m_textEnergy = null!;
    public Button[] m_listSkill = [];

    /// <summary>One of them calls at a time: that which brings energy, that which wears the opponent down, or that which heals.</summary>
    public SceneObject[] m_listObjectSkillEffect = [];

    /// <summary>Plays anew with each blow that the hero takes.</summary>
    public SceneObject m_objectHurtEffect = null!;

    /// <summary>The coins that an opponent has left.</summary>
    public UITextAdd m_textAdd = null!;

    public float m_FcoinAddShowDelay = 1;
    public float m_FcoinAddShowTime = 1.5f;
    public SceneObject m_listBox = null!;
    public Label m_textBox = null!;
    public SceneObject m_tips = null!;
    public SceneObject m_success = null!;
    public SceneObject m_objectResurrection = null!;
    public Label m_textResurrectionTime = null!;
    public Button m_buttonRessrution = null!;
    public HeroPortrait Hero = null!;

    private readonly Dictionary<TypeEnemyTurnBasedDrop, int> m_dictDrop = [];
    private Action? m_callbackResurrection;
    private float timeLeft;
    private float lockLeft;
    private float reviveLeft;
    private int m_sliderProgress;
    private int m_waveMax;
    private bool m_isLock;
    private bool m_isLockResurrection;

    /// <summary>What a plain toss deals.</summary>
    public static float HeroAttack => (BareHands + (GameHelper.isFromLoading ? AdditionManager.instance.CalcAttack() : 0)) * TurnBasedData.AttackFactor;

    /// <summary>The number of the present duel in this run.</summary>
    public int m_wave { get; private set; }

    public int m_energy => m_sliderProgress / c_maxProgress;
    public TypeEnemyOneKey m_typeBox { get; private set; }

    private static UIInterface? Gameplay => LTUIInterface.instance.mInf;

    /// <summary>The seconds to answer don't run while the player is away, or gets missing diamonds on a panel above.</summary>
    private static bool IsRevivalSeen => World.HasFocus
        && UIManager.instance.GetTopPanel()?.TemplateName is GameRunUI.c_name or GameRunSend.c_name;

    /// <summary>Also called when the overlay is there already, which changes nothing.</summary>
    public void Show()
    {
        if (m_objectDuel.Parent!.Active)
        {
            return;
        }
        m_objectDuel.Parent.Active = true;
        m_objectDuel.Active = m_objectResurrection.Active = m_tips.Active = m_success.Active = false;
        m_objectHurtEffect.Active = m_textAdd.Owner.Active = false;
        m_progressEnegey.SetMaxValue(c_maxProgress);
        m_dictDrop.Clear();
        SetBoxType(TypeEnemyOneKey.None);
        m_sliderPlayer.Max = PlayerControl.Instance?.character.healthy.HealthyValue ?? c_blood;
        ShowInfoPlayer((int)m_sliderPlayer.Max);
        ShowInfoPlayerFighting(HeroAttack);
        SetWave(0);
        SetSlider(0);
    }

    public void Hide() => m_objectDuel.Parent!.Active = false;

    /// <param name="waveMax">The duels of this run.</param>
    public void ShowStart(float duration, int blood, float attack, int waveMax, int type)
    {
        m_waveMax = waveMax;
        (m_objectDuel.Active, m_isLock, lockLeft) = (true, false, 0);
        m_sliderEnemy.Max = blood;
        ShowInfoEnemy(blood, attack);
        SetWave(m_wave + 1);
        SetBoxType((TypeEnemyOneKey)type);
        ResumeTime(duration);
    }

    public void HideStart() => m_objectDuel.Active = false;

    public void ResumeTime(float duration) => timeLeft = duration;

    public void ShowInfoPlayerFighting(float attack) => m_textFightingPlayer.SetNumber((int)attack);

    public void ShowTipsCustom(string text) => GameHelper.ShowAlertTip(text);

    public void ShowInfoPlayer(int blood)
    {
        if (blood < m_sliderPlayer.Value && m_objectDuel.Active)
        {
            PlayHurtEffect();
        }
        m_sliderPlayer.Max = MathF.Max(m_sliderPlayer.Max, blood);
        m_sliderPlayer.Value = Math.Max(0, blood);
        RefreshEffect();
        m_textPlayerBlood.SetNumber(Math.Max(0, blood), suffix: "/" + (int)m_sliderPlayer.Max);
    }

    public void ShowInfoEnemy(int blood, float attack)
    {
        m_sliderEnemy.Value = blood;
        m_textEnemyBlood.SetNumber(blood, suffix: "/" + (int)m_sliderEnemy.Max);
        m_textFightingEnemy.SetNumber((int)attack);
    }

    public void SetSlider(int points)
    {
        m_sliderProgress = Math.Clamp(points, 0, m_energyMax * c_maxProgress);
        m_progressEnegey.init(m_sliderProgress);
        m_textEnergy.SetNumber(m_energy);
        foreach (var (id, button) in m_listSkill.Index())
        {
            // Not switched off: a press says what is missing.
            button.SetRamp(m_sliderProgress + m_progressCost[id] >= 0 ? "yellow" : "grey");
        }
        RefreshEffect();
    }

    public void AddEnergyProgress(int add) => SetSlider(m_sliderProgress + add);

    /// <summary>It may lie on the way to the first opponent, whose headline leaves no room for a tip.</summary>
    public void TakeEnergy(int points)
    {
        Show();
        AddEnergyProgress(points);
        MusicManager.instance?.PlayEnergy();
    }

    /// <summary>Pays what a beaten opponent leaves, once.</summary>
    public void addEnemyDieDrop(int type, int count)
    {
        var kind = (TypeEnemyTurnBasedDrop)type;
        if (kind == TypeEnemyTurnBasedDrop.None || count <= 0)
        {
            return;
        }
        m_dictDrop[kind] = m_dictDrop.GetValueOrDefault(kind) + count;
        switch (kind)
        {
            case TypeEnemyTurnBasedDrop.怒气:
                AddEnergyProgress(count);
                UIManager.instance.ShowGain(GameHelper.Format("DuelEnergyGain", count), "bolt");
                break;
            case TypeEnemyTurnBasedDrop.金币:
                GameDataManager.addVal(G_DataType.Coin_Collection, count);
                this.RestartRoutine(ShowCoinAdd(count));
                break;
            default:
                ItemManager.instance.AddItem(ItemID.Diamond, count);
                GameHelper.ShowGain((int)ItemID.Diamond, count);
                break;
        }
    }

    public void OnClickSkill(int id)
    {
        RefreshEffect();
        if (lockLeft > 0 || Gameplay?.isCouldPlayerTurnBasedSkill(id) != true)
        {
            return;
        }
        if (m_sliderProgress + m_progressCost[id] < 0)
        {
            m_listSkill[id].Owner.Get<HeadShake>()?.Play();
            GameHelper.ShowRefusal("能量不足");
            return;
        }
        if (Gameplay.UsePlayerTurnBasedSkill(id))
        {
            lockLeft = m_lockTime[id];
            AddEnergyProgress(m_progressCost[id]);
        }
    }

    /// <summary>The large button finishes the duel, once.</summary>
    public void OnClickOpenBox()
    {
        if (!m_isLock && m_typeBox != TypeEnemyOneKey.None && Gameplay?.isCouldPlayerTurnBasedSkill(-1) == true)
        {
            m_isLock = true;
            m_listBox.Active = false;
            if (DuelDeed.Of(m_typeBox) is { Pack: { } pack, WhenOwned: var tip } && PackageManager.instance.getPackConfigByItemID((int)pack)?.isGet() == true)
            {
                ShowTipsCustom(tip);
            }
            if (m_typeBox == TypeEnemyOneKey.武器 && OfferThrower())
            {
                return;
            }
            Gameplay.UsePlayerTurnBasedSkill(-1);
        }
    }

    public void PlayHurtEffect()
    {
        m_objectHurtEffect.Active = false;
        m_objectHurtEffect.Active = true;
    }

    /// <summary>The duel waits while the hero's thrower, or its next form, is looked at, and is finished then.</summary>
    /// <returns>False if there is nothing left to offer, or no pause to be had.</returns>
    private static bool OfferThrower()
    {
        if (RoleManager.instance.getRoleAttrsByItemID(GameDataManager.getCurrentRoleId())?.equipmentConfig is not EquipmentConfig thrower)
        {
            return false;
        }
        if (thrower.isGet() && GameHelper.isMaxLevel(thrower))
        {
            GameHelper.ShowAlertTip("武器已满级");
            return false;
        }
        var isOffered = false;
        GameRunUI.instance?.Pause(() =>
        {
            isOffered = true;
            UIEquipmentSkill.Show(
                thrower, thrower.isGet() ? TypeEquipmentSkill.Evolution_Game : TypeEquipmentSkill.None_Game,
                static () => RunPause.ResumeAfterFade(withMusic: false, static () => Gameplay?.UsePlayerTurnBasedSkill(-1)));
        });
        return isOffered;
    }

    public void game_showTips() => m_tips.Active = true;

    public void callback_hideTips() => m_tips.Active = false;

    public void game_showSuccess() => m_success.Active = true;

    public void callback_hideSuccess() => m_success.Active = false;

    /// <summary>The time is up, or the hero has fallen. The run waits until the player has answered, or the seconds are over.</summary>
    public void OfferRevival()
    {
        Master.GameState = GameState.Pause;
        Show();
        ShowResurrection(Revive);
    }

    public void ShowResurrection(Action callback)
    {
        (m_callbackResurrection, m_isLockResurrection, reviveLeft) = (callback, false, ReviveSeconds);
        PointerRouter.Rest(UIResurrection.AnswerSeconds);
        m_objectResurrection.Active = true;
        m_objectDuel.Active = false;
        Hero.Show(GameDataManager.getCurrentRoleId());
        RefreshReviveButton();
    }

    public void OnClickResurrection()
    {
        if (!m_isLockResurrection)
        {
            m_isLockResurrection = true;
            m_callbackResurrection?.Invoke();
        }
    }

    public void OnClickGiveUp() => reviveLeft = 0;

    public void OnResurrection()
    {
        m_objectResurrection.Active = false;
        m_objectDuel.Active = TurnBasedStop.instance is not null;
    }

    public void SetUnlockResurrection() => m_isLockResurrection = false;

    void IPreviewed.Preview()
    {
        m_objectDuel.Parent!.Active = m_objectDuel.Active = true;
        (m_sliderPlayer.Max, m_sliderEnemy.Max) = (30, 2400);
        ShowInfoPlayer(22);
        ShowInfoEnemy(1500, 3);
        ShowInfoPlayerFighting(120);
        m_waveMax = 3;
        SetWave(2);
        SetSlider(14);
        SetBoxType(TypeEnemyOneKey.宝箱);
    }

    protected override void Activated()
    {
        instance = this;
        Hide();
    }

    protected override void Deactivated() => instance = instance == this ? null : instance;

    protected override void Step()
    {
        if (m_objectResurrection.Active && !m_isLockResurrection)
        {
            m_textResurrectionTime.SetNumber((int)MathF.Ceiling(reviveLeft));
            reviveLeft -= IsRevivalSeen ? Clock.Delta : 0;
            if (reviveLeft <= 0)
            {
                m_callbackResurrection = null;
                m_objectResurrection.Active = false;
                GameOverTurnBased.Show(isSuccess: false);
            }
        }
        else if (Gameplay?.IsGameRunState() == true)
        {
            lockLeft -= Clock.Delta;
            timeLeft = MathF.Max(0, timeLeft - Clock.Delta);
            m_textTimeStart.SetNumber((int)timeLeft);
            m_textTimeStart.Owner.LocalScale = timeLeft is > 0 and < HurrySeconds
                ? new Vector3(1 + 0.18f * (1 - timeLeft % 1))
                : Vector3.One;
        }
    }

    private void SetWave(int wave)
    {
        m_wave = wave;
        var format = LevelModelManager.Instance is { } rules ? ModelLevelManager.instance.getModelLevelMessage(rules.levelID)?.Unit : null;
        m_textWave.Text = wave == 0 ? "" : string.Format(format?.Contains("{1}") == true ? format : "{0}/{1}", wave, m_waveMax);
    }

    private void RefreshEffect()
    {
        var calling = m_energy < 1 ? 0 : m_sliderPlayer.Value <= NearlyBeaten * m_sliderPlayer.Max ? 2 : 1;
        foreach (var (index, effect) in m_listObjectSkillEffect.Index())
        {
            effect.Active = index == calling;
        }
    }

    private void RefreshReviveButton()
    {
        var shell = LTUIInterface.instance;
        var price = shell.getResurrectCost();
        var words = price > 0 ? ReviveWords.Paid : shell.CanFreeResurrect() ? ReviveWords.Free : ReviveWords.Vip;
        m_buttonRessrution.Dress(price > 0 ? "blue" : "green", words);
        var label = m_buttonRessrution.Owner.Child("Price")!;
        label.Active = price > 0;
        label.Require<Label>().SetNumber(price);
    }

    private IEnumerator<Wait> ShowCoinAdd(int number)
    {
        m_textAdd.Owner.Active = false;
        yield return Wait.Seconds(m_FcoinAddShowDelay);
        m_textAdd.Owner.Active = true;
        m_textAdd.init(number);
        yield return Wait.Seconds(m_FcoinAddShowTime);
        m_textAdd.Owner.Active = false;
    }

    private void SetBoxType(TypeEnemyOneKey type)
    {
        m_typeBox = type;
        var isUnarmed = type == TypeEnemyOneKey.武器 && GameHelper.getDataCurrent(RoleManager.instance) is RoleAttr { equipmentConfig: IPayData thrower } && !thrower.isGet();
        m_textBox.Text = isUnarmed ? "购买" : DuelDeed.Of(type)?.Words ?? "";
        m_listBox.Active = type != TypeEnemyOneKey.None;
    }

    private void Revive()
    {
        var price = LTUIInterface.instance.getResurrectCost();
        if (GameHelper.s_itemDiamond.Count < price)
        {
            GameHelper.CostNullCallback((int)ItemID.Diamond, price - GameHelper.s_itemDiamond.Count);
            SetUnlockResurrection();
        }
        else if (price == 0 || ItemManager.instance.UseItem(ItemID.Diamond, price))
        {
            LTUIInterface.instance.PayPlayerResurrection();
            OnResurrection();
        }
    }
}
