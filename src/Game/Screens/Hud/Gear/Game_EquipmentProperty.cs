namespace Tumbleway.Game;

/// <summary>The values of the hero's weapon in this run.</summary>
public sealed class Game_EquipmentProperty
{
    private const int FreeWeapon = (int)ItemIDCustom.Equip_Start;

    public float attack = 100;
    public float attackDistance = 100;
    public float attackSpeed = 150;
    public float critAdd = 0.2f;

    /// <summary>Both are 0 without a weapon.</summary>
    public int bulletType = 1;

    public int bulletNumber;

    /// <summary>Writes what the player has chosen into the run's slots and lets the hero read them again.</summary>
    public static void SaveAndAnnounce()
    {
        DataController.instance.SaveGameData(false, false, false);
        GameEventDispatcher.dispatcherEvent(null, new GameDataChangeEventUI());
    }

    public void init()
    {
        var bonuses = AdditionManager.instance;
        attack = bonuses.CalcAttack();
        attackDistance = bonuses.CalcAttackDistance();
        attackSpeed = bonuses.CalcAttackSpeed();
        critAdd = bonuses.CalcCritAddResult();
        (bulletType, bulletNumber) = EquipmentManage.instance.BulletsOf(GameDataManager.getVali(G_DataType.Weapon_Id));
    }

    public void initFreeWeapon()
    {
        // Granted first: the slots and the values leave out a weapon that isn't owned.
        if (ItemManager.instance.GetItem(FreeWeapon).Count < 1)
        {
            ItemManager.instance.AddItem(FreeWeapon, 1);
            ItemManager.instance.UpgradeItemTo(FreeWeapon, 1);
            GameDataManager.setVal(G_DataType.Weapon_Id, FreeWeapon);
            DataController.instance.SaveGameData(false, false, false);
            init();
        }
        GameEventDispatcher.dispatcherEvent(null, new GameDataChangeEventUI());
    }
}
