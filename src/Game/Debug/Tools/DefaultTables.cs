namespace Tumbleway.Game;

/// <summary>Writes tables with new records into the data folder, as a beginning for whoever fills them.</summary>
public static class DefaultTables
{
    private const string Folder = "/examples/";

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
        FileUtil.writeConfigToPath(PathOf("playerLevelExperienceCfg"), new PlayerLevelExpsCfg { exps = "1_2_3" });
    }

    /// <summary>Aside from the folder in which newer tables replace the packaged ones.</summary>
    private static string PathOf(string table) => $"{Device.DataFolder}{Folder}{table}{FileUtil.Extension}";

    private static void Write<T>(string table, int count) where T : new() =>
        FileUtil.writeConfigToPath(PathOf(table), Enumerable.Range(0, count).Select(_ => new T()).ToList());
}
