/*
 * Gives obstacle plans the pickup, prop, trigger and tutorial types they refer to, as plain fields
 * to fill in and operations that can be called without any effect.
 */
namespace Tumbleway.Game;

// The least of the pickups that an obstacle plan needs, until the real ones take their place.

public enum SpawnGroupTriggerType { 默认距离激活, 自定义距离激活, 触发器激活 }

public sealed class PickupSpawnGroup : Component
{
    public Vector3[] position = [];
    public SceneObject?[] pickupArr = [];
    /// <summary>
    /// A new group starts with 默认距离激活, because that member comes first and so has the value 0;
    /// another order in the enum would change this default.
    /// </summary>
    public SpawnGroupTriggerType spawnGroupTriggerType;
    public float distance;
    public bool isSpawned, isTriggerCreate, isInvitation, isTelephoneFare, onlyCoinsShow;

    /// <summary>
    /// The points are local to the owner, so the first one is turned into world space on each read
    /// and follows the owner. Without any points the default (0, 0, 0) is used, which gives the
    /// owner's own origin.
    /// </summary>
    public Vector3 StartPickupPosition => Owner.PointToWorld(position.FirstOrDefault());

    public void Deserialize(PickupSpawnGroupData data) { }
    public void ShowPickup(float startTime) { }
    public void HidePickup(int id) { }
}

public sealed class PickupSpawn : Component
{
    public void Init(bool enabled, Action<PickupSpawn>? clear) { }
    public void DestroySelf() { }
}

public sealed class PropSpawnInfo
{
    public Vector3 localPosition, localScale;
    public Quaternion localRotation;
    public int spawnID, turnBasedEnergy;
    public float duration, colliderRadius, showRate;
    public bool isShow;
}

public sealed class PropSpawn : Component
{
    public int spawnID;
    public void GetProp(CharacterControl runner) { }
    public void DeSerialize(PropSpawnInfo info) { }
    public void Init() { }
}

public sealed class PropRandomSpawn : Component
{
    public void DeSerialize(PropRandomSpawnData data) { }
    public void ShowProp() { }
    public void HideProp() { }
}

public sealed class FlyTrigger : Component
{
    public void Deserialize(FlyTriggerData data) { }
}

public sealed class TutorialShow : Component
{
    public Gesture gesture;
}
