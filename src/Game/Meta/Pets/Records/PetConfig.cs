namespace Tumbleway.Game;

/// <summary>A pet: a row of "petConfigList". Lists hold one entry for each level of all stages.</summary>
public sealed class PetConfig
{
    [RowId, Names<Item>]
    public int m_PetId;
    [Names<SkillV2>] public int m_SkillId;

    /// <summary>The place on the pet screen, from 1.</summary>
    public int index = 1;
    [Names<PayConfigItem>] public int unlockPayConfigId;

    /// <summary>From each level of the last stage to the top.</summary>
    [Names<PayConfigItem>] public string quickPayItemId = "";

    /// <summary>Whether the pet screen shows the model, and not a picture.</summary>
    public bool showModel;

    /// <summary>Whether it shows a picture of the last stages.</summary>
    public bool showFinalPicture;

    /// <summary>The badge of each stage.</summary>
    [Names<Sprite>] public string gradeSpriteName = "grade1";
    [Names<Sprite>] public string smallLogo = "paw";

    /// <summary>The stages after the first.</summary>
    public int maxEvolution;

    /// <summary>How many purchases lead from a level to the next.</summary>
    public string strUpgradeCount = "1";
    public string strDuraUpgradeCount = "1";

    /// <summary>The levels of one stage.</summary>
    public int maxLevel = 5;
    public int minLevel = 1;

    /// <summary>The number of diamonds counts <see cref="upGradeFragmentItemId"/>. At the end of a stage either is taken.</summary>
    [Names<PayConfigItem>] public string upgradePayConfigId = "";

    /// <summary>The number of diamonds counts <see cref="upDuraGradeFragmentItemId"/>.</summary>
    [Names<PayConfigItem>] public string upgradeDuraPayConfigId = "";

    /// <summary>From each level to the next stage. It costs what the steps and the evolution would.</summary>
    [Names<PayConfigItem>] public string quickEvolutionPayConfig = "";

    /// <summary>May hold several lists, parted by "#".</summary>
    [Names<AdditionItem>] public string additionId = "";
    [Names<LangVersionItem>] public string desc = "AboutPet";

    /// <summary>The pet coins that unlock it; 0 for a pet with a price.</summary>
    public int fragmentCount;
    [Names<Item>] public int fragmentItemId = (int)ItemID.Suipian1;

    /// <summary>The tokens that shorten the rest of its skill, and those that make the skill reach further.</summary>
    [Names<Item>] public int upGradeFragmentItemId = (int)ItemID.Suipian2;
    [Names<Item>] public int upDuraGradeFragmentItemId = (int)ItemID.Suipian3;

    /// <summary>The row of bonuses of a level. A table may hold one list for all levels, or one for each form.</summary>
    /// <param name="formsAhead">Reads the same level of a later form.</param>
    public int getPropertyInfoByLevel(int level, int formsAhead)
    {
        var entry = Math.Max(0, level - 1) + formsAhead * maxLevel;
        return additionId == "" ? -1
            : additionId.Contains('#')
            ? NumberList.IntAt(GameHelper.splitByIndex(additionId, entry / maxLevel, '#'), entry % maxLevel)
            : NumberList.IntAt(additionId, entry);
    }

    public int getUpgradeCount(int level) => NumberList.IntAt(strUpgradeCount, level - 1);

    public int getDuraUpgradeCount(int level) => NumberList.IntAt(strDuraUpgradeCount, level - 1);

    public int getUpgradepayConfigIDByLevel(int level) => NumberList.IntAt(upgradePayConfigId, level - 1);
}
