namespace Tumbleway.Game;

/// <summary>What the hero does in the hub unasked: says hello, clowns about when left alone, hums, and answers a touch.</summary>
public sealed class HeroMoods : Component
{
    /// <summary>A minute without a press: nobody is there, and the hero keeps its songs and jokes to itself.</summary>
    private const float LonelyAfter = 60;

    /// <summary>Who only looks into another screen isn't greeted anew.</summary>
    private const float HelloRestSeconds = 30;

    private const string Hello = "hello";

    /// <summary>After so many seconds without a press the hero hums, each time after a longer rest.</summary>
    private static readonly float[] HumsAt = [15, 33, 56];

    /// <summary>Runs down and freezes; nothing may cut that act short but a touch.</summary>
    private const int ClockworkHero = 103;

    public UIMain Hub = null!;

    /// <summary>The controls wait until the greeting has had its time, which a double tap skips.</summary>
    public bool showSelect;

    public List<SceneObject> m_ShowlistObj = [];
    public SceneObject? m_buttonSkipAni;

    /// <summary>For each place of the carousel: the seconds that the controls wait.</summary>
    public List<float> m_selectRoleTimes = [];

    /// <summary>For each place of the carousel: the share of the greeting after which the hero speaks.</summary>
    public List<float> m_selectRoleMusicRatio = [];

    /// <summary>The least and the most seconds from one funny act to the next.</summary>
    public Vector2 funnyAnimInterval = new(5, 8);

    private float m_time;
    private float m_waitTime;
    private int hummed;
    private float lastPressTime = float.NegativeInfinity;
    private float untilFunny;
    private bool isActiveFunny = true;
    private bool m_musicLock;

    private static bool IsGreeting => UIMain.Gameplay?.isUISelect() == true;

    private bool IsOnTop => UIManager.instance.GetTopPanel() == Owner;
    private int HeroIndex => Hub.Carousel.m_roleIndex - 1;
    private float SelectTime => m_selectRoleTimes.ElementAtOrDefault(HeroIndex);

    /// <summary>A hero has stepped onto the stand.</summary>
    public void Arrive(bool isSkipAnim) => SetTime(isSkipAnim ? SelectTime : 0);

    /// <summary>How many seconds of the greeting have passed.</summary>
    public void SetTime(float time) => m_time = time;

    public void RandomPlayRoleAni() => UIMain.Gameplay?.PlayRoleAni(Chance.Pick(Enum.GetValues<RoleAni>()));

    /// <summary>Something happened, so the waiting begins anew.</summary>
    public void Restart(bool saysHello)
    {
        m_musicLock |= saysHello;
        (m_waitTime, hummed, isActiveFunny) = (0, 0, true);
        untilFunny = Chance.Range(funnyAnimInterval.X, funnyAnimInterval.Y);
    }

    public void OnClickHero()
    {
        SelectSceneControl.instance?.OnRolePressed();
        MusicManager.PlayVoice("laught", HeroIndex, isClear: true);
        Restart(saysHello: false);
    }

    /// <summary>The pet beside the hero answers as it does in the nursery.</summary>
    public void OnClickFriend()
    {
        if (PlayerControl.Instance?.shipsContrl.petModelCtrl.OrNull() is { } pet)
        {
            pet.playTouch();
            UIPet.Speak(PetManager.instance.getPetAttributeByItemID(pet.petId));
        }
        else
        {
            OnClickHero();
        }
    }

    public void OnClickTiger() => PlayerControl.Instance?.shipsContrl.animalModelController.OrNull()?.Stir();

    /// <summary>What else there is round the podium answers, too.</summary>
    public void OnClickToy(string name) => SelectSceneControl.instance?.HubOnly?.Descendant(name)?.Get<Springy>()?.Poke();

    public void OnClickSkipSelectAni()
    {
        SetTime(SelectTime);
        if (IsGreeting)
        {
            UIMain.Gameplay?.SkipDoCameraEffect();
        }
    }

    protected override void Step()
    {
        var holdsControls = showSelect && IsGreeting && (m_time += Clock.Delta) < SelectTime;
        foreach (var control in m_ShowlistObj)
        {
            control.Active = !holdsControls;
        }
        m_buttonSkipAni?.Active = holdsControls;
        UIMain.Gameplay?.SetSelectBGScene(!holdsControls);
        if (holdsControls && Input.WasPointerPressed)
        {
            NotePress();
        }

        if (isActiveFunny && (untilFunny -= Clock.Delta) <= 0)
        {
            ClownAbout();
        }
    }

    protected override void LateStep()
    {
        if (m_musicLock && IsGreeting)
        {
            m_musicLock = UIMain.Gameplay!.normalizedTime() <= m_selectRoleMusicRatio.ElementAtOrDefault(HeroIndex);
            if (!m_musicLock && IsOnTop && !MusicManager.instance.IsResting(Hello))
            {
                MusicManager.instance.PlayerRoleSound(HeroIndex);
                MusicManager.instance.Rest(Hello, HelloRestSeconds);
            }
        }
        else if (!IsOnTop)
        {
            (m_waitTime, hummed) = (0, 0);
        }
        else
        {
            m_waitTime += Clock.Delta;
            if (hummed < HumsAt.Length && m_waitTime >= HumsAt[hummed])
            {
                hummed++;
                MusicManager.instance.PlayerBaseTimeSound(HeroIndex);
            }
        }
    }

    private void NotePress()
    {
        if (Clock.RealTime - lastPressTime < Readiness.SecondsOfDoubleTap)
        {
            OnClickSkipSelectAni();
        }
        lastPressTime = Clock.RealTime;
    }

    private void ClownAbout()
    {
        if (Hub.Carousel.m_roleAttr.itemID == ClockworkHero)
        {
            isActiveFunny = false;
            UIMain.Gameplay?.SetPlayer4FunnyAin(true, () => isActiveFunny = true);
        }
        UIMain.Gameplay?.PlayRoleAni(RoleAni.Funny);
        if (IsOnTop && m_waitTime < LonelyAfter)
        {
            MusicManager.instance.PlayFunny(HeroIndex);
        }
        untilFunny = Chance.Range(funnyAnimInterval.X, funnyAnimInterval.Y);
    }
}
