namespace Tumbleway.Game;

/// <summary>Shows what a mech can do, and sells it, its next level, or all of them at once.</summary>
public sealed class UIMechSkillPush : SkillPanel<UIMechSkillPush>
{
    public const string c_name = "UIMechSkillPush";

    private const int TrialOpenings = 5;
    private const float ArrivalSeconds = 0.5f;

    /// <summary>How often the panel was opened since the start.</summary>
    private static int enterTimes;

    /// <summary>Lends the mech for a video.</summary>
    public SceneObject Trial = null!;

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
            enterTimes++;
            GameHelper.ShowPanelPoor<UIMechSkillPush>(c_name).init(mech, callback);
        }
    }

    /// <summary>Takes a mech over from another stage; it unfolds here.</summary>
    public static void MoveModel(SceneObject model)
    {
        if (instance.OrNull() is { IsLive: true } panel)
        {
            var slot = panel.Board.Model;
            (panel.Board.Stage.Owner.Active, slot.Owner.Active) = (false, true);
            slot.Owner.Require<ModelView>().Clear();
            slot.Owner.Require<ModelView>().Show(model);
            model.SetLayerOfTree(Layer.UI);
            panel.CallAfter(ArrivalSeconds, () => model.OrNull()?.Send("PlayOut"));
        }
    }

    public void OnClickPrevious() => Turn(-1);

    public void OnClickNext() => Turn(1);

    public void OnClickTrial()
    {
        if (LTUIInterface.instance.mInf?.isEndmechaToturial() == true)
        {
            GameHelper.ShowAlertTip("先完成游戏内的引导吧！");
            return;
        }
        UniversalVideoManager.PlayVideo(0, 0, 0, OnResult);
    }

    /// <summary>Completes the video for a trial.</summary>
    public void OnResult(bool isSuc)
    {
        if (isSuc)
        {
            MechManage.StartTrial(mechConfig);
            Refresh();
        }
    }

    public override void Refresh()
    {
        base.Refresh();
        Trial.Active = !mechConfig.isGet() && !mechConfig.isFreeUse && !MechManage.isFreeUse(mechConfig.itemID)
            && enterTimes <= TrialOpenings && UniversalVideoManager.isAdsOpen(0);
        if (Trial.Active)
        {
            Board.Buy.Owner.Active = false;
        }
        var (level, isTop) = (GameHelper.getLevel(mechConfig), GameHelper.isMaxLevel(mechConfig));
        Board.Describe(mechConfig.Iitem, 0);
        Board.About.Text = mechConfig.Skill?.Iitem.description ?? "";
        Board.Benefits.More = at => MechFacts.At(mechConfig, at);
        Board.Benefits.init(mechConfig, level, isTop || !mechConfig.isGet() ? UIProperty.NoComparison : level + 1);
    }

    protected override void ShowExample() => IPreviewed.With(MechManage.instance.Example, mech => init(mech, null));

    private void Turn(int step)
    {
        var count = MechManage.instance.getMechCount();
        mechConfig = MechManage.instance.getMechByIndex((mechConfig.index - 1 + step + count) % count + 1)!;
        Board.OpenStage().initMech(mechConfig.itemID);
        Refresh();
    }

    private void init(MechConfig mech, CallBack_Void? callback)
    {
        mechConfig = mech;
        Board.OpenStage().initMech(mech.itemID);
        Open(callback);
    }
}
