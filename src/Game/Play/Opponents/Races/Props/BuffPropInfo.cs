namespace Tumbleway.Game;

/// <summary>A planned or held prop of a race.</summary>
public sealed class BuffPropInfo
{
    public BuffPropType type;
    public Vector3 localPosition;
    public Quaternion localRotation;
    public Vector3 localScale;
    public int spawnID;
    public float buffKeepDuration;
    public float showRate;
    public Vector3 colliderSize;
    public bool isShow;

    /// <summary>Who uses it, and on whom.</summary>
    public CharacterControl? buffCatser;
    public CharacterControl? buffReciever;
}
