namespace Tumbleway.Game;

/// <summary>The stage behind results and rankings: the hero, whoever helped, and a jack-in-the-box that hops now and then.</summary>
public sealed class GameOverResult : Component
{
    /// <summary>The share of its last motion after which the box answers a press again.</summary>
    private const float ReadyFrom = 0.95f;

    public UIModelHelper m_roleModel = null!;
    public bool isSingleOver;
    public UIModelHelper m_helpRoleModel = null!;
    public SceneObject m_Box = null!;
    public ClipPlayer aniBox = null!;
    public ClipPlayer boxAnimatorOver = null!;

    public Camera View = null!;

    /// <summary>Where the hero stands who shares the picture with a helper.</summary>
    public Vector3 PlaceBesideHelper;

    /// <summary>The box's rest between two hops, in seconds.</summary>
    public float BoxIntervalTime = 1.5f;

    private float interltime;

    public static GameOverResult? instance { get; private set; }

    /// <summary>What its camera sees of it, in a picture of that size.</summary>
    public Texture Film(int width, int height)
    {
        (View.Only, View.Clear, View.Background) = (Owner, ClearMode.Colour, Colour.Clear);
        return View.Target is { } film && (film.Width, film.Height) == (width, height)
            ? film
            : View.Target = Texture.OffScreen(width, height);
    }

    /// <summary>The hero of the run, with the first one who helped.</summary>
    public void ShowTeam()
    {
        ShowRoleModel(isShow: true, isDestroy: true);
        m_roleModel.Owner.LocalPosition = Vector3.Zero;
        if (GameRunUI.instance.OrNull()?.curGameFirstHelpRoleIndex is >= 0 and var helper)
        {
            m_roleModel.Owner.LocalPosition = PlaceBesideHelper;
            ShowHelpRoleModel(helper);
        }
    }

    public void ShowRoleModel(bool isShow, bool isDestroy)
    {
        interltime = BoxIntervalTime;
        aniBox.Stop();
        Owner.Active = isShow;
        if (isShow)
        {
            m_roleModel.init(ItemManager.instance.GetItem(GameDataManager.getCurrentRoleId()));
        }
        else if (isDestroy)
        {
            m_roleModel.init(null);
            m_helpRoleModel.init(null);
        }
    }

    public void ShowHelpRoleModel(int index) => m_helpRoleModel.init(ItemManager.instance.GetItem(RoleManager.FirstRoleId + index));

    public void OnPointDownVideoBox()
    {
        if (boxAnimatorOver.Current is not { Progress: < ReadyFrom })
        {
            boxAnimatorOver.Restart("GameOverBoxClick");
            MusicManager.PlayOneShotUI("resultToy");
        }
    }

    protected override void Created() => (instance, interltime) = (this, BoxIntervalTime);

    protected override void Activated() => m_helpRoleModel.Owner.Active = GameRunUI.instance.OrNull()?.curGameFirstHelpRoleIndex >= 0;

    protected override void Deactivated() => m_Box.Active = false;

    protected override void Step()
    {
        if (!aniBox.IsPlaying() && (interltime -= Clock.Delta) <= 0)
        {
            interltime = BoxIntervalTime;
            aniBox.Restart();
        }
    }
}
