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
    private const float Half = 0.5f;

    /// <summary>What a template binds to <see cref="ExecuteEvent"/> and its two neighbours.</summary>
    public Signal onEvent = new();
    public Signal onEvent1 = new();
    public Signal onEvent2 = new();

    /// <summary>The player lacks a pack.</summary>
    public static bool HasPacks => Lacking(AnyPack).Any();

    private static bool IsInMenus => GameHelper.isPoorState(UIManager.instance, PanelPool.MenuGroup);

    private static int[] AnyPack =>
        [RolePack, PetPack, WingPack, GuestPack, .. IsInMenus ? [MechPack] : (int[])[], WaistBandPack, CharacterPack];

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

    public void OnClickPackageRole() => Open(RolePack);

    public void OnClickPackageCompanion() => Open(CompanionPack);

    public void OnClickPackagePet() => Open(PetPack);

    public void OnClickPackageMech() => UIPackageBasic.Show(OfferPanel.UIPackageMech);

    public void OnClickPackageBastiron() => Open(GuestPack);

    public void OnClickPackageWaistBand() => Open(WaistBandPack);

    public void OnClickpackagePirellePack() => Open(CharacterPack);

    public void OnClickMapWing() => Open(WingPack);

    /// <summary>Every other time.</summary>
    public void OnClickMapWingFloat()
    {
        if (Chance.Range(0f, 1) < Half)
        {
            OnClickMapWing();
        }
    }

    /// <summary>Every other time, as long as the player lacks the pack.</summary>
    public void OnClickStrenthBottom()
    {
        if (Lacking([PetPack]).Any() && Chance.Range(0f, 1) > Half)
        {
            OnClickPackagePet();
        }
    }

    /// <summary>The offer that is due on the way from one place to another, if any is.</summary>
    public void OnClickPageagePos(TypePos pos) => PackagePushManage.Show(pos);

    public void onClickNothing() => GameHelper.ShowAlertTip("该功能尚未开启，敬请期待！");

    public void ExecuteEvent() => onEvent.Raise(Owner);

    public void ExecuteEvent1() => onEvent1.Raise(Owner);

    public void ExecuteEvent2() => onEvent2.Raise(Owner);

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
        packs.Where(static pack => ConfigOf(pack)?.isGet() == false);

    private static bool IsWithinReach(int pack) => GameHelper.isUnlockDontPay(ConfigOf(pack)!);

    /// <summary>One that the player can pay for, if there is any.</summary>
    /// <returns>False if the player has them all.</returns>
    private static bool ShowOneOf(IEnumerable<int> packs)
    {
        var open = Lacking(packs).ToList();
        if (open.Count > 0)
        {
            Open(Chance.Pick(open.FindAll(IsWithinReach) is [_, ..] affordable ? affordable : open));
        }
        return open.Count > 0;
    }

    private static void Open(int pack)
    {
        if (pack == MechPack)
        {
            UIMechSkillPush.Show(1, null);
            return;
        }
        UIPackageBasic.Show(PanelOf(pack));
    }

    private static PackageConfigUI? ConfigOf(int pack) => PackageManager.instance.getPackConfigByItemID((int)PanelOf(pack));

    /// <summary>Some packs are asked for under one number and sold under another, with the same contents.</summary>
    private static OfferPanel PanelOf(int pack) => pack switch
    {
        PetPack => OfferPanel.UIPackagePet,
        GuestPack => OfferPanel.UIPackageBastiron,
        MechPack => OfferPanel.UIPackageMech,
        _ => (OfferPanel)pack,
    };
}
