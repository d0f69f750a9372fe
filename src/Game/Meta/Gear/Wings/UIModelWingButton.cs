namespace Tumbleway.Game;

/// <summary>Shows the chosen hero's wings as a still picture on a button, which is empty until they are owned.</summary>
public sealed class UIModelWingButton : UIModelWing
{
    public SceneObject m_obejctShow = null!;

    protected override void Activated()
    {
        destroy_model();
        m_obejctShow.Active = Wings?.isGet() == true;
        if (m_obejctShow.Active)
        {
            createModel();
            m_model?.GetAllInChildren<ClipPlayer>().ForEach(static player => player.IsOn = false);
            m_model?.GetInChildren<WingBeat>()?.IsOn = false;
        }
    }
}
