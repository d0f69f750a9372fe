namespace Tumbleway.Game;

/// <summary>A kind of thing that skateboards add: a row of "SkateBoardAttr".</summary>
public sealed class SkateBoardAttrData
{
    /// <summary>A <see cref="SkateBoardAttr"/>.</summary>
    [RowId]
    public int Id;
    [Names<LangVersionItem>] public string Name = "";

    /// <summary>Takes the value as {0}.</summary>
    [Names<LangVersionItem>] public string Desc = "";
    [Names<Sprite>] public string Icon = "";
}

/// <summary>What a skateboard adds to a run.</summary>
public enum SkateBoardAttr
{
    ScoreRate = 1,
    RunningScoreRate,
    GoldScoreRate,
    PKEnergyRate,
    PKEnergyAddDuration,
    MagnetAdDuration,
    DoubleGoldAddDuration,
}
