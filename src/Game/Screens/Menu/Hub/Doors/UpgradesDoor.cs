namespace Tumbleway.Game;

/// <summary>To the upgrades of the shown hero.</summary>
public sealed class UpgradesDoor : HubDoor
{
    /// <summary>A power-up of the shown hero can be made better now, for coins or for a video.</summary>
    public override bool HasNews => UIMain.instance?.Carousel.m_roleAttr is { } role && role.isGet()
        && UIPropertyRole.Kinds.Any(kind => IsWithinReach(role.itemID, kind));

    /// <summary>The hand waits for the first run even where that has no lesson: until then Start is the one thing to press.</summary>
    public override bool CallsHand => HubGuide.TutorialState == 0 && DataController.instance.TotalEnterGameTimes > 0
        && IsWithinReach(RoleManager.instance.ICurrentID, TypeProp.DoubleCoin);

    public void OnClickRoleChange()
    {
        HubGuide.TutorialState = HubGuide.UpgradesFound;
        UIRoleUpgrade.Show(null, UIMain.instance!.Carousel.m_roleIndex);
        UIMain.Hide();
    }

    private static bool IsWithinReach(int roleId, TypeProp kind) =>
        UIRoleUpgrade.IsWithinReach(RoleManager.instance.GetRolePropAttrByRoleId(roleId, kind));
}
