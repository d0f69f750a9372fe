namespace Tumbleway.Game;

/// <summary>A fixed place for a prop in an obstacle plan.</summary>
public sealed class PropSpawnInfo
{
    public Vector3 localPosition;
    public Quaternion localRotation = Quaternion.Identity;
    public Vector3 localScale = Vector3.One;
    public int spawnID;
    public float duration;
    public float colliderRadius = 1;
    public float showRate = 1; // 0 to 1
    public bool isShow = true;
    public int turnBasedEnergy = 1;
}
