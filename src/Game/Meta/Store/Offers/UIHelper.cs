namespace Tumbleway.Game;

/// <summary>Shortcuts for buttons of any menu: to a screen, or to an offer that the player can still use.</summary>
public sealed class UIHelper : Component
{
    private const int RolePack = 120;
    private const int CompanionPack = 121;
    private const int PetPack = 122;
    private const int WingPack = 124;
    private const int GuestPack = 125;
    private const int MechPack = 126;
    private const int WaistBandPack = 128;
    private const int CharacterPack = 135;

    /// <summary>The player lacks a pack.</summary>
    public static bool HasPacks => Lacking(AnyPack).Any();

    private static bool IsInMenus => GameHelper.isPoorState(UIManager.instance, PanelPool.MenuGroup);

    private static int[] AnyPack => [RolePack, PetPack, WingPack, GuestPack, .. IsInMenus ? [MechPack] : (int[])[], WaistBandPack, CharacterPack];

    /// <summary>Opens a pack that the player lacks.</summary>
    /// <param name="isForse">With nothing lacking it shows one all the same.</param>
    public static void ShowRandomPackage(bool isForse)
    {
        if (!ShowOneOf(AnyPack) && isForse)
        {
            Open(Chance.Pick<int>([.. AnyPack.Except([CharacterPack])]));
        }
    }

    public static void OnClickRandomPackageOnline() => ShowOneOf([RolePack, PetPack, WingPack, GuestPack, WaistBandPack]);

    public void OnClickRandomPackage() => ShowRandomPackage(isForse: true);

    public void OnClickRandomRoleCompaionPackage() => ShowOneOrAny(RolePack, CompanionPack, PetPack);

    public void OnClickAcitivityDiamond() => ShowOneOrAny(CompanionPack, PetPack);

    public void OnClickPackageCompanion() => Open(CompanionPack);

    public void OnClickStore() => StoreUI.Show();

    public void OnClickVIP() => UIVIP.Show();

    public void OnClickUpgrade() => UpgradeInGame.Show(GameHelper.getDataCurrent(RoleManager.instance)!, isGuid: false);

    public void OnClickStrenth() => UIStrenthen.Show(null, PayPosCustom.VipScreen, null);

    public void OnClickTask() => UITask.Show();

    /// <summary>The skill of a pet that could come home, or else grow.</summary>
    public void OnClickPetSkill()
    {
        var pets = PetManager.instance;
        var pet = GameHelper.getListAvailableUnlock(pets) is [_, ..] missing ? Chance.Pick(missing)
            : GameHelper.getListAvailableUpgrade(pets) is [_, ..] growing ? Chance.Pick(growing)
            : GameHelper.getDataCurrent(pets);
        if (pet is PetAttribute found)
        {
            UIPetSkill.Show(found, found.m_Config.m_SkillId);
        }
    }

    private static void ShowOneOrAny(params int[] packs)
    {
        if (!ShowOneOf(packs))
        {
            Open(Chance.Pick(packs));
        }
    }

    private static IEnumerable<int> Lacking(IEnumerable<int> packs) =>
        packs.Where(static pack => PackageManager.instance.getPackConfigByItemID(pack)?.isGet() == false);

    /// <returns>False if the player has them all.</returns>
    private static bool ShowOneOf(IEnumerable<int> packs)
    {
        var open = Lacking(packs).ToList();
        if (open.Count > 0)
        {
            Open(Chance.Pick(open));
        }
        return open.Count > 0;
    }

    /// <summary>Some packs are asked for under one number and sold under another, with the same contents.</summary>
    private static void Open(int pack)
    {
        if (pack == MechPack)
        {
            UIMechSkillPush.Show(1, null);
            return;
        }
        UIPackageBasic.Show(pack switch
        {
            PetPack => OfferPanel.UIPackagePet,
            GuestPack => OfferPanel.UIPackageBastiron,
            _ => (OfferPanel)pack,
        });
    }
}
