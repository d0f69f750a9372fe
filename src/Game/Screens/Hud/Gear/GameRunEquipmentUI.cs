namespace Tumbleway.Game;

/// <summary>The thrower's part of the overlay: a button that changes it, and a tip for a new one. No run has it.</summary>
public sealed class GameRunEquipmentUI : Component, IPreviewed
{
    public GameRunEquipmentSwitchingButton m_equipmentSwitchingButton = null!;
    public SceneObject m_objectEquipmentTips = null!;
    public Label m_textEquipmentTips = null!;

    /// <summary>Seconds for which the tip stays.</summary>
    public float m_FTimeTips = 2;

    [Names<LangVersionItem>] public string m_stringFormat = "恭喜你获得:{0}";

    /// <summary>What the road has granted in this run: 1 the hero's skill, 2 the mech, 3 the pet; -1 nothing.</summary>
    public static int s_isShowStrenthID { get; set; } = -1;

    public void Show()
    {
        Owner.Active = true;
        init();
    }

    public void Hide() => Owner.Active = false;

    public void init()
    {
        invoke_hideTips();
        RefreshSwitching();
    }

    public void Refresh() => RefreshSwitching();

    public void RefreshSwitching() => m_equipmentSwitchingButton.Show(GameHelper.getListAvailableIsGet(EquipmentManage.instance));

    /// <summary>Only a thrower that is not owned yet is worth a tip.</summary>
    public void ShowTips(int equipmentID)
    {
        if (EquipmentManage.instance.getEquipmentByItemID(equipmentID) is { } thrower && !thrower.isGet())
        {
            m_textEquipmentTips.Text = GameHelper.Format(m_stringFormat, thrower.Iitem.LocalName(GameHelper.getRebornCount(thrower)));
            m_objectEquipmentTips.Active = true;
            TweenPlayer.RestartAll(m_objectEquipmentTips);
            this.CancelCall(nameof(invoke_hideTips));
            this.CallAfter(m_FTimeTips, invoke_hideTips);
        }
    }

    void IPreviewed.Preview()
    {
        RunExample.Fill();
        Show();
        ShowTips((int)ItemIDCustom.Equip_Start);
    }

    public void invoke_hideTips() => m_objectEquipmentTips.Active = false;
}
