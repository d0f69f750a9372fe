namespace Tumbleway.Game;

/// <summary>Stand-in: a prop of a race on the road. The pools hold none yet.</summary>
public class BaseBuffProp : Component
{
    public void DeSerialize(BuffPropInfo info) => Owner.SetLocalPose(info.localPosition, info.localRotation, info.localScale);
}
