namespace Tumbleway.Game;

/// <summary>A pet's skill: launches its objects one after another, and opens the time for climbing when the last has ended.</summary>
public sealed class PetSkillCadence(SkillManager manager)
{
    private const float ClimbSeconds = 100;

    private readonly List<Skill> skillList = [];

    /// <summary>What the falling objects of this use have aimed at so far.</summary>
    private readonly List<SceneObject> oldList = [];

    private SkillV2 record = null!;
    private Template? petSkill;
    private int launched;
    private float interval;
    private float curTime;
    private float climbTimeLeft;

    public bool IsRunning { get; private set; }
    public bool IsClimbWindowOpen => climbTimeLeft > 0;

    public string Start(SkillV2 skill) => Start(skill, Template.Load($"Skill/petskill{GameDataManager.getCurrentPetIndex() + 1}"));

    public string Start(SkillV2 skill, Template? template)
    {
        (record, petSkill, IsRunning, launched, interval) = (skill, template, true, 0, 0);
        oldList.Clear();
        manager.player?.character.isJumpDouble = false;
        if (LaunchNext() is { useAccEffect: true })
        {
            manager.StartAccEffect(skill.duration);
        }
        return IRunPowers.Ok;
    }

    public void Reset()
    {
        skillList.ForEach(skill => skill.Finish());
        skillList.Clear();
        (IsRunning, climbTimeLeft) = (false, 0);
    }

    public void Step()
    {
        climbTimeLeft = MathF.Max(0, climbTimeLeft - Clock.Delta);
        if (!IsRunning || !Master.IsGameRun)
        {
            return;
        }
        skillList.RemoveAll(static skill => !skill.playSkill);
        if (launched < record.count)
        {
            if ((curTime += Clock.Delta) >= interval)
            {
                LaunchNext();
            }
        }
        else if (skillList.Count == 0)
        {
            (IsRunning, climbTimeLeft, PlayerControl.isOpenPlayerJumpTruck) = (false, ClimbSeconds, true);
        }
    }

    private Skill? LaunchNext()
    {
        var number = launched++;
        curTime = 0;
        if (Skill.Take(petSkill) is not { } skill)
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
                skill.pushMove.ShowSkillObjs(number % Math.Max(1, skill.GetPushObjCount()));
                interval = skill.pushMove.interval;
                break;
            case Skill.SkillType.高空坠落:
                skill.InitFallTraceData(oldList, record.distance, record.hurt);
                interval = skill.fallTrace.interval;
                break;
            case Skill.SkillType.铺金币:
                skill.InitSpreadCoinData(record.distance, record.hurt);
                break;
            case Skill.SkillType.护盾:
                manager.UseProp(TypeProp.Shield, record.duration);
                break;
            case Skill.SkillType.吸铁石:
                manager.UseProp(TypeProp.Magnet, record.duration);
                break;
        }
    }
}
