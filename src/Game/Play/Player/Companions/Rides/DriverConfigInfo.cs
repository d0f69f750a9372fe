namespace Tumbleway.Game;

/// <summary>A ride animal's skill: a row of "DriverConfig".</summary>
public sealed record DriverConfigInfo
{
    /// <summary>An index from 0: the first ride is item 930.</summary>
    [RowId] public int driverId;

    /// <summary>5 carries its rider on, once, after the last heart.</summary>
    public int driverSkillType;

    /// <summary>Both in seconds.</summary>
    public int skillCDTime = 10;
    public int skillDuration = 10;

    [Names<LangVersionItem>] public string driverName = "-";
    [Names<LangVersionItem>] public string driverDescrption = "-";

    /// <summary>Whether its second chance is still to be had.</summary>
    public bool isCanUseSkill = true;
}
