namespace Tumbleway.Game;

/// <summary>
/// What a mission level asks for: a card at the start, whose picture flies up to the bar that counts from there on. Each star lights
/// up as soon as the result so far would earn it.
/// </summary>
public sealed class GameRunTargetUI : Component, IPreviewed
{
    private const float CardSeconds = 2.2f;
    private const float LootSeconds = 0.55f;
    private const float FinalSeconds = 3;
    private const float PopSeconds = 0.9f;
    private const float ChangeSeconds = 1.1f;

    /// <summary>Green arrows are many, and a bump must stand out among them.</summary>
    private const float ScaleOfGain = 0.7f;

    /// <summary>Steps from one look at the result to the next; a score changes all the time.</summary>
    private const int StepsBetweenLooks = 12;

    /// <summary>Seconds before a star is lost in which the clock hops.</summary>
    private const int LastSeconds = 6;

    private static readonly (float, float) LootSizes = (84, 50);

    public SceneObject m_objectTips = null!;
    public Image m_imageTargetTips = null!;
    public Label m_textTargetTips = null!;
    public SceneObject m_objectTop = null!;
    public Image m_imageTargetTop = null!;
    public Label m_textTargetTop = null!;
    public Slider Way = null!;

    /// <summary>At the end of the way: what it leads to, or against the clock what goes when it is empty.</summary>
    public SceneObject NextStar = null!;
    public UILevelStar Stars = null!;

    /// <summary>The stars and what is behind them.</summary>
    public SceneObject Row = null!;

    /// <summary>Where the stars are behind the bar, and in its place.</summary>
    public Vector2 StarsBehindBar;

    public Vector2 StarsAlone;

    /// <summary>The parts of the bar that come when its picture has arrived.</summary>
    public List<SceneObject> m_listObjectsTop = [];

    /// <summary>Card and bar, which leave a hero who has arrived alone.</summary>
    public SceneObject Goal = null!;

    /// <summary>Pops up with each star that the result so far would earn.</summary>
    public SceneObject m_imageBingGan = null!;

    /// <summary>Drops out of the count when a bump has cost something of it, or a green arrow has won back a second.</summary>
    public SceneObject Change = null!;

    /// <summary>Where it comes to rest; the second is clear of a boss's bar.</summary>
    public Vector2 ChangeBelowCount;

    public Vector2 ChangeBelowBoss;
    public Colour ColourOfGain = Colour.Parse("#7BE84C");
    public Colour ColourOfLoss = Colour.Parse("#FF6452");

    /// <summary>The word that tells how a level ends.</summary>
    public SceneObject m_animatorFinal = null!;

    public Label m_textFinal = null!;
    [Names<LangVersionItem>] public string m_stringFinalSeccuss = "LevelWon";
    [Names<LangVersionItem>] public string m_stringFinalFail = "LevelAlmost";

    /// <summary>Rains on a winner.</summary>
    public SceneObject Joy = null!;

    /// <summary>Somebody in the crowd.</summary>
    public FlyLabel Fan = null!;

    /// <summary>Seconds that the picture flies.</summary>
    public float m_timeMove = 0.5f;

    /// <summary>The card tells what the level asks for.</summary>
    public bool IsAnnouncing => m_objectTips.IsActiveInWorld;

    private ModelLevelMessage? m_levelMessage;
    private int shown = -1;
    private int earned;

    /// <summary>The most so far; what falls back doesn't fly again.</summary>
    private int m_tempPoint;

    private Vector3 placeOfPicture;

    /// <summary>Shows the goal of the level that is being played. An endless run has none.</summary>
    public void init()
    {
        m_levelMessage = LevelModelManager.Instance is { IsTurnBased: false } rules
            ? ModelLevelManager.instance.getModelLevelMessage(rules.levelID) : null;
        Owner.Active = m_levelMessage is not null;
        m_animatorFinal.Active = m_imageBingGan.Active = Change.Active = false;
        if (m_levelMessage is { } level)
        {
            Fill(level);
            this.RestartRoutine(callback_showTops());
        }
    }

