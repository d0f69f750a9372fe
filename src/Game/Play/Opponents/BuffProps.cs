namespace Tumbleway.Game;

/// <summary>What racers throw and use: seeker, shield, banana peel, accelerator, bubble, saucer and red packet.</summary>
public enum BuffPropType { None, 跟踪导弹, 护盾, 香蕉皮, 加速器, 大水泡, 飞碟, 红包 }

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
    public CharacterControl? buffCatser;
}

/// <summary>A prop of a race on the road. The pools hold none yet.</summary>
public class BaseBuffProp : Component
{
    public void DeSerialize(BuffPropInfo info) => Owner.SetLocalPose(info.localPosition, info.localRotation, info.localScale);
}
