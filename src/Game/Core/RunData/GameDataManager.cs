namespace Tumbleway.Game;

/// <summary>The game's blackboard: numbered slots for the values of a run and for what was chosen for it.</summary>
public static class GameDataManager
{
    /// <summary>The value of <see cref="G_DataType.Game_Level"/> while no level is chosen.</summary>
    public const int NoLevel = -9999;

    /// <summary>The value of the weapon, pet, rider and board slots while none is chosen.</summary>
    public const int NoneChosen = -1;

    private const string LastLevelKey = "last_game_level__";
    private const string EnteredLevelModeKey = "is_user_has_enter_level_mode";

    private static readonly Dictionary<int, Item> costItems = [];
    private static readonly G_StartGameEvent mStartGameEvent = new();

    private static readonly Dictionary<G_DataType, GameEvent> events = new()
    {
        [G_DataType.Game_Status] = new G_GameStatusEvent(),
        [G_DataType.Coin_Collection] = new G_CollectionCoinEvent(),
        [G_DataType.Kill_NPC] = new G_KillNpcEvent(),
        [G_DataType.Game_Time_Remain] = new G_TimeRemainChangeEvent(),
        [G_DataType.Health] = new G_HealthEvent(),
        [G_DataType.Last_Consume_Prop] = new G_ConsumeEvent(),
        [G_DataType.Task_Progress] = new G_TaskProgressChangeEvent(),
    };

    private static G_DataInfo? mData;

    public static bool CurrentGaming
    {
        get => getVali(G_DataType.Count) == 1;
        set
        {
            Log.d("CurrentGaming : " + value);
            setVal(G_DataType.Count, value ? 1 : 0);
        }
    }

    /// <summary>Cannot be taken back: any assignment sets it.</summary>
    public static bool HasEnterLevelMode
    {
        get => PlayerUtils.GetInt(EnteredLevelModeKey) == 1;
        set => PlayerUtils.Save(EnteredLevelModeKey, 1);
    }

    public static void Initialize()
    {
        if (mData != null)
        {
            return;
        }

        mData = new G_DataInfo();
        setVal(G_DataType.Activity_ID, ActivityIdD.Of(Clock.Now));
        setVal(G_DataType.Weapon_Id, NoneChosen);
        setVal(G_DataType.Pet_ID, NoneChosen);
        setVal(G_DataType.Rider_ID, NoneChosen);
        setVal(G_DataType.Snow_Board_Index, NoneChosen);
        setVal(G_DataType.Game_Level, NoLevel);
        CurrentGaming = false;
    }

    public static G_Data getData(G_DataType type)
    {
        Initialize();
        return mData!.data[(int)type];
    }

    public static bool hasEvent(G_DataType type) => events.ContainsKey(type);

    public static int getVali(G_DataType type, bool tryParse = false) => getData(type).getVali(tryParse);

    public static int getVali(G_DataType type, int index) => getData(type).At(index)?.Ival ?? 0;

    public static int getVali(PickUpType type) => getVali((G_DataType)type);

    public static float getValf(G_DataType type, bool tryParse = false) => getData(type).getValf(tryParse);

    public static float getValf(G_DataType type, int index) => getData(type).At(index)?.Fval ?? 0;

    public static float getValf(PickUpType type) => getValf((G_DataType)type);

    public static string getValstr(G_DataType type, bool tryParse = false) => getData(type).getValstr(tryParse);

    public static void setVal(G_DataType type, int value)
    {
        Store(type, value);
        if (type == G_DataType.Game_Level)
        {
            PlayerUtils.Save(LastLevelKey, value);
        }
    }

    public static void setVal(G_DataType type, float value)
    {
        getData(type).setVal(value);
        Announce(type);
        if (BestOf(type) is { } best && getValf(best) < getValf(type))
        {
            setVal(best, getValf(type));
        }
    }

    public static void setVal(G_DataType type, string value)
    {
        getData(type).setVal(value);
        Announce(type);
    }

    /// <summary>Sets a sub-value and the slot itself.</summary>
    public static void setVal(G_DataType type, int index, int value)
    {
        SubValue(type, index)?.setVal(value);
        setVal(type, value);
    }

    public static void setVal(G_DataType type, int index, float value)
    {
        SubValue(type, index)?.setVal(value);
        setVal(type, value);
    }

    public static void addVal(G_DataType type, int amount) => Store(type, getVali(type) + amount);

    public static void addVal(G_DataType type, float amount) => setVal(type, getValf(type) + amount);

    public static void addVal(PickUpType type, int amount) => addVal((G_DataType)type, amount);

    public static void addVal(PickUpType type, float amount) => addVal((G_DataType)type, amount);

