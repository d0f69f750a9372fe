namespace Tumbleway.Game;

/// <summary>A row of data/turnbaseVSPlayer.xml: how strong the arena's rivals of a tier are. The upper bounds are not reached.</summary>
public sealed class TurnBasedPlayerVS
{
    /// <summary>The tier, from 0.</summary>
    [RowId] public int tier;

    public int attackMin;
    public int attackMax;
    public int HPMin;
    public int HPMax;

    /// <summary>Percent by which each sneeze lets them take more damage.</summary>
    public int defanseMin;
    public int defanseMax;

    /// <summary>How often they catch what is blown at them, and throw it once more.</summary>
    public int returns;

    /// <summary>How many pillows they throw one after the other.</summary>
    public int inARow = 1;
}
