namespace Tumbleway.Game;

/// <summary>To the upgrades of the hero who runs.</summary>
public sealed class UpgradesDoor : HubDoor
{
    /// <summary>A power-up of the shown hero can be made better now.</summary>
    public override bool HasBargain => HeroSale.FirstFriend is null && UIMain.instance?.Carousel.m_roleAttr is { } role && role.isGet()
        && UIPropertyRole.Kinds.Any(kind => UIRoleUpgrade.IsAffordable(RoleManager.instance.GetRolePropAttrByRoleId(role.itemID, kind)));

    /// <summary>The hand waits for the first run even where that has no lesson: until then Start is the one thing to press.</summary>
    public override bool CallsHand => HubGuide.TutorialState == 0 && DataController.instance.TotalEnterGameTimes > 0
        && UIRoleUpgrade.BestLearner is not null;

    public void OnClickRoleChange()
    {
        var learner = CallsHand ? UIRoleUpgrade.BestLearner! : HeroSale.Runner;
        HubGuide.TutorialState = HubGuide.UpgradesFound;
        UIRoleUpgrade.Show(null, learner.showIndex);
        UIMain.Hide();
    }
}