    /// <summary>Adds to a sub-value and to the slot itself, which so holds the sum of all.</summary>
    public static void addVal(G_DataType type, int index, int amount)
    {
        SubValue(type, index)?.addVal(amount);
        addVal(type, amount);
    }

    public static void addVal(G_DataType type, int index, float amount)
    {
        SubValue(type, index)?.addVal(amount);
        addVal(type, amount);
    }

    public static void resetVal(G_DataType type) => getData(type).Reset();

    /// <summary>Clears the values of the run and what was chosen for it.</summary>
    public static void Reset() => ClearRun(G_DataType.Var_End + 1);

    /// <summary>Clears the values of the last run, keeps the choices, and announces the new run.</summary>
    public static void ResetInGame()
    {
        Log.d("ResetInGame");
        ClearRun(G_DataType.D_Reset_At_Game_Start_End);
        mStartGameEvent.curLevelId = getVali(G_DataType.Game_Level);
        GameEventDispatcher.dispatcherEvent(G_StartGameEvent.EVT_TAG, mStartGameEvent);
        if (mStartGameEvent.curLevelId >= 0)
        {
            HasEnterLevelMode = true;
        }

        CurrentGaming = true;
    }

    public static void StartGame(int roleId, int weaponId, int levelId, int maxHealth)
    {
        Reset();
        setVal(G_DataType.Role_Id, roleId);
        setVal(G_DataType.Weapon_Id, weaponId);
        setVal(G_DataType.Game_Level, levelId);
        setVal(G_DataType.Health_Max, maxHealth);
        setVal(G_DataType.Health, maxHealth);
    }

    public static void addCostItem(int id, int nums)
    {
        if (!costItems.TryGetValue(id, out var consumed))
        {
            costItems[id] = consumed = ItemManager.instance.CloneItem(id, 0);
        }

        consumed.Count += nums;
    }

    /// <summary>What the run has consumed, as detached copies whose count is the amount.</summary>
    public static Dictionary<int, Item> getCostItems() => costItems;

    public static int getCurrentRoleIndex() => IndexIn(G_DataType.Role_Id, ItemID.Role1);

    public static int getCurrentRoleId() => getCurrentRoleIndex() + (int)ItemID.Role1;

    public static int getCurrentPetIndex() => IndexIn(G_DataType.Pet_ID, ItemID.Pet1);

    public static int getCurrentPetId() => IdOrNone(getCurrentPetIndex(), ItemID.Pet1);

    public static int getCurrentRiderIndex() => Math.Max(IndexIn(G_DataType.Rider_ID, ItemID.Rider_Start), NoneChosen);

    public static int getCurrentRiderId() => IdOrNone(getCurrentRiderIndex(), ItemID.Rider_Start);

    public static int getCurrentSnowboardIndex() => Math.Max(IndexIn(G_DataType.Snow_Board_Index, ItemID.Snow_Board), NoneChosen);

    public static int getCurrentSnowboardId() => IdOrNone(getCurrentSnowboardIndex(), ItemID.Snow_Board);

    public static GameChannel getCurrentChannel() => (GameChannel)getVali(G_DataType.GAME_CHANNEL);

    public static void setCurrentChannel(GameChannel channel) => setVal(G_DataType.GAME_CHANNEL, (int)channel);

    public static int GetCurrentGameMode() => getVali(G_DataType.Game_Mode);

    public static void SetGameMode(int mode) => setVal(G_DataType.Game_Mode, mode);

    private static void Store(G_DataType type, int value)
    {
        getData(type).setVal(value);
        Announce(type);
        if (BestOf(type) is { } best && getVali(best) < getVali(type))
        {
            Store(best, getVali(type));
        }
    }

    private static void Announce(G_DataType type)
    {
        if (events.TryGetValue(type, out var slotEvent))
        {
            GameEventDispatcher.dispatcherEvent(null, slotEvent);
        }
    }

    private static G_DataType? BestOf(G_DataType type) => type switch
    {
        G_DataType.Distance_Game => G_DataType.Distance_Highest,
        G_DataType.Score_Game => G_DataType.Score_Highest,
        _ => null,
    };

    private static G_Data? SubValue(G_DataType type, int index) => index < 0 ? null : getData(type).GrowTo(index);

    private static void ClearRun(G_DataType end)
    {
        for (var type = G_DataType.Var_Start; type < end; type++)
        {
            resetVal(type);
        }

        costItems.Clear();
        DynamicData.Clear();
    }

    // A slot of a choice holds an index when some screens wrote it and an item id when others did.
    private static int IndexIn(G_DataType type, ItemID first)
    {
        var value = getVali(type);
        return value >= (int)first ? value - (int)first : value;
    }

    private static int IdOrNone(int index, ItemID first) => index < 0 ? NoneChosen : index + (int)first;
}
