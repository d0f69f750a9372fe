namespace Tumbleway.Game;

/// <summary>
/// What lies over a duel: how much both can still take, three skills that fill with energy and of which the right one calls, and a large button
/// for the last blow. It speaks without words or figures, except when time runs short.
/// </summary>
public sealed class GameRunTurnBased : Component, IPreviewed
{
    /// <summary>Hit points for each of the hero's hearts.</summary>
    public const int c_blood = 10;

    /// <summary>Energy points to a unit.</summary>
    private const int c_maxProgress = 10;
    private const int BareHands = 100;

    private const float HurrySeconds = 10;

    /// <summary>From the lower edge to the middle of an answer that hides none of the skills.</summary>
    private const float AboveSkills = 325;

    /// <summary>The last of the duels in which everything is shown.</summary>
    private const int LastLesson = 504;

    /// <summary>Of all points: whoever is no more than this ahead isn't winning yet.</summary>
    private const float CloseCall = 0.04f;

    public static GameRunTurnBased? instance;

    public int m_energyMax = 3;

    // For each skill: the energy points that it brings or costs, and the seconds for which it locks the buttons.
    public int[] m_progressCost = [10, -10, -30];
    public float[] m_lockTime = [0.6f, 0.7f, 1.2f];

    public SceneObject m_objectDuel = null!;
    public Slider m_sliderPlayer = null!;
    public Slider m_sliderEnemy = null!;
    public Image HeroFace = null!;
    public Image EnemyFace = null!;

    /// <summary>Shakes with each blow that the side takes.</summary>
    public HeadShake HeroShake = null!;
    public HeadShake EnemyShake = null!;

    /// <summary>Whoever is winning wears one.</summary>
    public SceneObject HeroCrown = null!;
    public SceneObject EnemyCrown = null!;

    /// <summary>A dot for each opponent on the way; that of the present one shines.</summary>
    public UIPositionPoint Opponents = null!;

    public Label m_textTimeStart = null!;
    public Button[] m_listSkill = [];

    /// <summary>How much of its energy each skill has.</summary>
    public Slider[] m_listCharge = [];

    /// <summary>The light behind the skills, of which one calls at a time.</summary>
    public SceneObject[] m_listObjectSkillEffect = [];

    public SceneObject Hand = null!;

    /// <summary>Plays anew with each blow that the hero takes.</summary>
    public SceneObject m_objectHurtEffect = null!;

    /// <summary>The coins that an opponent has left.</summary>
    public UITextAdd m_textAdd = null!;

    public float m_FcoinAddShowDelay = 1;
    public float m_FcoinAddShowTime = 1.5f;
    public SceneObject m_listBox = null!;
    public SceneObject m_listBoxNot = null!;
    public Label m_textBox = null!;
    public SceneObject m_tips = null!;
    public SceneObject m_success = null!;
    public DuelRevival m_objectResurrection = null!;

    private readonly Dictionary<TypeEnemyTurnBasedDrop, int> m_dictDrop = [];
    private readonly DuelButtons buttons;
    private float timeLeft;
    private int met;

    public GameRunTurnBased() => buttons = new(this);

    /// <summary>Who could have been answered better in the latest duel, and by which skill.</summary>
    public static (Sprite? Opponent, int Skill, Sprite? Thrown) Lesson { get; private set; }

    /// <summary>In the first duels the player is shown what to press.</summary>
    public static bool IsLesson => LevelModelManager.Instance is { levelID: <= LastLesson };

    /// <summary>What a plain toss deals.</summary>
    public static float HeroAttack => (BareHands + (GameHelper.isFromLoading ? AdditionManager.instance.CalcAttack() : 0)) * TurnBasedData.AttackFactor;

    public int m_energy => buttons.Points / c_maxProgress;

    /// <summary>The skill that helps most right now.</summary>
    public int Calling => buttons.Calling;

    public TypeEnemyOneKey m_typeBox { get; private set; }

    private static UIInterface? Gameplay => LTUIInterface.instance.mInf;

    /// <summary>Each piece before the finish has one.</summary>
    private static int OpponentsOnTheWay => GroundManager.instance?.mapRandomLevelMode is { } way
        ? way.mapContentArrList[0].mapContents.TakeWhile(static entry => !GameOver.IsFinish(entry)).Count(static entry => entry.type == MapType.指定)
        : 0;

    /// <summary>Also called when the overlay is there already, which changes nothing.</summary>
    public void Show()
    {
        if (m_objectDuel.Parent!.Active)
        {
            return;
        }
        m_objectDuel.Parent.Active = true;
        m_objectDuel.Active = m_objectResurrection.Owner.Active = m_tips.Active = m_success.Active = false;
        m_objectHurtEffect.Active = m_textAdd.Owner.Active = false;
        met = 0;
        m_dictDrop.Clear();
        buttons.BeginRun();
        SetBoxType(TypeEnemyOneKey.None);
        GameHelper.SetSpriteCustom(HeroFace, RoleManager.instance.getRoleAttrsByItemID(GameDataManager.getCurrentRoleId())?.Iitem.spriteName);
        m_sliderPlayer.Max = PlayerControl.Instance?.character.healthy.HealthyValue ?? c_blood;
        ShowInfoPlayer((int)m_sliderPlayer.Max);
        SetSlider(0);
    }

    public void Hide() => m_objectDuel.Parent!.Active = false;

