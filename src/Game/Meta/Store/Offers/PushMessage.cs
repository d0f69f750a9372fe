namespace Tumbleway.Game;

/// <summary>What may be offered at a level, when, and how likely: a row of "pushCfg". The flags are on above 0.</summary>
public sealed class PushMessage
{
    private const int SkinOffset = 900;

    [RowId] public int id;
    public int levelId;
    public int roleId;
    public int equipId;
    public int petId;
    public int skinId;
    public int riderId;
    public int isRoleGift;
    public int isPetGift;
    public int isRiderGift;
    public int isPropGift;
    public int isRandomRole;
    public int isRandomPet;
    public int isRandomRider;
    public int isRandomSkin;

    /// <summary>0 always, 1 after a won level, 2 after a lost one, 3 at a revive, 4 at any time but a revive.</summary>
    public int pushTime;

    /// <summary>The chance in percent.</summary>
    public float pushRate;

    /// <summary>Draws what is offered now, from what the player lacks. A thing drawn at random is noted in the record.</summary>
    public PushTypes calcType()
    {
        var roles = Missing((int)ItemID.Role1, RoleManager.instance.getRoleCount());
        var pets = Missing((int)ItemIDCustom.Pet, PetManager.instance.PetCount);
        var riders = Missing((int)ItemIDCustom.Rider_Start, RiderManager.instance.RiderCount);
        List<PushTypes> kinds = [];
        AddIf(petId > 0 && Lacks(petId), PushTypes.Pet);
        AddIf(skinId > 0 && Lacks(skinId), PushTypes.Skin);
        AddIf(riderId > 0 && Lacks(riderId), PushTypes.Rider);
        AddIf(isRiderGift > 0 && riders.Count > 0, PushTypes.RiderGift);
        AddIf(isPetGift > 0 && pets.Count > 0, PushTypes.PetGift);
        AddIf(isRoleGift > 0 && roles.Count > 0, PushTypes.RoleGift);
        if (roleId > 0 && isRandomSkin < 1)
        {
            AddIf(RoleManager.instance.getRoleAttr(roleId) is { } role && role.Iitem.Level < role.maxLevel, PushTypes.Role);
        }
        else if (isRandomSkin > 0 && !kinds.Contains(PushTypes.Skin))
        {
            roleId = roleId < 1 ? RoleManager.instance.curRoleID : roleId;
            var skins = RoleManager.instance.getRoleAttr(roleId)?.skinIds.ConvertAll(static skin => skin + SkinOffset).FindAll(Lacks) ?? [];
            skinId = Draw(skins, PushTypes.Skin, skinId);
        }
        AddIf(isPropGift > 0, PushTypes.Prop);
        petId = isRandomPet > 0 ? Draw(pets, PushTypes.Pet, petId) : petId;
        riderId = isRandomRider > 0 ? Draw([.. riders.Take(1)], PushTypes.Rider, riderId) : riderId;
        roleId = isRandomRole > 0 ? Draw(roles, PushTypes.Role, roleId) : roleId;
        return kinds.Count > 0 ? Chance.Pick(kinds) : PushTypes.Random;

        void AddIf(bool isOffered, PushTypes kind)
        {
            if (isOffered)
            {
                kinds.Add(kind);
            }
        }

        int Draw(List<int> lacking, PushTypes kind, int present)
        {
            if (lacking.Count == 0 || kinds.Contains(kind))
            {
                return present;
            }
            kinds.Add(kind);
            return Chance.Pick(lacking);
        }
    }

    private static bool Lacks(int itemId) => ItemManager.instance.GetItem(itemId).Count < 1;

    private static List<int> Missing(int first, int count) => [.. Enumerable.Range(first, count).Where(Lacks)];
}
