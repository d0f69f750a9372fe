/*
 * Writes a set of example configuration files, a few blank records each, or one filled example
 * where blanks would tell little. WriteAll goes through the tables one by one and ends with
 * WriteFair. Both use two overloads of Write: one makes a number of new records and hands the list
 * to the other, which writes any content to a file. Existing managers supply the pets and the
 * update settings, so they must be ready before WriteAll is called.
 */
namespace Tumbleway.Game;

/// <summary>Writes tables with new records into the data folder, as a beginning for whoever fills them.</summary>
public static class DefaultTables
{
    private const string Folder = "/examples/";
    private const string EggsOfAPack = "1_20_1,2_1000_1,1040_1_1,4_1_1,20_1_1,3_1_1,21_1_1,800_1_1,1150_1_1,51_1_1";

    public static void WriteAll()
    {
        Write<PropPageConfig>("prop_page_config", 3);
        Write<PushMessage>("pushCfg", 3);
        Write<PushNotice>("pushNotice", 3);
        Write<StoreItemModel>("shopCfg", 2);
        Write<VipMessage>("vip_messsgses", 2);
        Write<LevelGiftItem>("test_level_gift", 3);
        Write<RoleAttr>("tmp_role_attrs", 3);
        Write<RolePropAttr>("rolePropAttrs", 3);
        Write<AdditionItem>("additionCfg", 3);
        Write<WingConfig>("wingAttr", 3);
        Write<TaskItem>("taskAttr", 3);
        Write<CardItem>("cardCfg", 3);
        Write<OpenEggConfig>("openEggConfig", 1);
        Write("petEggRewardPackConfig", new List<EggRewardPack> { new() { itemId = 1, content = EggsOfAPack } });
        // Unlike the blank tables, this one holds the configurations of the pets that PetManager
        // has at that moment.
        Write("petConfig", PetManager.SharedPetManager.IData.Cast<PetAttribute>().Select(pet => pet.m_Config).ToList());
        Write<PetFood>("tmp_pet_config", 1);
        Write("model_level_config", new ModelLevelMessage());
        Write("playerLevelExperienceCfg", new PlayerLevelExpsCfg { exps = "1_2_3" });
        Write("updateConfigV", ConfigUpdateManager.CreateDefaultConfig());
        WriteFair();
    }

    private static void WriteFair()
    {
        Write<BigWheelConfig>("BigWheelConfigList", 1);
        Write<BigWheelChanceConfig>("BigWheelChanceConfigList", 1);
        Write<BigWheelDengColorsConfig>("BigWheelDengColorsConfigList", 1);
        Write<BigWheelBroadCastConfig>("BigWheelBroadCastConfigList", 1);
        Write<CompetitionConfig>("CompetitionConfigList", 1);
        Write<GuessConfig>("GuessConfigList", 1);
        Write<PaoMaDengColorsConfig>("PaoMaDengColorsConfigList", 1);
        Write<GuessBroadCastConfig>("GuessBroadCastConfigList", 1);
    }

    /// <summary>
    /// The overload is chosen by the second argument: a number with a named record type comes here,
    /// while a list or object goes straight to the other. A count of 3 gives a list of three
    /// separate records, each with the values its constructor sets.
    /// </summary>
    private static void Write<T>(string table, int count) where T : new() =>
        Write(table, Enumerable.Range(0, count).Select(_ => new T()).ToList());

    /// <summary>Aside from the folder in which newer tables replace the packaged ones.</summary>
    private static void Write<T>(string table, T content) where T : notnull =>
        FileUtil.writeConfigToPath($"{Device.DataFolder}{Folder}{table}{FileUtil.Extension}", content);
}
