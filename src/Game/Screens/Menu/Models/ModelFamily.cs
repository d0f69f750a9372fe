namespace Tumbleway.Game;

/// <summary>The tags of the items that have a model, and where each family's models and sounds come from.</summary>
public static class ModelFamily
{
    public const string Role = "role";
    public const string Wing = "Wing";
    public const string Pet = "pet";
    public const string Equipment = "equipment";
    public const string Mech = "Mech";
    public const string Skateboard = "skateboard";
    public const string Package = "package";
    public const string Backpack = "backpack";
    public const string Companion = "companion";

    /// <summary>A new model of the item; empty if its family or the item has none. Wings are shown on their hero.</summary>
    public static ModelInfoItem Load(Item item) => item.tag switch
    {
        Role => From(ItemIDCustom.Role1, item.itemId),
        Wing => From(ItemIDCustom.Role1, RoleManager.FirstRoleId + IndexOf(item, ItemIDCustom.Wing)),
        Pet => From(ItemIDCustom.Pet, item.itemId),
        Equipment => From(ItemIDCustom.Equip_Start, item.itemId),
        Mech => From(ItemIDCustom.Mech, item.itemId),
        Skateboard => From(ItemIDCustom.Skateboard1, item.itemId),
        Backpack => From(ItemIDCustom.Backpack, item.itemId),
        Companion => From(ItemIDCustom.Companion, item.itemId),
        Package => new ModelInfoItem(GameModelHelper.loadModelGift()),
        _ => new ModelInfoItem(),
    };

    public static int IndexOf(Item item, ItemIDCustom first) => item.itemId - (int)first;

    public static void PlaySelected(Item item, int stage)
    {
        switch (item.tag)
        {
            case Wing:
                MusicManager.PlayOneShotUI("wingSelect", IndexOf(item, ItemIDCustom.Wing));
                break;
            case Equipment:
                MusicManager.instance.PlayEquipmentSelect(IndexOf(item, ItemIDCustom.Equip_Start), stage);
                break;
            case Backpack or Companion:
                MusicManager.PlayOneShotUI("equipmentSelect");
                break;
            case Package:
                MusicManager.instance.PlayTreasureBoxEffect();
                break;
        }
    }

    /// <summary>The item has gained a level; its first one means that it was unlocked.</summary>
    public static void PlayLevelGained(Item item)
    {
        var music = MusicManager.instance;
        switch (item.tag, IsJustUnlocked(item))
        {
            case (Wing, var isNew):
                MusicManager.PlayOneShotUI(isNew ? "wingUnlock" : "wingUpgrade", IndexOf(item, ItemIDCustom.Wing));
                break;
            case (Backpack or Companion, var isNew):
                MusicManager.PlayOneShotUI(isNew ? "wingUnlock" : "wingUpgrade");
                break;
            case (Equipment, true):
                music.PlayEquipmentUnlock(item.itemId);
                break;
            case (Equipment, false):
                music.PlayEquipmentUpgrade(item.itemId);
                break;
            case (Role, true):
                music.PlayRoleUnlock(item.itemId);
                break;
            case (Role, false):
                music.PlayUpgradeRole(IndexOf(item, ItemIDCustom.Role1));
                break;
            case (Pet, true):
                music.PlayPetUnlock(item.itemId);
                break;
            case (Pet, false):
                music.PlayUpgradePet(item.itemId);
                break;
        }
    }

    public static bool IsJustUnlocked(Item item) => item.Level == (RecordOf(item)?.getMinLevel() ?? 1);

    /// <summary>The item's row in its family's registry.</summary>
    public static IPayData? RecordOf(Item item) => item.tag switch
    {
        Role => RoleManager.instance.getRoleAttrsByItemID(item.itemId),
        Wing => WingManager.instance.WingOfRole(RoleManager.FirstRoleId + IndexOf(item, ItemIDCustom.Wing)),
        Pet => PetManager.SharedPetManager.getPetAttributeByItemID(item.itemId),
        Equipment => EquipmentManage.instance.getEquipmentByItemID(item.itemId),
        Mech => MechManage.instance.getMechByItemId(item.itemId),
        Backpack => BackpackManager.instance.ByItemID(item.itemId),
        Companion => CompanionManager.instance.getCompanionByItemID(item.itemId),
        _ => null,
    };

    /// <summary>The form that the thing has at the item's level.</summary>
    public static int StageOf(Item item) => RecordOf(item) is { } record ? GameHelper.getRebornCount(record, item.Level) : 0;

    private static ModelInfoItem From(ItemIDCustom family, int itemId) =>
        GameModelHelper.getGameModelHelperByItemIDStart(family)?.loadModle(itemId, isDefault: true) ?? new ModelInfoItem();
}
