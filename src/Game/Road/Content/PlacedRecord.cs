namespace Tumbleway.Game;

/// <summary>A record that begins with where its object stands in the frame of its plan.</summary>
public abstract class PlacedRecord : DataRecord
{
    public Vector3 localPosition;
    public Quaternion localRotation;
    public Vector3 localScale;
}
