namespace Tumbleway.Game;

/// <summary>All skills by id. The records are shared: who needs values of their own takes a <see cref="SkillV2.Clone"/>.</summary>
public static class SkillConfigManager
{
    private const string Table = "skillConfig";

    private static Dictionary<int, SkillV2> skills = [];

    public static void Initialize()
    {
        if (FileUtil.LoadRows<SkillV2>(Table, OnCfgUpdateResult, FileUtil.HasRows) is [_, ..] rows)
        {
            using var table = Log.About(Table);
            rows.ForEach(skill => skill.Init());
            skills = rows.ToDictionary(skill => skill.skillID);
        }
    }

    public static void OnCfgUpdateResult(string tableName)
    {
        if (tableName == Table)
        {
            Initialize();
        }
    }

    public static SkillV2? getSkill(int skillID) => skills.GetValueOrDefault(skillID);
}
