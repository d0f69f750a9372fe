namespace Tumbleway.Game;

/// <summary>
/// What a mission level asks for: a card at the start, whose picture flies up to the bar that counts from there on. Each star lights
/// up as soon as the result so far would earn it.
/// </summary>
public sealed class GameRunTargetUI : Component, IPreviewed
{
    private const float CardSeconds = 2.2f;
    private const float LootSeconds = 0.55f;

    /// <summary>Steps from one look at the result to the next; a score changes all the time.</summary>
    private const int StepsBetweenLooks = 12;

    private static readonly (float, float) LootSizes = (84, 50);

    public SceneObject m_objectTips = null!;
    public Image m_imageTargetTips = null!;
    public Label m_textTargetTips = null!;
    public SceneObject m_objectTop = null!;
    public Image m_imageTargetTop = null!;
    public Label m_textTargetTop = null!;
    public Slider Way = null!;
    public UILevelStar Stars = null!;

    /// <summary>Where the stars are behind the bar, and in its place.</summary>
    public Vector2 StarsBehindBar;

    public Vector2 StarsAlone;

    /// <summary>The parts of the bar that come when its picture has arrived.</summary>
    public List<SceneObject> m_listObjectsTop = [];

    /// <summary>Seconds that the picture flies.</summary>
    public float m_timeMove = 0.5f;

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
            GameRunUI.instance.OrNull()?.Loot.Send(
                Sprite.Find(level.gameTweenIconSprite), m_imageTargetTop.Owner, LootSeconds, LootSizes, m_imageTargetTop.Owner.Get<Hop>());
        }
        m_tempPoint = Math.Max(m_tempPoint, value);
        m_textTargetTop.Text = level.getTargetSimpleMode(value);
        Way.Value = level.IsFalling ? 1 - (float)value / level.getStartCondition(1) : (float)value / level.NextThreshold(value);
        LightStars(level.getResultStarNum(value));
    }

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
        if (m_levelMessage is not null && m_objectTop.Active && Clock.StepCount % StepsBetweenLooks == 0
            && LevelModelManager.Instance is { isComplete: false } rules && rules.ResultIfWon is var value && value != shown)
        {
            changeUIShow(value);
        }
    }

    private void Fill(ModelLevelMessage level)
    {
        (shown, m_tempPoint, earned) = (-1, 0, 0);
        GameHelper.SetSpriteCustom(m_imageTargetTips, level.iconSpriteName);
        GameHelper.SetSpriteCustom(m_imageTargetTop, level.iconSpriteName);
        m_textTargetTips.Text = level.getTargetDescription(level.star);
        (m_objectTips.Active, m_objectTop.Active) = (true, false);
        Way.Owner.Active = level.HasCount;
        Stars.Owner.Layout().At = level.HasCount ? StarsBehindBar : StarsAlone;
        Stars.init(0, maxLevel: UILevelStar.StarsOfALevel);
    }

    private IEnumerator<Wait> callback_showTops()
    {
        yield return Wait.Until(() => GameRunUI.instance is { } overlay && overlay.isVisibleForGame());
        yield return Wait.Seconds(CardSeconds);
        var start = m_imageTargetTips.Owner.Position;
        (m_objectTips.Active, m_objectTop.Active) = (false, true);
        m_listObjectsTop.ForEach(part => part.Active = false);
        var picture = m_imageTargetTop.Owner;
        picture.Position = start;
        yield return Wait.For(Tweens.MoveLocal(picture, placeOfPicture, m_timeMove).Eased(Ease.InOutQuad));
        picture.Get<Hop>()?.Play();
        m_listObjectsTop.ForEach(part => part.Active = part != Way.Owner || m_levelMessage!.HasCount);
    }

    private void LightStars(int stars)
    {
        if (stars == earned)
        {
            return;
        }
        Stars.init(stars, maxLevel: UILevelStar.StarsOfALevel);
        for (var star = earned; star < stars; star++)
        {
            Stars.m_listBlood[star].Owner.Get<Hop>()?.Play();
            MusicManager.PlayOneShotUI("levelStar", index: star);
        }
        earned = stars;
    }
}
