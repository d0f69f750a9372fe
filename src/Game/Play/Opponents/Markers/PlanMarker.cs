namespace Tumbleway.Game;

/// <summary>Stand-in: the place of an opponent in an obstacle plan. It keeps its record; no opponent comes onto the road yet.</summary>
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
