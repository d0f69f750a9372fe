namespace Tumbleway.Game;

/// <summary>One hero at a time, alive in a panel's <see cref="ModelView"/>. Each model is loaded once.</summary>
public sealed class HeroPortrait : Component
{
    private static readonly (int Least, int Beyond) StaySeconds = (5, 10);

    /// <summary>The state of the menus' machine that the hero keeps to. Without one they greet, and fool around now and then.</summary>
    public string Act = "";

    private readonly Dictionary<int, SceneObject?> playerModelCache = [];
    private float StayTime;

    private int shownId;

    /// <summary>Null for a hero without a model.</summary>
    public SceneObject? m_playerModel { get; private set; }

    private PlayerModelController? Hero => m_playerModel?.Get<PlayerModelController>();

    public void Show(int roleItemId)
    {
        m_playerModel?.Active = false;
        shownId = roleItemId;
        if (!playerModelCache.TryGetValue(roleItemId, out var model))
        {
            model = GameModelHelper.getGameModelHelperByItemIDStart(ItemIDCustom.Role1)?.loadModle(roleItemId).modelObj;
            model?.SetParent(Owner.Require<ModelView>().Stage, keepWorldPose: false);
            playerModelCache[roleItemId] = model;
        }
        m_playerModel = model;
        model?.Active = true;
        if (Act == "")
        {
            Play(RoleAni.Select);
        }
        else
        {
            Hero?.aniControl?.Play(Act, 0);
        }
    }

    public void Play(RoleAni ani)
    {
        MenuModels.PlayRoleAni(Hero, ani);
        StayTime = Chance.Range(StaySeconds.Least, StaySeconds.Beyond);
    }

    public void Laugh() => MusicManager.PlayVoice("laught", shownId - (int)ItemIDCustom.Role1, isClear: true);

    protected override void Step()
    {
        if (Act == "" && (StayTime -= Clock.Delta) <= 0)
        {
            Play(RoleAni.Wacky);
        }
    }
}
