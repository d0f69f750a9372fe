namespace Tumbleway.Game;

/// <summary>What adds to a combo.</summary>
public enum ComboType
{
    MeshRoom,
    Hit,
    Track,
    Star,
}

/// <summary>What a runner carries through one run: a held prop, a combo, a ride's second chance and a debuff.</summary>
public sealed class PlayerDate
{
    private const float comboCD = 3;
    private const int FirstComboScore = 100;
    private const int HighestComboScore = 1000;
    private const int ShieldsPerRun = 30;
    private const int SecondChanceSkill = 5;

    public readonly ObstacleDebuffInfo debuffInfo = new();
    public bool isTakeDriver;
    public DriverConfigInfo? driverInfo;
    public BuffPropInfo? buffInfo;

    /// <summary>Other runners' props can't hit this one.</summary>
    public bool isBuffProtect;

    private CharacterControl? character;
    private float lastComboTime;
    private int previousComboScore;

    public int comboCount { get; private set; }
    public int useShieldCount { get; private set; }

    /// <summary>What the latest step of the combo is worth.</summary>
    public int ComboScore { get; private set; }

    public void init(CharacterControl chracter)
    {
        (buffInfo, character) = (null, chracter);
        debuffInfo.Init(false);
        debuffInfo.SetCharacterControl(chracter);
    }

    public void onStartGame() => comboCount = useShieldCount = 0;

    public void updateInfo()
    {
        lastComboTime = MathF.Max(0, lastComboTime - Clock.Delta);
        comboCount = lastComboTime > 0 ? comboCount : 0;
        debuffInfo.Update(Clock.Delta);
    }

    /// <summary>Each step is worth the two before it together: 100, 200, 300, 500, 800, 1000.</summary>
    public void onGotComboObj(ComboType type)
    {
        lastComboTime = comboCD;
        (previousComboScore, ComboScore) = ++comboCount == 1
            ? (FirstComboScore, FirstComboScore)
            : (ComboScore, Math.Min(previousComboScore + ComboScore, HighestComboScore));
    }

    public void onGotBuffProp(BuffPropInfo prop)
    {
        (buffInfo, prop.buffCatser) = (prop, character);
        Log.d($"{character?.Owner.Name} got this buff:{prop.type}");
    }

    public bool canHitBuyOtherCharacter() => !isBuffProtect;

    public bool canUseBufferItem() => buffInfo is not null;

    /// <summary>Uses up the second chance that a ride may grant.</summary>
    public bool isCanGoOnWhenDied()
    {
        if (!isTakeDriver || driverInfo is not { driverSkillType: SecondChanceSkill, isCanUseSkill: true })
        {
            return false;
        }
        driverInfo.isCanUseSkill = false;
        return true;
    }

    /// <summary>Counts the shield that it allows.</summary>
    public bool isCanUseShield()
    {
        var isAllowed = useShieldCount < ShieldsPerRun;
        useShieldCount += isAllowed ? 1 : 0;
        return isAllowed;
    }
}
