namespace Tumbleway.Game;

/// <summary>What a board does in a run at its present level.</summary>
public interface ISkateBoardAttrs
{
    float CollectGoldRate { get; }

    /// <summary>Seconds that double coins last longer.</summary>
    float DoubleGoldDuration { get; }

    /// <summary>What has to be collected for a ride.</summary>
    float Energy { get; }

    /// <summary>Seconds of a ride.</summary>
    float EnergyDuration { get; }

    /// <summary>Seconds that the magnet lasts longer.</summary>
    float MagnetDuration { get; }
    float RunningRate { get; }
    float ScoreRate { get; }

    float GetAttr(SkateBoardAttr attribute);

    float GetAttr(TypeProp type);
}

/// <inheritdoc/>
public sealed class SkateBoardAttrs(float energy, float energyDuration) : ISkateBoardAttrs
{
    private readonly float[] values = new float[(int)SkateBoardAttr.DoubleGoldAddDuration + 1];

    public float Energy => energy;
    public float EnergyDuration => energyDuration;
    public float CollectGoldRate => GetAttr(SkateBoardAttr.GoldScoreRate);
    public float DoubleGoldDuration => GetAttr(SkateBoardAttr.DoubleGoldAddDuration);
    public float MagnetDuration => GetAttr(SkateBoardAttr.MagnetAdDuration);
    public float RunningRate => GetAttr(SkateBoardAttr.RunningScoreRate);
    public float ScoreRate => GetAttr(SkateBoardAttr.ScoreRate);

    public void Reset() => Array.Clear(values);

    public void RefershAttr(SkateBoardAttr attribute, float value)
    {
        if (Enum.IsDefined(attribute))
        {
            values[(int)attribute] = value;
        }
    }

    public float GetAttr(SkateBoardAttr attribute) => Enum.IsDefined(attribute) ? values[(int)attribute] : 0;

    public float GetAttr(TypeProp type) => type switch
    {
        TypeProp.Magnet => MagnetDuration,
        TypeProp.DoubleCoin => DoubleGoldDuration,
        _ => 0,
    };
}