    /// <summary>A new result.</summary>
    public void changeUIShow(int value)
    {
        var level = m_levelMessage!;
        shown = value;
        if (level.gameTweenIconSprite != "" && value > m_tempPoint)
        {
            GameRunUI.instance.OrNull()?.Collect(Sprite.Find(level.gameTweenIconSprite), m_imageTargetTop.Owner, LootSeconds, LootSizes);
        }
        m_tempPoint = Math.Max(m_tempPoint, value);
        if (level is { IsFalling: true, HasCount: true })
        {
            CountDown(level.GraceOf(value));
        }
        else
        {
            m_textTargetTop.Text = level.getTargetSimpleMode(value);
            Way.Value = (float)value / level.NextThreshold(value);
        }
        LightStars(level.getResultStarNum(value));
    }

    /// <summary>Something has been won for the count, or been taken from it.</summary>
    public void ShowChange(int change)
    {
        if (change == 0 || !m_objectTop.Active)
        {
            return;
        }
        var (picture, number, isLoss) = (Change.Child("Picture")!.Get<Image>()!, Change.Child("Number")!.Get<Label>()!, change < 0);
        (picture.Sprite, picture.Owner.Active) = (m_imageTargetTop.Sprite, isLoss);
        (number.Text, number.Colour) = ($"{change:+0;-0}", isLoss ? ColourOfLoss : ColourOfGain);
        number.Owner.LocalScale = new(isLoss ? 1 : ScaleOfGain);
        m_imageTargetTop.Owner.Get<Hop>()?.Play();
        this.RestartRoutine(DropChange());
    }

    /// <summary>The level is over: the rest of the overlay goes, and one word tells whether it is won.</summary>
    public void ShowAnimationFinal(bool success)
    {
        if (GameRunUI.instance is { } overlay)
        {
            overlay.HideAllUIExcludeTarget();
            overlay.setVisibleForGame(true);
        }
        Owner.Active = true;
        m_objectTips.Active = m_objectTop.Active = false;
        var race = LevelModelManager.Instance?.Outcome is { Racers.Count: > 0 } outcome ? outcome : null;
        m_textFinal.Text = race is not null ? PKGameOver.WordOf(race.Result) : success ? m_stringFinalSeccuss : m_stringFinalFail;
        Joy.Active = success;
        // Nobody stands where the remark comes from in a duel.
        Fan.Owner.Active = LevelModelManager.Instance is not { IsTurnBased: true };
        Fan.playFly();
        m_animatorFinal.Active = true;
        this.CallAfter(FinalSeconds, callback_hideFinal);
    }

    /// <summary>The last stretch begins anew, so the bar is back and counts on.</summary>
    public void GoOn()
    {
        (m_animatorFinal.Active, m_objectTop.Active) = (false, true);
        shown = -1;
    }

    public void callback_hideFinal()
    {
        m_animatorFinal.Active = false;
        GameRunUI.instance.OrNull()?.HideAllUI();
    }

    public void PlayBingan() => this.RestartRoutine(Pop());

    /// <summary>Ends the level as won, wherever the hero is.</summary>
    public void GameFinish() => LevelModelManager.Instance?.End(isWon: true);

    /// <summary>Leaves the panel alone on the screen, and empty.</summary>
    public void PlayGameEndAni()
    {
        GameRunUI.instance.OrNull()?.HideAllUI();
        Owner.Active = true;
        m_objectTips.Active = m_objectTop.Active = false;
    }

    public void HideUIElements() => Owner.Active = false;

    void IPreviewed.Preview()
    {
        m_levelMessage = ModelLevelManager.instance.getModelLevelMessage(1)!;
        Fill(m_levelMessage);
        changeUIShow(25);
        m_objectTop.Active = true;
    }

    protected override void Created() => placeOfPicture = m_imageTargetTop.Owner.LocalPosition;

    protected override void Step()
    {
        if (m_levelMessage is null || !m_objectTop.Active || LevelModelManager.Instance is not { } rules)
        {
            return;
        }
        var value = rules switch
        {
            { Outcome: { IsWon: true, Result: var result } } => result,
            { isComplete: false } when Clock.StepCount % StepsBetweenLooks == 0 => rules.Count.ResultIfWon,
            _ => shown,
        };
        if (value != shown)
        {
            changeUIShow(value);
        }
    }

