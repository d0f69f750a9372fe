namespace Tumbleway.Game;

/// <summary>The place in an obstacle plan of an opponent or of what belongs to its fight. It keeps the record that the plan has for it.</summary>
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
