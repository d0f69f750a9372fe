namespace Tumbleway.Game;

/// <summary>One hero at a time, alive in a <see cref="ModelView"/>, who fools around now and then. Each model is loaded once.</summary>
public sealed class HeroPortrait : Component
{
    private static readonly (int Least, int Beyond) StaySeconds = (5, 10);

    private readonly Dictionary<int, SceneObject?> playerModelCache = [];
    private float StayTime;

    /// <summary>Null for a hero without a model.</summary>
    public SceneObject? m_playerModel { get; private set; }

    public void Show(RoleAttr role)
    {
        m_playerModel?.Active = false;
        if (!playerModelCache.TryGetValue(role.itemID, out var model))
        {
            model = GameModelHelper.getGameModelHelperByItemIDStart(ItemIDCustom.Role1)?.loadModle(role.itemID).modelObj;
            model?.SetParent(Owner.Require<ModelView>().Stage, keepWorldPose: false);
            playerModelCache[role.itemID] = model;
        }
        m_playerModel = model;
        model?.Active = true;
        Play(RoleAni.Select);
    }

    public void Play(RoleAni ani)
    {
        MenuModels.PlayRoleAni(m_playerModel?.Get<PlayerModelController>(), ani);
        StayTime = Chance.Range(StaySeconds.Least, StaySeconds.Beyond);
    }

    protected override void Step()
    {
        if ((StayTime -= Clock.Delta) <= 0)
        {
            Play(RoleAni.Wacky);
        }
    }
}
