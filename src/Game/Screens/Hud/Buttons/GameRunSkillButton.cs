namespace Tumbleway.Game;

/// <summary>Starts a skill of the hero, the mech or the pet, and counts its cooldown.</summary>
public class GameRunSkillButton : CountdownButton
{
    /// <summary>A mech changes its form at most this often.</summary>
    public const float FormSeconds = 1;

    private const float PleaSeconds = 4;

    /// <summary>For so long a skill that was only lent shows that it can be learned.</summary>
    private const float PromiseSeconds = 5;

    public bool m_isPet;
    public Image? m_imageIcon;
    public SceneObject? m_objectGet;
    public SceneObject? m_objectGetNot;

    /// <summary>Shows a pet or a mech that is still to be had.</summary>
    public UIModelHelper? m_model;

    private float nextPlea;
    private float promisedUntil;

    /// <summary>The player was told why it can't be used just then.</summary>
    private bool isRefused;

    /// <summary>In this run.</summary>
    private bool hasExplained;

    /// <summary>Who the skill belongs to.</summary>
    public IPayData? m_config { get; private set; }

    public SkillV2? m_skill { get; private set; }

    /// <summary>A press would start the skill.</summary>
    public bool IsReady => IsLive && m_time <= 0 && m_skill is not null && isGet() && Owner.Get<Group>() is not { Interactable: false };

    /// <summary>The player sees what could be theirs.</summary>
    public bool IsPromised => Clock.Time < promisedUntil;

    public override Seating Seating =>
        m_skill is null || !(isGet() || IsPromised) ? Seating.None
        : m_time > FormSeconds ? Seating.Rest
        : isGet() ? Seating.Thumb
        : Seating.Offer;

    /// <summary>The player could have it now, and hasn't said no to it.</summary>
    public virtual bool IsInviting => (m_config is RoleAttr ? m_skill : m_config) is { } goods && GameHelper.isUnlockDontPay(goods);

    protected virtual int SkillLevel => m_skill?.getThisLevel() ?? 1;

    /// <summary>The skill with the run's bonuses, which make it last longer and rest shorter.</summary>
    private SkillV2? Strengthened =>
        m_skill is { } skill ? AdditionManager.instance.CalcSKillAddition(skill.skillID, SkillLevel) ?? skill : null;

    private Button Face => field ??= Owner.Require<Button>();

    public void init(IPayData? record, int skillId, bool isRefreshTime = true)
    {
        (m_config, m_skill) = (record, SkillConfigManager.getSkill(skillId));
        if (record is not null)
        {
            m_skill?.initByLevel(GameHelper.getLevel(record));
        }
        (m_time, FullTime, hasExplained) = (0, m_skill?.cdTime ?? 0, false);
        Refresh();
    }

    public virtual void Refresh()
    {
        RefreshCountdown();
        GameHelper.SetSpriteCustom(m_imageIcon, m_skill?.Iitem.spriteName);
        m_objectGet?.Active = isGet();
        m_objectGetNot?.Active = !isGet();
    }

    /// <summary>A hero's skill counts as owned while it is on trial, too.</summary>
    public virtual bool isGet() =>
        m_config is RoleAttr ? m_skill is { } skill && (skill.isGet() || skill.isTryUse) : m_config?.isGet() ?? true;

    public void setTimeCD(float seconds)
    {
        m_time = seconds;
        RefreshCountdown();
    }

    /// <summary>Whether the mech may change its form now. Nothing counts the time of a hidden button, as in the mech's lesson.</summary>
    public bool SliderUseSkill()
    {
        if (!IsLive)
        {
            return true;
        }
        if (m_time > 0)
        {
            AskForPatience();
            return false;
        }
        Count(FormSeconds);
        return true;
    }

    /// <param name="isSpent">The mech has to rest, and a trial is over.</param>
    public void SetMechaEndCDTime(bool isSpent)
    {
        if (LTUIInterface.instance.IsGameRunState())
        {
            Owner.GetInParents<GameRunSkillUI>()?.setBackSibling();
        }
        Count(isSpent ? Strengthened?.cdTime ?? 0 : 0);
        if (isSpent)
        {
            MechManage.EndTrial();
        }
    }