    public void ShowStart(float duration, int blood, int type, Sprite? face)
    {
        (m_objectDuel.Active, Hand.Active, m_textTimeStart.Owner.Parent!.Active) = (true, false, false);
        buttons.BeginDuel();
        m_sliderEnemy.Max = blood;
        ShowInfoEnemy(blood);
        GameHelper.SetSpriteCustom(EnemyFace, face);
        Opponents.init(met++, OpponentsOnTheWay > 1 ? OpponentsOnTheWay : 0);
        Lesson = (face, 0, null);
        SetBoxType((TypeEnemyOneKey)type);
        ResumeTime(duration);
    }

    public void HideStart() => m_objectDuel.Active = false;

    public void ResumeTime(float duration) => timeLeft = duration;

    public void ShowTipsCustom(string text) => GameHelper.ShowAlertTip(text);

    public void ShowInfoPlayer(int blood)
    {
        if (blood < m_sliderPlayer.Value && m_objectDuel.Active)
        {
            PlayHurtEffect();
            HeroShake.Play();
        }
        m_sliderPlayer.Max = MathF.Max(m_sliderPlayer.Max, blood);
        m_sliderPlayer.Value = Math.Max(0, blood);
        CrownLeader();
    }

    public void ShowInfoEnemy(int blood)
    {
        if (blood < m_sliderEnemy.Value && m_objectDuel.Active)
        {
            EnemyShake.Play();
        }
        m_sliderEnemy.Value = blood;
        CrownLeader();
        if (blood <= 0)
        {
            m_listBox.Active = m_listBoxNot.Active = false;
            UIManager.instance?.Tips.EndRefusal();
        }
    }

    public void SetSlider(int points) => buttons.Charge(Math.Clamp(points, 0, m_energyMax * c_maxProgress));

    public void AddEnergyProgress(int add) => SetSlider(buttons.Points + add);

    /// <summary>Who has turned the opponent's blow round has the strength for anything.</summary>
    public void FillEnergy() => SetSlider(m_energyMax * c_maxProgress);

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
                UIManager.instance.Tips.ShowGain(GameHelper.Format("DuelEnergyGain", count), "bolt");
                break;
            case TypeEnemyTurnBasedDrop.金币:
                GameDataManager.addVal(G_DataType.Coin_Collection, count);
                RunSettlement.Keep();
                this.RestartRoutine(ShowCoinAdd(count));
                break;
            default:
                ItemManager.instance.AddItem(ItemID.Diamond, count);
                GameHelper.ShowGain((int)ItemID.Diamond, count);
                break;
        }
    }

    /// <summary>Pressed while the hero is still at the last skill, it comes next.</summary>
    public void OnClickSkill(int id)
    {
        if (Gameplay?.isCouldPlayerTurnBasedSkill(id) == true)
        {
            buttons.Press(id);
        }
    }

    /// <summary>Whether the player has used that skill at its right moment in this run.</summary>
    public bool Knows(int skill) => buttons.Knows(skill);

    /// <summary>That skill's moment has passed. Only a throw that was let through hurts, so that is what one remembers.</summary>
    public void Miss(int skill, Sprite? thrown = null) =>
        Lesson = Lesson.Skill == DuelSkill.Sneeze && thrown is null ? Lesson : (EnemyFace.Sprite, skill, thrown);

    /// <summary>Tells above the skills why one of them didn't help.</summary>
    public static void Refuse([Names<LangVersionItem>] string text) =>
        UIManager.instance?.Tips.ShowRefusal(GameHelper.GetStrByCHS(text), AboveSkills);

    /// <summary>The opponent has had enough: one large button is all that is left to press.</summary>
    public void CallForLastBlow()
    {
        (m_listBox.Active, m_listBoxNot.Active) = (true, false);
        buttons.DropWish();
        UIManager.instance?.Tips.EndRefusal();
    }

    /// <summary>The large button finishes the duel, once.</summary>
    public void OnClickOpenBox()
    {
        if (m_listBox.Active && Gameplay?.isCouldPlayerTurnBasedSkill(-1) == true)
        {
            m_listBox.Active = false;
            Gameplay.UsePlayerTurnBasedSkill(-1);
        }
    }

    public void PlayHurtEffect()
    {
        m_objectHurtEffect.Active = false;
        m_objectHurtEffect.Active = true;
    }

    public void game_showTips() => m_tips.Active = true;

    public void callback_hideTips() => m_tips.Active = false;

    public void game_showSuccess() => m_success.Active = true;

    public void callback_hideSuccess() => m_success.Active = false;

    void IPreviewed.Preview()
    {
        m_objectDuel.Parent!.Active = m_objectDuel.Active = true;
        (m_sliderPlayer.Max, m_sliderEnemy.Max) = (30, 2400);
        ShowInfoPlayer(22);
        ShowInfoEnemy(1500);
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
        if (Gameplay?.IsGameRunState() == true)
        {
            timeLeft = MathF.Max(0, timeLeft - Clock.Delta);
            m_textTimeStart.SetNumber((int)timeLeft);
            m_textTimeStart.Owner.LocalScale = new Vector3(1 + 0.18f * (1 - timeLeft % 1));
            m_textTimeStart.Owner.Parent!.Active = timeLeft < HurrySeconds && !m_listBox.Active;
            buttons.Step();
        }
        else if (Master.GameState == GameState.Die)
        {
            buttons.PutOut();
        }
    }

    private void CrownLeader()
    {
        var lead = m_sliderPlayer.Share - m_sliderEnemy.Share;
        (HeroCrown.Active, EnemyCrown.Active) = (lead > CloseCall, lead < -CloseCall);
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
        m_textBox.Text = DuelDeed.Of(type)?.Words ?? "";
        (m_listBox.Active, m_listBoxNot.Active) = (false, true);
    }
}
