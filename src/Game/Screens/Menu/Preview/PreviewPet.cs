namespace Tumbleway.Game;

/// <summary>The pet of the preview.</summary>
public sealed class PreviewPet : Component
{
    private int m_petID = PreviewHelper.None;
    private int m_rebornCount;
    private SceneObject? m_model;

    public static PreviewPet? instance { get; private set; }

    public void init(int petID, int rebornCount)
    {
        (m_petID, m_rebornCount) = (petID, rebornCount);
        createModel();
    }

    public void createModel()
    {
        destroyModel();
        if (m_petID != PreviewHelper.None
            && GameModelHelper.getGameModelHelperByItemIDStart(ItemIDCustom.Pet)?.loadModle(m_petID).modelObj is { } model)
        {
            m_model = model;
            model.SetParent(Owner, keepWorldPose: false);
            model.ResetLocalPose();
            model.SetLayerOfTree(Owner.Layer);
            PlayerAnimation();
        }
    }

    public void destroyModel()
    {
        m_model.OrNull()?.Destroy();
        m_model = null;
    }

    public void PlayerAnimation()
    {
        PreviewSkill.instance?.initAnimation();
        m_model?.Send("playIdleAni", 0);
        m_model?.Send("UpdatePetDressUI", m_rebornCount);
    }

    protected override void Created() => instance = this;

    protected override void Deactivated() => destroyModel();
}
