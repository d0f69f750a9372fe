namespace Tumbleway.Game;

/// <summary>Shows the wings of the chosen hero by themselves, in a slot of a menu.</summary>
public class UIModelWing : Component
{
    /// <summary>Their place, or the <see cref="ModelView"/> in which they are seen.</summary>
    public SceneObject m_modelParent = null!;

    public PosInfo Placement = new();

    /// <summary>Only wings that the player owns are shown.</summary>
    public bool m_isShowTrue;

    protected SceneObject? m_model { get; private set; }

    protected static WingConfig? Wings => (GameHelper.getDataCurrent(RoleManager.instance) as RoleAttr)?.wingConfig as WingConfig;

    protected bool IsShown => Wings is { } wings && (!m_isShowTrue || wings.isGet());

    public void init()
    {
        destroy_model();
        createModel();
    }

    public virtual void createModel()
    {
        if (IsShown && Wings is { } wings)
        {
            m_model = Template.Load(WingManager.ModelPath(wings.itemID))?.Copy(
                m_modelParent.Get<ModelView>()?.Stage ?? m_modelParent, Placement.ApplyTo);
            m_model?.SetLayerOfTree(Layer.UI);
            foreach (var effect in m_model?.GetAllInChildren<ParticleEmitter>(includeInactive: true) ?? [])
            {
                (effect.Size, effect.Speed) = (effect.Size * m_model!.WorldScale.X, effect.Speed * m_model.WorldScale.X);
                effect.Clear();
                effect.Play();
            }
        }
    }

    public virtual void destroy_model()
    {
        m_model.OrNull()?.Destroy();
        m_model = null;
    }

    protected override void Activated() => init();

    protected override void Deactivated() => destroy_model();
}
