namespace Tumbleway.Game;

/// <summary>One use of a skill: launches its objects one after another, and ends with the last of them.</summary>
public abstract class SkillCadence(SkillManager manager)
{
    private readonly List<Skill> skillList = [];

    /// <summary>What the falling objects of this use have aimed at so far.</summary>
    private readonly List<SceneObject> oldList = [];

    private SkillV2 record = null!;
    private Template? template;
    private int launched;
    private float interval;

    /// <summary>How far the hero's lane was from the road's middle when the skill was used.</summary>
    private float aside;

    private float curTime;

    public bool IsRunning { get; private set; }

    protected SkillManager Manager => manager;

    /// <summary>Takes the objects that are still under way off the road.</summary>
    public virtual void Reset()
    {
        ForgetFinished();
        skillList.ForEach(skill => skill.Finish());
        skillList.Clear();
        IsRunning = false;
    }

    public virtual void Step()
    {
        if (!IsRunning || !Master.IsGameRun)
        {
            return;
        }
        ForgetFinished();
        if (launched < record.count)
        {
            if ((curTime += Clock.Delta) >= interval)
            {
                LaunchNext();
            }
        }
        else if (skillList.Count == 0)
        {
            IsRunning = false;
            Ended();
        }
    }

    /// <returns>The first object, which leaves at once; null without a template.</returns>
    protected Skill? Begin(SkillV2 skill, Template? objects)
    {
        (record, template, IsRunning, launched, interval) = (skill, objects, true, 0, 0);
        aside = manager.player is { } hero ? hero.roadWidth * hero.character.trackId : 0;
        oldList.Clear();
        return LaunchNext();
    }

    protected virtual void Ended()
    {
    }

    private void ForgetFinished() => skillList.RemoveAll(static skill => !skill.playSkill);

    private Skill? LaunchNext()
    {
        var number = launched++;
        curTime = 0;
        if (Skill.Take(template) is not { } skill)
        {
            return null;
        }
        InitSkillData(skill, number);
        skill.OnStart();
        if (skill.HasLogic)
        {
            skillList.Add(skill);
        }
        else
        {
            skill.Finish();
        }
        return skill;
    }

    private void InitSkillData(Skill skill, int number)
    {
        switch (skill.skillType)
        {
            case Skill.SkillType.道路推进:
                skill.InitPushData(record.distance, record.hurt);
                skill.pushMove.ShowSkillObjs(number % Math.Max(1, skill.GetPushObjCount()), aside);
                interval = skill.pushMove.interval;
                break;
            case Skill.SkillType.高空坠落:
                skill.InitFallTraceData(oldList, record.distance, record.hurt);
                interval = skill.fallTrace.interval;
                break;
            case Skill.SkillType.铺金币:
                skill.InitSpreadCoinData(record.distance, record.hurt);
                break;
            default:
                manager.StartPower(skill.skillType, by => by.Skill, record.duration, prolongs: true);
                break;
        }
    }
}
