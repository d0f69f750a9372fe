namespace Tumbleway.Game;

/// <summary>A lost duel: the hero sits down, dizzy, and the player sees what makes the next one easier.</summary>
public sealed class UITurnBasedVSFailure : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UITurnBasedVSFailure";

    public HeroPortrait Hero = null!;

    // What makes the next duel easier. Each shows only to who can pay for it now.
    public SceneObject Strength = null!;
    public SceneObject Thrower = null!;

    /// <summary>To the throwers' pack, until the player has it.</summary>
    public SceneObject Pack = null!;

    private static RoleAttr Role => RoleManager.instance.getRoleAttr(GameDataManager.getCurrentRoleId())!;

    public static void Show()
    {
        RunSettlement.Settle();
        GameHelper.ShowPanelPoor<UITurnBasedVSFailure>(c_name).init();
        Readiness.Show();
    }

    public void OnClickUpgradeInGame() => UpgradeInGame.Show(Role, isGuid: false);

    public void OnClickEquipment()
    {
        if (Role.equipmentConfig is EquipmentConfig thrower)
        {
            UIEquipmentSkill.Show(thrower, thrower.isGet() ? TypeEquipmentSkill.Evolution_Game : TypeEquipmentSkill.None_Game, null);
        }
    }

    public void OnClickWaistBand() => UIPackageBasic.Show(OfferPanel.UIPackageWaistBand, _ => ShowWays());

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        GameOverTurnBased.GoHome();
    }

    void IPreviewed.Preview()
    {
        Unfolding.ShowAll();
        init();
    }

    private void init()
    {
        Hero.Show(GameDataManager.getCurrentRoleId());
        ShowWays();
    }

    private void ShowWays()
    {
        Strength.Active = GameHelper.isUpgradeDontPay(Role);
        Thrower.Active = Role.equipmentConfig is { } thrower
            && (thrower.isGet() ? GameHelper.isUpgradeDontPay(thrower) : GameHelper.isUnlockDontPay(thrower));
        if (Role.equipmentConfig is { } own)
        {
            GameHelper.SetSpriteCustom(Thrower.Child("Icon")?.Get<Image>(), own);
        }
        Pack.Active = Unfolding.Has("Packs")
            && PackageManager.instance.getPackConfigByItemID((int)OfferPanel.UIPackageWaistBand) is { } pack && GameHelper.isUnlockDontPay(pack);
    }
}
