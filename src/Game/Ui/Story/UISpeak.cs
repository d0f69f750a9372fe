namespace Tumbleway.Game;

/// <summary>The panel that plays a story dialogue line by line.</summary>
public sealed class UISpeak : Component, IPreviewed
{
    public const string c_name = "UISpeak";

    /// <summary>How much higher the words stand beside a figure. They then hide the hero who waits on the road behind.</summary>
    private const float LiftBesideFigure = 72;

    /// <summary>The same above the road: the hero, who stops in mid-stride or in a jump, is seen below the words.</summary>
    private const float LiftAboveHero = 690;

    private const float Height = 392;

    /// <summary>Above the road the words end over the horizon, so that one sees what comes.</summary>
    private const float HeightAboveHero = 300;

    public SceneObject Bubble = null!;
    public SceneObject Frame = null!;
    public Image m_imageIcon = null!;
    public Label m_textHeadName = null!;
    public Label m_labelMessage = null!;
    public SceneObject m_objectBackground = null!;

    /// <summary>The cloud with <see cref="Picture"/> of what the speaker thinks of.</summary>
    public SceneObject Thought = null!;

    public Image Picture = null!;

    /// <summary>Invites a tap once a line has come in and presses count.</summary>
    public SceneObject m_objectPoint = null!;

    /// <summary>The ways in which a line can come in; each ends with <see cref="ShowPoint"/>.</summary>
    public List<TweenPlayer> entrances = [];

    public UIModelHelper m_model = null!;
    public List<SceneObject> m_listObjectModel = [];

    private SpeakModelLevel m_speakLevel = new();
    private Queue<SpeakItem> linesToCome = [];
    private CallBack_Void_B? m_callback;
    private string? key;
    private float lineBegan;
    private bool isLineIn;
    private bool isAboveHero;

    public static UISpeak? instance { get; private set; }

    public static bool IsSpeaking => instance.OrNull() is { IsLive: true };

    /// <summary>The hero waits on the road, and runs on right after the last line.</summary>
    public static bool HoldsHero => instance.OrNull() is { IsLive: true, isAboveHero: true };

    /// <summary>How long the line has been waiting for its reader.</summary>
    public float SecondsOfLine => Clock.Time - lineBegan;

    /// <param name="callback">Hears true after the last line, or false at once when there is nothing to show.</param>
    /// <param name="key">Where it is saved as seen, if not under its id.</param>
    /// <param name="isAboveHero">Whether the hero waits on the road and runs on right after the last line.</param>
    public static void Show(int speakId, CallBack_Void_B? callback = null, string? key = null, bool isAboveHero = false)
    {
        if (SpeakSystem.instance.isVisit(speakId, key))
        {
            callback?.Invoke(false);
            return;
        }
        UIManager.instance.Tips.HoldBack();
        var panel = GameHelper.ShowPanelPoor<UISpeak>(c_name);
        panel.isAboveHero = isAboveHero;
        panel.Begin(SpeakSystem.instance.getSpeakModelLevel(speakId)!, callback, key);
        if (isAboveHero)
        {
            Readiness.Startle();
        }
    }

    /// <summary>Breaks a dialogue off: nobody is called back and it doesn't count as seen.</summary>
    public static void Hide() => GameHelper.HidePanelPoor(c_name, isDestroy: true);

    public void OnClickNextStep()
    {
        if (m_speakLevel.Break)
        {
            Advance();
        }
    }

    public void OnClose() => OnClickNextStep();

    public void ShowPoint() => isLineIn = true;

    /// <summary>One that waits for a tap.</summary>
    void IPreviewed.Preview() => Begin(Chance.Pick(SpeakSystem.instance.Dialogues.Where(static dialogue =>
        dialogue.Break && SpeakSystem.instance.LinesOf(dialogue).All(static line => line.time <= 0)).ToList()), null, nameof(IPreviewed));

    protected override void Created() => instance = this;

