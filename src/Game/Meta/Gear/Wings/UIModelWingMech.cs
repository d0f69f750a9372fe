namespace Tumbleway.Game;

/// <summary>On a map: advertises the chosen hero's wings, and the first mech once those are owned.</summary>
public sealed class UIModelWingMech : UIModelWing
{
    private const int Nothing = -1;

    /// <summary>All of it, which is hidden when there is nothing to advertise.</summary>
    public SceneObject Shown = null!;

    public UIModelHelper m_modelMech = null!;
    public Label m_textName = null!;
    [Names<LangVersionItem>] public string m_stringWing = "GearWings";
    [Names<LangVersionItem>] public string m_stringMech = "MechRumble";

    private int m_itemID = Nothing;

    public override void createModel()
    {
        m_itemID = Nothing;
        if (IsShown && Wings is { } wings)
        {
            if (wings.isGet())
            {
                (m_itemID, m_textName.Text) = ((int)ItemIDCustom.Mech, m_stringMech);
                m_modelMech.init(m_itemID);
            }
            else
            {
                (m_itemID, m_textName.Text) = (wings.itemID, m_stringWing);
                base.createModel();
            }
        }
        Shown.Active = m_itemID != Nothing && !(MechManage.instance.getMechByItemId(m_itemID) is { } mech && GameHelper.isMaxLevel(mech));
    }

    public override void destroy_model()
    {
        base.destroy_model();
        m_modelMech.init(null);
    }

    public void OnClickMapWingMech()
    {
        if (m_itemID == (int)ItemIDCustom.Mech)
        {
            UIMechSkillPush.Show(1, null);
        }
        else
        {
            LevelMapUI.Visit(back => UIWing.Show(m_itemID, back));
        }
    }

    public void onLevel(int itemId)
    {
        if (itemId == m_itemID)
        {
            init();
        }
    }

    protected override void Activated()
    {
        base.Activated();
        GameHelper.addListenerLevel(onLevel);
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        GameHelper.removeListenerLevel(onLevel);
    }
}
