namespace Tumbleway.Game;

/// <summary>
/// The overlay of a fight that is decided by quick taps: a warning, a bar that runs after each blow, tap buttons, a count of slashes, and
/// offers when the boss is beaten. A rival who runs ahead brings the warning and the bar.
/// </summary>
public sealed class GameRunBossSpecialUI : Component, IPreviewed
{
    private const int MechPack = 126;

    /// <summary>Hit points a second at which the bar runs after the true value.</summary>
    public float m_HPSpeed = 100;

    /// <summary>Seconds of running play before the warning.</summary>
    public float m_delay = 1;

    public SceneObject m_objectHP = null!;
    public Slider m_sliderBlood = null!;
    public Label m_textBlood = null!;
    public SceneObject m_objectQTE = null!;
    public List<GameRunBossSpecialButton> m_listBossSpecialButton = [];
    public SceneObject m_objectSlide = null!;
    public Label m_textSlide = null!;
    public SceneObject m_objectTeach = null!;
    public SceneObject m_objectWarnning = null!;
    public SceneObject m_objectBossDead = null!;

    /// <summary>The frame round a small picture of what waits for a rival.</summary>
    public SceneObject Sight = null!;

    // What is offered when the boss is beaten.
    public ButtonPayConfig m_buttonEquipment = null!;
    public ButtonPayConfig m_buttonWing = null!;
    public ButtonPayConfig m_buttonMech = null!;

    [Names<LangVersionItem>] public string m_stringSuccess = "PraiseGreat";
    [Names<LangVersionItem>] public string m_stringFail = "TapMissed";
    [Names<LangVersionItem>] public string m_stringGot = "OfferOwned";

    private CallBack_Void? m_callbackDead;
    private float shownBlood;
    private int blood;

    /// <summary>It says something, or shows what waits for a rival.</summary>
    public bool IsAnnouncing => m_objectWarnning.Active || Sight.Active;

    private static RoleAttr? Hero => GameHelper.getDataCurrent(RoleManager.instance) as RoleAttr;

    private IEnumerable<(ButtonPayConfig Button, IPayData? Thing)> Offers =>
    [
        (m_buttonEquipment, Hero?.equipmentConfig as IPayData),
        (m_buttonWing, Hero?.wingConfig as IPayData),
        (m_buttonMech, PackageManager.instance.getPackConfigByItemID(MechPack)),
    ];

    public void Show(bool active)
    {
        Owner.Active = active;
        initButton();
        m_objectHP.Active = m_objectSlide.Active = m_objectWarnning.Active = m_objectBossDead.Active = Sight.Active = false;
        if (active)
        {
            this.RestartRoutine(startWarnning());
        }
    }

    public void initHP(int HPMax)
    {
        (m_objectHP.Active, m_objectSlide.Active, m_objectTeach.Active) = (true, false, false);
        (blood, shownBlood) = (HPMax, HPMax);
        m_sliderBlood.Max = HPMax;
        RefreshText();
        initButton();
    }

    public void SetBlood(int HP) => blood = HP;

    public void initButton()
    {
        m_objectQTE.Active = false;
        m_listBossSpecialButton.ForEach(static button => button.SetActive(false));
    }

    public void HideBossButton() => initButton();

    /// <param name="callback">Is told once whether the tap came in time, and what it deals.</param>
    public void ShowBossButton(int index, Action<bool, int> callback)
    {
        if (m_listBossSpecialButton.ElementAtOrDefault(index) is { } button)
        {
            m_objectQTE.Active = true;
            button.init(callback);
        }
        else
        {
            initButton();
        }
    }

    public void ShowSlide(int number)
    {
        m_objectSlide.Active = true;
        m_textSlide.SetNumber(number);
    }

    public void HideSlide() => m_objectSlide.Active = false;

    public void ShowSlideTeach(bool isShown) => m_objectTeach.Active = isShown;

    public void ShowInfo(bool isSuccess) => GameHelper.ShowAlertTip(isSuccess ? m_stringSuccess : m_stringFail);

    /// <summary>The boss is beaten.</summary>
    public void HideBossDead(CallBack_Void? callback)
    {
        m_callbackDead = callback;
        initButton();
        m_objectHP.Active = m_objectSlide.Active = m_objectWarnning.Active = false;
        m_objectBossDead.Active = true;
        GameRunUI.instance.OrNull()?.SetPauseVisible(false);
        RefreshButtonDead();
    }

    public void OnClickEquipment() => Buy(Hero?.equipmentConfig as IPayData);

    public void OnClickWing() => Buy(Hero?.wingConfig as IPayData);

    public void OnClickMech() => Buy(PackageManager.instance.getPackConfigByItemID(MechPack));

    public void OnClickClose()
    {
        var callback = m_callbackDead;
        m_callbackDead = null;
        m_objectBossDead.Active = false;
        callback?.Invoke();
    }

    /// <summary>A few words under the bar, for two seconds.</summary>
    public void Call([Names<LangVersionItem>] string text)
    {
        m_objectWarnning.Active = false;
        m_objectWarnning.Require<Label>().Text = text;
        m_objectWarnning.Active = true;
    }

    /// <summary>The warning has been seen.</summary>
    public void HideWarning() => m_objectWarnning.Active = false;

    void IPreviewed.Preview()
    {
        initHP(500);
        SetBlood(200);
        ShowSlide(12);
        ShowBossButton(0, (_, _) => { });
    }

    /// <summary>The bar leaves with the rest of the overlay, for the close picture of who has fallen or won.</summary>
    protected override void Activated() => GameRunUI.instance.OrNull()?.StandingBack.Add(m_objectHP.Require<Group>());

    protected override void Deactivated() => GameRunUI.instance.OrNull()?.StandingBack.Remove(m_objectHP.Require<Group>());

    protected override void Step()
    {
        if ((int)shownBlood != blood)
        {
            shownBlood = Maths.MoveTowards(shownBlood, blood, m_HPSpeed * Clock.Delta);
            RefreshText();
        }
    }

    private IEnumerator<Wait> startWarnning()
    {
        for (var waited = 0f; waited < m_delay; waited += LTUIInterface.instance.IsGameRunState() ? Clock.Delta : 0)
        {
            yield return Wait.Step;
        }
        Call("RunBossComes");
        MusicManager.PlayOneShotUI("bossWarnning");
    }

    private void RefreshText()
    {
        m_sliderBlood.Value = shownBlood;
        m_textBlood.SetNumber((int)shownBlood, suffix: "/" + (int)m_sliderBlood.Max);
    }

    private void RefreshButtonDead()
    {
        foreach (var (button, thing) in Offers)
        {
            button.Owner.Active = thing is not null;
            if (thing is not null)
            {
                button.init(thing.getPayConfigIDUnlock(), () => !thing.isGet(), thing.Iitem.name, m_stringGot, TypeButtonPay.Unlock);
            }
        }
    }

    private void Buy(IPayData? thing)
    {
        if (thing is null || thing.isGet())
        {
            return;
        }
        GameRunUI.instance?.PauseSimple(() => GameHelper.AskAndPay(thing, DealReason.Unlock, _ =>
        {
            LTUIInterface.instance.ResumeGameSimple(isResumeMusic: false);
            RefreshButtonDead();
        }, MechFacts.Of(thing)));
    }
}
