namespace Tumbleway.Game;

/// <summary>The registry of pets, in the order of their screen, and the one that runs along.</summary>
public sealed class PetManager : IManager
{
    private const string Table = "petConfigList";
    private const string CarriedKey = "showPetId";
    private const int FirstId = (int)ItemID.Pet1;

    /// <summary>Reused for every change.</summary>
    private readonly OnPetEquipChangeEvent mEquipChangeEvent = new(IManager.NoneChosen, IManager.NoneChosen);

    private List<PetAttribute> pets = [];
    private List<PetFood> foods = [];

    public static PetManager instance { get; } = new();

    public static PetManager SharedPetManager => instance;

    public PetInf mInf { get; private set; } = new DefaultPetInfImpl();

    public IReadOnlyList<IPayData> IData => pets;

    public int PetCount => pets.Count;

    public List<PetBuff> Buffs { get; private set; } = [];

    /// <summary>The item id of the pet that runs along. One that is unknown or not owned reads as none.</summary>
    public int ICurrentID
    {
        get => getPetAttributeByItemID(Saved) is { } pet && pet.isGet() ? Saved : IManager.NoneChosen;
        set
        {
            if (value == Saved)
            {
                return;
            }

            (mEquipChangeEvent.curPetId, mEquipChangeEvent.prePetId) = (value, ICurrentID);
            PlayerUtils.Save(CarriedKey, $"{value}");
            GameEventDispatcher.dispatcherEvent(OnPetEquipChangeEvent.EVT_TAG, mEquipChangeEvent);
        }
    }

    /// <summary>The pet that runs along; null for none.</summary>
    public PetAttribute? Chosen => getPetAttributeByItemID(ICurrentID);

    /// <summary>Who could fill an empty place: a pet that the player has, or could have now.</summary>
    public PetAttribute? Candidate => pets.Find(static pet => pet.isGet()) ?? pets.Find(static pet => pet.IsWithinReach);

    public int m_OnBoatPetId
    {
        get => ICurrentID;
        set => ICurrentID = value;
    }

    private static int Saved => int.TryParse(PlayerUtils.GetString(CarriedKey, "-1"), out var itemId) ? itemId : IManager.NoneChosen;

    public void Initialize(PetInf? inf)
    {
        if (inf is null)
        {
            BriscoLog.Error("需要提供一个实现接口(PetInf)来完成必要的特殊操作"); // the game should answer
        }

        mInf = inf ?? new DefaultPetInfImpl();
        OnCfgUpgradeResult(Table);
        foods = FileUtil.LoadRows<PetFood>("petFoodList");
        Buffs = FileUtil.LoadRows<PetBuff>("petBuffList");
        PetRewardManager.instance.Initialize();
        ModelButton.Families[this] = "Pets";
    }

    public void OnCfgUpgradeResult(string tableName)
    {
        if (tableName == Table)
        {
            var rows = FileUtil.LoadRows<PetConfig>(Table, OnCfgUpgradeResult);
            pets = CollectableTable.KeepSound(Table, rows.Select(static row => new PetAttribute(row)), ModelFamily.Pet);
            pets.Sort(static (a, b) => a.m_Config.index - b.m_Config.index);
        }
    }

    /// <param name="itemID">Or an index from 0.</param>
    public PetAttribute? getPetAttributeByItemID(int itemID) =>
        pets.FindBy(itemID >= 0 && itemID < FirstId ? itemID + FirstId : itemID, static pet => pet.m_Config.m_PetId);

    public PetAttribute? GetPetAttribute(int id) => getPetAttributeByItemID(id);

    /// <param name="index">The place on the screen, from 1.</param>
    public PetAttribute? getPetAttributeByIndex(int index) => pets.FindBy(index, static pet => pet.m_Config.index);

    /// <summary>The id of a pet's skill; -1 without one.</summary>
    public int SkillOf(int itemID) => getPetAttributeByItemID(itemID)?.m_Config.m_SkillId ?? -1;

    public PetFood? GetPetFoodByItemId(int foodItemId) => foods.Find(food => food.m_ItemId == foodItemId);

    /// <param name="foodId">From 0.</param>
    public PetFood? GetPetFoodByFoodId(int foodId) => GetPetFoodByItemId(PetFood.FirstItem + foodId);

    public Item? GetPetFoodItem(int foodId) => GetPetFoodByFoodId(foodId) is { } food ? ItemManager.instance.GetItem(food.m_ItemId) : null;

    public Item? GetPetFoodItem(PetFood food) => GetPetFoodItem(food.m_FoodId);

    public bool IsAllPetGot() => pets.TrueForAll(static pet => pet.isGet());

    public bool isAllMaxGrade() => !pets.Exists(static pet => pet.isGet() && !GameHelper.isMaxLevel(pet));

    public List<int> getNotBuyList() => [.. pets.Where(static pet => !pet.isGet()).Select(static pet => pet.m_Config.m_PetId)];

    public void UnlockAllPet()
    {
        using var together = Settings.Together();
        foreach (var pet in pets.Where(static pet => !pet.isGet()))
        {
            ItemManager.instance.AddItem(pet.m_Config.m_PetId, 1);
            ItemManager.instance.RaiseItemTo(pet.m_Config.m_PetId, pet.getMinLevel());
        }
    }
}
