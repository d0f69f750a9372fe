namespace Tumbleway.Game;

/// <summary>A box across the road that forbids flying, and lands a flying hero, or allows it again.</summary>
public sealed class FlyTrigger : Component
{
    public enum FlyType { 禁止飞行, 恢复飞行 }

    public FlyType type;

    public FlyTriggerData Serialize() => new()
    {
        localPosition = Owner.LocalPosition,
        localRotation = Owner.LocalRotation,
        localScale = Owner.LocalScale,
        colliderCenter = Owner.Require<BoxShape>().Centre,
        colliderSize = Owner.Require<BoxShape>().Size,
        type = (int)type,
    };

    public void Deserialize(FlyTriggerData data)
    {
        Owner.SetLocalPose(data.localPosition, data.localRotation, data.localScale);
        Owner.Layer = Layer.Obstacle;
        var box = Owner.GetOrAdd<BoxShape>();
        (box.IsTrigger, box.Centre, box.Size) = (true, data.colliderCenter, data.colliderSize);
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
            hero.EndChangeToMecha();
        }
    }
}

/// <summary>Lets flights from here on go higher.</summary>
public sealed class EagleTrigger : Component
{
    /// <summary>The ride animal that can climb while it flies.</summary>
    private const int Eagle = 0;

    public float height;

    protected override void ContactBegan(Shape other)
    {
        if (other.IsHeroBody() && PlayerControl.Instance is { skillControl: { } skills } hero)
        {
            skills.targetFlyHeight = height + skills.flyHeight;
            skills.isFlyUp |= hero.character.isRide && hero.shipsContrl.driverId == Eagle;
        }
    }
}

/// <summary>The end of the rainbow road.</summary>
public sealed class ExitRainbowRoad : Component
{
    protected override void ContactBegan(Shape other)
    {
        if (other.IsHeroBody())
        {
            RainbowManger.instance?.ExitRainbowRoad();
        }
    }
}
