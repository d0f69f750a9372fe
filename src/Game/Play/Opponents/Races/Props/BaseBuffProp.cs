namespace Tumbleway.Game;

/// <summary>A mystery box. Whoever runs into it gets one of the props, and a moment later the box is there again.</summary>
public sealed class BaseBuffProp : Component
{
    /// <summary>The pools have the boxes with money under this number.</summary>
    public const int RedEnvelope = 7;

    public SceneObject needhideModel = null!;

    /// <summary>Shown instead while there is money in it.</summary>
    public SceneObject? rewardItem;

    public BoxShape sensor = null!;
    public Template? takenEffect;

    /// <summary>The chance in a hundred that racers prefer it while there is money in it; drawn each time it appears.</summary>
    public int rewardRate = 70;

    /// <summary>Seconds until a taken box comes back.</summary>
    public float autoCreateTime = 2;

    private BuffPropInfo info = new();
    private float curReCreateTime;

    /// <summary>The scrambled amount in it. It gives that once, and props afterwards.</summary>
    public string? money { get; set; }

    public bool isTriggerd { get; private set; }
    public bool isRandomRate { get; private set; }

    /// <summary>There is money in it.</summary>
    public bool isReward => money is not null;

    public void DeSerialize(BuffPropInfo record)
    {
        info = record;
        Owner.SetLocalPose(record.localPosition, record.localRotation, record.localScale);
        sensor.Size = record.colliderSize;
    }

    /// <summary>For tools: its record, with where it stands now.</summary>
    public BuffPropInfo Serialize()
    {
        (info.localPosition, info.localRotation, info.localScale) = (Owner.LocalPosition, Owner.LocalRotation, Owner.LocalScale);
        info.colliderSize = sensor.Size;
        return info;
    }

    protected override void Activated()
    {
        isRandomRate = Chance.HappensInPercent(rewardRate);
        CharacterManager.Instance?.changePropTexture(needhideModel.GetInChildren<Renderer>(includeInactive: true)?.Material);
        Show(true);
    }

    protected override void ContactBegan(Shape other)
    {
        if (isTriggerd || other.Owner.Tag is not (Tags.Player or Tags.Npc)
            || other.Owner.Get<CharacterControl>() is not { BuffProps.isBuffProp: false } runner)
        {
            return;
        }
        runner.BuffProps.SetBuffProp();
        PassingEffect.Show(takenEffect, runner.Owner, SkillControl.Chest);
        if (runner is PlayerControl)
        {
            MusicManager.PlayVaried("raceBox");
        }
        CharacterManager.Instance?.characterGotBuffProp(runner, money);
        money = null;
        Show(false);
    }

    protected override void Step()
    {
        if (isTriggerd && (curReCreateTime += Clock.Delta) >= autoCreateTime)
        {
            Show(true);
        }
    }

    private void Show(bool isThere)
    {
        var hasMoney = money is not null && rewardItem is not null;
        (isTriggerd, curReCreateTime, needhideModel.Active) = (!isThere, 0, isThere && !hasMoney);
        rewardItem?.Active = isThere && hasMoney;
    }
}