    /// <summary>The sign that invites on is an arrow, so those keys do it as well. At first they are still meant for the hero.</summary>
    protected override void Step()
    {
        m_objectPoint.Active = isLineIn && m_speakLevel.Break && !Readiness.AreKeysResting;
        if (KeyboardControl.Arrow is not null && m_objectPoint.Active && SecondsOfLine >= Readiness.SecondsToLook
            && UIManager.instance.GetTopPanel() == Owner)
        {
            OnClickNextStep();
        }
    }

    protected override void Deactivated() => this.CancelCall(nameof(Advance));

    private void Begin(SpeakModelLevel dialogue, CallBack_Void_B? callback, string? seenKey)
    {
        (m_speakLevel, m_callback, key) = (dialogue, callback, seenKey);
        linesToCome = new Queue<SpeakItem>(SpeakSystem.instance.LinesOf(dialogue));
        m_objectBackground.Active = dialogue.Background;
        Advance();
    }

    private void Advance()
    {
        this.CancelCall(nameof(Advance));
        if (linesToCome.TryDequeue(out var line))
        {
            Present(line);
            return;
        }
        Hide();
        m_callback?.Invoke(true);
        SpeakSystem.instance.visit(m_speakLevel.ID, key);
    }

    private void Present(SpeakItem line)
    {
        var hero = HeroOf(line);
        lineBegan = Clock.Time;
        GameHelper.SetSpriteCustom(m_imageIcon, line.headIcon != "" && hero is not null ? hero.spriteName : line.headIcon);
        m_textHeadName.Text = hero is null ? line.name : hero.NameIn(0);
        m_labelMessage.Text = line.messeage;
        Thought.Active = line.picture != "";
        GameHelper.SetSpriteCustom(Picture, line.picture);
        MusicManager.instance?.PlaySpeak(
            hero is null ? line.soundID : hero.itemId - SpeakItem.CurrentHero, GameHelper.GetStrByCHS(line.messeage));
        entrances.ForEach(entrance => entrance.Complete());
        isLineIn = m_objectPoint.Active = false;
        entrances[Math.Clamp(line.appearWay, 0, entrances.Count - 1)].Restart();
        ShowSpeaker(line.headItemID, hero);
        if (line.time > 0)
        {
            this.CallAfter(line.time, Advance);
        }
    }

    /// <summary>
    /// The hero who says a line, if it is one. Talks are written for Pip: whoever plays somebody else says Pip's lines, and Pip says
    /// theirs, so that nobody answers themselves.
    /// </summary>
    private static Item? HeroOf(SpeakItem line)
    {
        const int Pip = SpeakItem.CurrentHero;
        var written = line.headItemID >= Pip ? line.headItemID : line is { headIcon: not "", soundID: >= 0 } ? Pip + line.soundID : Pip - 1;
        if (written < Pip)
        {
            return null;
        }
        var current = GameDataManager.getCurrentRoleId();
        var speaker = ItemManager.instance.GetItem(written == Pip ? current : written == current ? Pip : written);
        return speaker.tag == ModelFamily.Role ? speaker : null;
    }

    private void ShowSpeaker(int speaker, Item? hero)
    {
        var isAboveRoad = isAboveHero && speaker == SpeakItem.Nobody;
        Bubble.LocalPosition = Vector3.UnitY * (speaker != SpeakItem.Nobody ? LiftBesideFigure : isAboveRoad ? LiftAboveHero : 0);
        Frame.Layout().Height = isAboveRoad ? HeightAboveHero : Height;
        for (var i = 0; i < m_listObjectModel.Count; i++)
        {
            m_listObjectModel[i].Active = i == speaker;
        }
        if (speaker < m_listObjectModel.Count)
        {
            m_model.init(null);
            return;
        }
        m_model.init(hero ?? ItemManager.instance.GetItem(speaker));
        m_model.PlayRoleStandBy();
    }
}
