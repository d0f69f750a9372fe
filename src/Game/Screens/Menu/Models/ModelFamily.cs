namespace Tumbleway.Game;

/// <summary>The families of items that have a model. A new one gets its line here.</summary>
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

    private static readonly Dictionary<string, CollectableFamily> All = new CollectableFamily[]
    {
        new(Role, ItemIDCustom.Role1, item => RoleManager.instance.getRoleAttrsByItemID(item.itemId))
        {
            Unlocked = item => MusicManager.instance.PlayRoleUnlock(item.itemId),
            Upgraded = item => MusicManager.instance.PlayUpgradeRole(IndexOf(item, ItemIDCustom.Role1)),
        },
        new(Wing, ItemIDCustom.Role1, item => WingManager.instance.WingOfRole(HeroOf(item)))
        {
            Wearer = HeroOf,
            Selected = (item, _) => MusicManager.PlayOneShotUI("wingSelect", IndexOf(item, ItemIDCustom.Wing)),
            Unlocked = item => MusicManager.PlayOneShotUI("wingUnlock", IndexOf(item, ItemIDCustom.Wing)),
            Upgraded = item => MusicManager.PlayOneShotUI("wingUpgrade", IndexOf(item, ItemIDCustom.Wing)),
        },
        new(Pet, ItemIDCustom.Pet, item => PetManager.SharedPetManager.getPetAttributeByItemID(item.itemId))
        {
            Unlocked = item => MusicManager.instance.PlayPetUnlock(item.itemId),
            Upgraded = item => MusicManager.instance.PlayUpgradePet(item.itemId),
        },
        new(Equipment, ItemIDCustom.Equip_Start, item => EquipmentManage.instance.getEquipmentByItemID(item.itemId))
        {
            Selected = (item, stage) => MusicManager.instance.PlayEquipmentSelect(IndexOf(item, ItemIDCustom.Equip_Start), stage),
            Unlocked = item => MusicManager.instance.PlayEquipmentUnlock(item.itemId),
            Upgraded = item => MusicManager.instance.PlayEquipmentUpgrade(item.itemId),
        },
        new(Mech, ItemIDCustom.Mech, item => MechManage.instance.getMechByItemId(item.itemId)),
        new(Skateboard, ItemIDCustom.Skateboard1, _ => null),
        Gear(Backpack, ItemIDCustom.Backpack, item => BackpackManager.instance.ByItemID(item.itemId)),
        Gear(Companion, ItemIDCustom.Companion, item => CompanionManager.instance.getCompanionByItemID(item.itemId)),
        Gear(HatConfig.c_tag, ItemIDCustom.Hat, item => HatManager.instance.ByItemID(item.itemId)),
        new(Package, ItemIDCustom.Package, _ => null) { Selected = (_, _) => MusicManager.instance.PlayTreasureBoxEffect() },
    }.ToDictionary(family => family.Tag);

    public static bool Has(string tag) => All.ContainsKey(tag);

    /// <summary>
    /// A new model of the item; empty if its family or the item has none. Wings are shown on their hero, packs as a present.
    /// </summary>
    public static ModelInfoItem Load(Item item) =>
        item.tag == Package ? new ModelInfoItem(GameModelHelper.loadModelGift())
        : Of(item) is { } family && GameModelHelper.getGameModelHelperByItemIDStart(family.Models) is { } models
            ? models.loadModle(family.Wearer(item), isDefault: true)
        : new ModelInfoItem();

    public static int IndexOf(Item item, ItemIDCustom first) => item.itemId - (int)first;

    public static void PlaySelected(Item item, int stage) => Of(item)?.Selected(item, stage);

    /// <summary>The item has gained a level; its first one means that it was unlocked.</summary>
    public static void PlayLevelGained(Item item)
    {
        if (Of(item) is { } family)
        {
            (IsJustUnlocked(item) ? family.Unlocked : family.Upgraded)(item);
        }
    }

    public static bool IsJustUnlocked(Item item) => item.Level == (RecordOf(item)?.getMinLevel() ?? 1);

    public static IPayData? RecordOf(Item item) => Of(item)?.RecordOf(item);

    /// <summary>The form that the thing has at the item's level.</summary>
    public static int StageOf(Item item) => RecordOf(item) is { } record ? GameHelper.getRebornCount(record, item.Level) : 0;

    private static CollectableFamily? Of(Item item) => All.GetValueOrDefault(item.tag ?? "");

    private static int HeroOf(Item wing) => RoleManager.FirstRoleId + IndexOf(wing, ItemIDCustom.Wing);

    /// <summary>What is worn, with the sounds that all such things share.</summary>
    private static CollectableFamily Gear(string tag, ItemIDCustom first, Func<Item, IPayData?> recordOf) => new(tag, first, recordOf)
    {
        Selected = (_, _) => MusicManager.PlayOneShotUI("equipmentSelect"),
        Unlocked = _ => MusicManager.PlayOneShotUI("wingUnlock"),
        Upgraded = _ => MusicManager.PlayOneShotUI("wingUpgrade"),
    };
}
