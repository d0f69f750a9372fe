using System.Globalization;

namespace Tumbleway.Game;

/// <summary>What a collectable gives at one level: a row of "additionCfg". A bonus is written as "20" or as "50%".</summary>
public sealed class AdditionItem
{
    public const int NotSet = -1;

    [RowId]
    public int id;
    public string propTime = "";
    public string propCDTime = "";
    public string skillCDTime = "";

    /// <summary>The item id of one skill, a comma, and the seconds that it lasts longer.</summary>
    public string skillDurationTimeSpecial = "";
    public string skillDurationTime = "";
    public string scoreAdd = "";
    public string coinAdd = "";
    public string dropAdd = "";

    /// <summary>A present for reaching the level.</summary>
    [Names<Item>] public int freeItemID = NotSet;
    public string bossAdd = "";
    public string rewardAdd = "";
    public string letteryAdd = "";
    public string privilegeAdd = "";
    public string resurrectionAdd = "";
    public string weightAdd = "";
    public string hitAdd = "";
    public string dropProbalityAdd = "";
    public string critAdd = "";
    public bool autoShootAdd;
    public int luckyAdd;

    /// <summary>The figure of strength that the screens show.</summary>
    public int fighting;
    public string attack = "";
    public string attackDistance = "";
    public string attackSpeed = "";
    public int fishCostCoin;
    public float bulletSpeeds;
    public float bulletNumbers;
    public float bulletAngles;
    public int bulletType = NotSet;
    public int bulletEffect = NotSet;
    public float bulletInterval;
    public float bulletCrazy;

    /// <summary>Lines joined by "|". An icon and ";" may stand before each.</summary>
    [Names<LangVersionItem>] public string desc = "";

    private (AdditionType Type, float Value)[] parsed = [];

    public (string Icon, string Text)[] descList { get; private set; } = [];

    public float coinAddValue => ValueOf(BonusKind.Coin);

    public float scoreAddValue => ValueOf(BonusKind.Score);

    public float resurrectionAddValue => ValueOf(BonusKind.Resurrection);

    public Bonus this[BonusKind kind] =>
        TypeOf(kind) == AdditionType.Rate ? new Bonus(ValueOf(kind) / Bonus.Percent, 0) : new Bonus(0, ValueOf(kind));

    /// <summary>Anything but a number above 0 is no bonus.</summary>
    public static (AdditionType Type, float Value) checkType(string text)
    {
        var isRate = text.Contains('%');
        var number = isRate ? text[..^1] : text;
        if (!float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) || value is not > 0)
        {
            return (AdditionType.NONE, 0);
        }

        return (isRate ? AdditionType.Rate : AdditionType.NUMBIC, value);
    }

    public void Init()
    {
        parsed = Array.ConvertAll(Enum.GetValues<BonusKind>(), kind => checkType(TextOf(kind)));
        descList = Array.ConvertAll(desc.Split('|'), static line => line.Split(';') is [var icon, var text] ? (icon, text) : ("", line));
    }

    public AdditionType TypeOf(BonusKind kind) => parsed[(int)kind].Type;

    /// <summary>As it is written: 50 for "50%".</summary>
    public float ValueOf(BonusKind kind) => parsed[(int)kind].Value;

    private string TextOf(BonusKind kind) => kind switch
    {
        BonusKind.PropTime => propTime,
        BonusKind.PropCooldown => propCDTime,
        BonusKind.SkillCooldown => skillCDTime,
        BonusKind.SkillDuration => skillDurationTime,
        BonusKind.Score => scoreAdd,
        BonusKind.Coin => coinAdd,
        BonusKind.DropCount => dropAdd,
        BonusKind.DropProbability => dropProbalityAdd,
        BonusKind.BossDamage => bossAdd,
        BonusKind.Reward => rewardAdd,
        BonusKind.Lottery => letteryAdd,
        BonusKind.Privilege => privilegeAdd,
        BonusKind.Resurrection => resurrectionAdd,
        BonusKind.Weight => weightAdd,
        BonusKind.Hit => hitAdd,
        BonusKind.Crit => critAdd,
        BonusKind.Attack => attack,
        BonusKind.AttackDistance => attackDistance,
        BonusKind.AttackSpeed => attackSpeed,
        _ => throw new ArgumentOutOfRangeException(nameof(kind)),
    };
}
