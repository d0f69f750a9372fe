namespace Tumbleway.Game;

/// <summary>The place of an opponent, or of a part of its fight, in an obstacle plan. It keeps the plan's record.</summary>
public abstract class PlanMarker<TRecord> : Component where TRecord : DataRecord
{
    private TRecord? record;

    public void SetData(TRecord data)
    {
        record = data;
        if (data is PlacedRecord placed)
        {
            Owner.Place(placed);
        }
    }

    public TRecord? GetData() => record;
}