    private void Fill(ModelLevelMessage level)
    {
        (shown, m_tempPoint, earned) = (-1, 0, 0);
        GameHelper.SetSpriteCustom(m_imageTargetTips, level.iconSpriteName);
        // A boss has its face on its own bar.
        GameHelper.SetSpriteCustom(m_imageTargetTop, level is { IsBoss: true, HasCount: true } ? level.UnitSprite : level.iconSpriteName);
        m_textTargetTips.Text = level.DescribeGoal();
        (m_objectTips.Active, m_objectTop.Active) = (true, false);
        ShowShade(true);
        Way.Owner.Active = level.HasCount;
        Row.Layout().At = level.HasCount ? StarsBehindBar : StarsAlone;
        Change.Layout().At = level.IsBoss ? ChangeBelowBoss : ChangeBelowCount;
        Stars.init(0, maxLevel: UILevelStar.StarsOfALevel);
    }

    private IEnumerator<Wait> callback_showTops()
    {
        if (ArrivalShow.IsAwaited)
        {
            m_objectTips.Active = false;
            ShowShade(false);
            yield return Wait.Until(static () => !ArrivalShow.IsAwaited);
            m_objectTips.Active = true;
        }
        yield return Wait.Until(() => GameRunUI.instance is { } overlay && overlay.isVisibleForGame());
        yield return Wait.Seconds(CardSeconds);
        var start = m_imageTargetTips.Owner.Position;
        (m_objectTips.Active, m_objectTop.Active) = (false, true);
        ShowShade(false);
        m_listObjectsTop.ForEach(part => part.Active = false);
        var picture = m_imageTargetTop.Owner;
        picture.Position = start;
        yield return Wait.For(Tweens.MoveLocal(picture, placeOfPicture, m_timeMove).Eased(Ease.InOutQuad));
        picture.Get<Hop>()?.Play();
        m_listObjectsTop.ForEach(part => part.Active = part != Way.Owner || m_levelMessage!.HasCount);
    }

    /// <summary>Against the clock the bar empties, and with its end goes a star.</summary>
    private void CountDown((int Left, int Of) grace)
    {
        NextStar.Active = grace.Of > 0;
        m_textTargetTop.Text = grace.Of > 0 ? $"{grace.Left}" : "";
        Way.Value = grace.Of > 0 ? (float)grace.Left / grace.Of : 0;
        if (grace.Left is > 0 and <= LastSeconds)
        {
            m_imageTargetTop.Owner.Get<Hop>()?.Play();
        }
    }

    private void LightStars(int stars)
    {
        if (stars == earned)
        {
            return;
        }
        Stars.init(stars, maxLevel: UILevelStar.StarsOfALevel);
        for (var star = Math.Min(earned, stars); star < Math.Max(earned, stars); star++)
        {
            Stars.m_listBlood[star].Owner.Get<Hop>()?.Play();
        }
        if (stars > earned)
        {
            MusicManager.PlayOneShotUI("levelStar", index: stars - 1);
            if (m_levelMessage is { HasCount: true, IsFalling: false })
            {
                PlayBingan(); // where nothing is collected all shine from the start, and in a race it would cover the place
            }
        }
        earned = stars;
    }

    /// <summary>The overlay's dark background lies right behind the card.</summary>
    private void ShowShade(bool isShown)
    {
        if (GameRunUI.instance.OrNull()?.m_objectBlackBackground is { } shade)
        {
            shade.SetParent(Goal, keepWorldPose: false);
            shade.SiblingIndex = 0;
            shade.Active = isShown;
        }
    }

    private IEnumerator<Wait> DropChange()
    {
        Change.Active = false;
        Change.Active = true;
        yield return Wait.Seconds(ChangeSeconds);
        Change.Active = false;
    }

    private IEnumerator<Wait> Pop()
    {
        m_imageBingGan.Active = false;
        m_imageBingGan.Active = true;
        yield return Wait.Seconds(PopSeconds);
        m_imageBingGan.Active = false;
    }
}
