namespace Tumbleway.Game;

/// <summary>Shows what a mech can do, and sells it, its next level, or all of them at once.</summary>
public sealed class UIMechSkillPush : SkillPanel<UIMechSkillPush>
{
    public const string c_name = "UIMechSkillPush";

    private MechConfig mechConfig = null!;

    public override IPayData Offered => mechConfig;

    /// <summary>A mech on trial can already grow, and keeps its levels until it is bought.</summary>
    protected override (Deal? Main, Deal? Quick) Deals => (mechConfig.isGet(), GameHelper.isMaxLevel(mechConfig)) switch
    {
        (true, true) => (null, null),
        (false, _) when !MechManage.isFreeUse(mechConfig.itemID) || GameHelper.isMaxLevel(mechConfig) =>
            (Deal.For(mechConfig, DealReason.Unlock), null),
        _ => (Deal.For(mechConfig, DealReason.Upgrade), Deal.For(mechConfig, DealReason.QuickUpgrade)),
    };

    /// <param name="index">The mech's number, from 1.</param>
    /// <param name="callback">Called once, when the panel closes.</param>
    public static void Show(int index, CallBack_Void? callback)
    {
        if (MechManage.instance.getMechByIndex(index) is { } mech)
        {
            GameHelper.ShowPanelPoor<UIMechSkillPush>(c_name).init(mech, callback);
        }
    }

    public override void Refresh()
    {
        base.Refresh();
        var (level, isTop) = (GameHelper.getLevel(mechConfig), GameHelper.isMaxLevel(mechConfig));
        Board.Describe(mechConfig.Iitem, 0);
        Board.About.Text = mechConfig.Skill?.Iitem.description ?? "";
        Board.Benefits.More = at => MechFacts.At(mechConfig, at);
        Board.Benefits.init(mechConfig, level, isTop || !mechConfig.isGet() ? UIProperty.NoComparison : mechConfig.getMaxLevel());
    }

    protected override void ShowExample() => init(MechManage.instance.getMechByIndex(1)!, null);

    private void init(MechConfig mech, CallBack_Void? callback)
    {
        mechConfig = mech;
        Board.OpenStage().initMech(mech.itemID);
        Open(callback);
    }
}