    /// <summary>The road has taken the skill back. It stays in view for a moment if the player could have it.</summary>
    public void Promise()
    {
        if (isGet() || IsInviting)
        {
            promisedUntil = Clock.Time + PromiseSeconds;
            ShowModel(!isGet());
        }
    }

    public void EndPromise() => promisedUntil = 0;

    public void initPop() => Owner.Get<Hop>()?.Play();

    /// <summary>Starts the skill if it has rested. A tip tells why it can't be used now.</summary>
    public virtual void OnClickSkill()
    {
        if (m_skill is not { } skill || !LTUIInterface.instance.IsGameRunState())
        {
            return;
        }
        if (!isGet())
        {
            GameHelper.ShowRefusal("SkillInHub");
            return;
        }
        if (m_time > 0)
        {
            AskForPatience();
            return;
        }

        var strengthened = Strengthened ?? skill;
        var answer = useSkill(strengthened);
        if (answer == IRunPowers.Ok)
        {
            Rest(strengthened.cdTime);
            EndRefusal();
            if (m_isPet)
            {
                MusicManager.instance?.PlayGameRunUIBtn(m_config!.Iitem.itemId - (int)ItemID.Pet1);
                Explain(skill.Iitem);
            }
        }
        else
        {
            GameHelper.ShowRefusal(answer);
            isRefused = true;
        }
    }

    /// <summary>What a pet does happens far ahead or behind the hero. The first time one reads what it is, and then its name.</summary>
    private void Explain(Item trick)
    {
        UIManager.instance.Tips.ShowNews(GameHelper.GetStrByCHS(hasExplained ? trick.name : trick.description), trick.spriteName);
        hasExplained = true;
    }

    public string useSkill(SkillV2 skill) =>
        (m_isPet ? LTUIInterface.instance.mInf?.UsePetSkill(skill) : LTUIInterface.instance.mInf?.UseSkill(skill)) ?? IRunPowers.NotNow;

    /// <summary>Whether the hero may use it now, where the road and all else that the hero does are asked.</summary>
    private bool CanUse(SkillV2 skill) =>
        (m_isPet ? LTUIInterface.instance.mInf?.CanUsePetSkill() : LTUIInterface.instance.mInf?.CanUseSkill(skill)) == IRunPowers.Ok;

    public void onLevelEvent(int itemId)
    {
        if (itemId == m_config?.Iitem.itemId)
        {
            m_time = 0;
            Refresh();
        }
    }

    protected virtual void Rest(float seconds) => Count(seconds);

    protected override void Step()
    {
        base.Step();
        if (isRefused && CanUse(m_skill!))
        {
            EndRefusal();
        }
        if (LTUIInterface.instance.IsGameRunState())
        {
            Face.IsPale = Seating == Seating.Thumb && !CanUse(m_skill!);
        }
        if (m_model?.Owner.Active == true && !IsPromised)
        {
            ShowModel(false);
        }
    }

    private void EndRefusal()
    {
        isRefused = false;
        UIManager.instance.Tips.EndRefusal();
    }

    /// <summary>The thing itself, which is drawn anew in each frame, in place of its picture.</summary>
    private void ShowModel(bool isShown)
    {
        m_model?.Owner.Active = isShown;
        m_imageIcon?.Owner.Active = m_model?.Owner.Active != true;
        m_model?.init(isShown ? m_config?.Iitem : null);
    }

    protected override void Activated() => GameHelper.addListenerLevel(onLevelEvent);

    protected override void Deactivated() => GameHelper.removeListenerLevel(onLevelEvent);

    /// <summary>Once in a while is enough for who swipes on and on: the tips would cover the road.</summary>
    private void AskForPatience()
    {
        Owner.GetOrAdd<HeadShake>().Play();
        if (Clock.RealTime >= nextPlea)
        {
            nextPlea = Clock.RealTime + PleaSeconds;
            GameHelper.ShowRefusal("技能正在恢复中！");
        }
    }
}
