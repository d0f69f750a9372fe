namespace Tumbleway.Game;

/// <summary>A box across the road that forbids flying, and lands a flying hero, or allows it again.</summary>
public sealed class FlyTrigger : Component
{
    public enum FlyType
    {
        禁止飞行, // forbids flying
        恢复飞行, // allows it again
    }

    public FlyType type;

    public FlyTriggerData Serialize() => Owner.WritePose(new FlyTriggerData
    {
        colliderCenter = Owner.Require<BoxShape>().Centre,
        colliderSize = Owner.Require<BoxShape>().Size,
        type = (int)type,
    });

    public void Deserialize(FlyTriggerData data)
    {
        Owner.Place(data);
        Owner.Layer = Layer.Obstacle;
        Owner.SetTriggerBox(data.colliderCenter, data.colliderSize);
        type = (FlyType)data.type;
    }

    protected override void ContactBegan(Shape other)
    {
        if (!other.IsHeroBody() || PlayerControl.Instance is not { skillControl: { } skills } hero)
        {
            return;
        }
        skills.isFlyClosed = type == FlyType.禁止飞行;
        if (skills.isFlyClosed)
        {
            skills.EndFly();
            if (hero.character.isFlyReward)
            {
                GroundManager.instance?.flyRewardRoad?.ComeDown();
            }
            hero.EndChangeToMecha();
        }
    }
}
