namespace Tumbleway.Game;

/// <summary>A skateboard as screens and runs see it, at the level that the player has brought it to.</summary>
public interface ISkateBoardUIData
{
    List<SkateBoardAttrUIData> AttrData { get; }
    SkateBoardLevelData? CurrentLevelData { get; }
    string Desc { get; }
    string Icon { get; }
    int Id { get; }
    bool IsLevelMax { get; }
    bool IsUnlock { get; }

    /// <summary>0 while it is locked.</summary>
    int Level { get; }

    /// <summary>The level of its knack, 0 while it is locked.</summary>
    int SkillLevel { get; }
    int MaxLevel { get; }
    int SkillMaxLevel { get; }
    string Model { get; }
    string Name { get; }
    SkateBoardLevelData? NextLevelData { get; }
    SkateBoardLevelData? TopLevelData { get; }

    /// <summary>The items of its jigsaw; none for a board without one.</summary>
    List<int> Pieces { get; }
    string Source { get; }

    bool IsCurrent();
}

/// <summary>One thing that a board adds, as screens show it.</summary>
public sealed record SkateBoardAttrUIData(SkateBoardAttrData Kind, float Value, int CurSkillLevel)
{
    public int Id => Kind.Id;
    public string Name => Kind.Name;
    public string Desc => Kind.Desc;
    public string Icon => Kind.Icon;

    public string Amount => (SkateBoardAttr)Id switch
    {
        SkateBoardAttr.ScoreRate => FormattableString.Invariant($"X{Value:0.##}"),
        SkateBoardAttr.MagnetAdDuration or SkateBoardAttr.DoubleGoldAddDuration => FormattableString.Invariant($"+{Value:0.#}"),
        _ => FormattableString.Invariant($"+{Value:0%}"),
    };
}

/// <inheritdoc cref="ISkateBoardUIData"/>
public sealed class SkateBoardUIData(
    SkateBoardData board, IReadOnlyList<SkateBoardAttrData> kinds, IReadOnlyList<SkateBoardLevelData> levels)
    : Collectable, ISkateBoardUIData, IBenefitData
{
    public int Id => board.Id;
    public string Name => board.Name;
    public string Desc => board.Desc;
    public string Icon => board.Icon;
    public string Model => board.Model;
    public string Source => board.Source;
    public int UnlockPayID => board.UnlockPayID;
    public List<int> Pieces => board.GetPieces();
    public int MaxLevel => levels.Count;
    public int SkillMaxLevel => TopLevelData?.SpecialAttrLevel ?? 0;
    public int Level { get; private set; }
    public bool IsUnlock => Level > 0;
    public bool IsLevelMax => Level == MaxLevel;
    public int SkillLevel => CurrentLevelData?.SpecialAttrLevel ?? 0;
    public SkateBoardLevelData? CurrentLevelData => LevelData(Level);
    public SkateBoardLevelData? NextLevelData => LevelData(Level + 1);
    public SkateBoardLevelData? TopLevelData => levels.LastOrDefault();
    public List<SkateBoardAttrUIData> AttrData { get; private set; } = [];
    public SkateBoardAttrs Attrs { get; } = new(board.Energy, board.EnergyDuration);

    /// <summary>Boards are no items to the payments; their levels are counted here.</summary>
    public override Item Iitem { get; } = new(board.Id) { name = board.Name, spriteName = board.Icon, description = board.Desc };

    public bool IsCurrent() => DataController.instance.CurrentSkateBoard == Id;

    /// <summary>A locked board shows what it will do at its first level.</summary>
    public void SetLevel(int level)
    {
        Level = Math.Clamp(level, 0, MaxLevel);
        AttrData = [.. AttrsAt(Math.Max(Level, 1))];
        Attrs.Reset();
        AttrData.ForEach(row => Attrs.RefershAttr((SkateBoardAttr)row.Id, row.Value));
    }

    public IEnumerable<Benefit> BenefitsAt(int level) =>
        AttrsAt(level).Select(static attribute => new Benefit(attribute.Icon, attribute.Name, attribute.Amount));

    /// <summary>The board's level changes here, so that it is saved together with the charge.</summary>
    public override void dealSuccess(DealReason reason, int toLevel)
    {
        switch (reason)
        {
            case DealReason.Upgrade:
                DataController.instance.SkateBoardMgr?.LevelUp(Id);
                DataController.instance.AchievementMgr?.UpdateAchieve(AchievementType.SkateboardUpgrade, Id, 1);
                break;
            case DealReason.Unlock:
                DataController.instance.SkateBoardMgr?.Unlock(Id);
                DataController.instance.AchievementMgr?.UpdateAchieve(AchievementType.GetSkateboard, 0, 1);
                break;
        }
    }

    public override int getPayConfigIDUnlock() => UnlockPayID;

    public override int getPayConfigIDUpgradeByLevel(int level) => NextLevelData?.LevelUpPayID ?? 0;

    public override int getMaxLevel() => MaxLevel;

    public override bool isGet() => false;

    private IEnumerable<SkateBoardAttrUIData> AttrsAt(int level) =>
        from entry in LevelData(level)?.GetAttrs() ?? []
        let kind = kinds.FirstOrDefault(kind => kind.Id == entry.Id)
        where kind is not null
        select new SkateBoardAttrUIData(kind, entry.value, SkillLevel);

    private SkateBoardLevelData? LevelData(int level) => levels.FirstOrDefault(data => data.Level == level);
}
