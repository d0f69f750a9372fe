namespace Tumbleway.Game;

/// <summary>What a skill sends down the road or drops from the sky. It follows one logic, then returns to its pool.</summary>
public class Skill : MovementBehaviour
{
    public enum SkillType
    {
        曲线追踪, // homes along a curve
        道路推进, // pushes along the road
        高空坠落, // falls from the sky
        铺金币, // lays coins
        护盾, // gives a shield
        吸铁石, // gives a magnet
    }

    public enum RoleAniType
    {
        不做技能动作, // the hero plays no clip
        一号动作对应人物动画控制器里的SkillAni_1, // its first skill clip
        二号动作对应人物动画控制器里的SkillAni_2, // its second
    }

    private static readonly List<Shape> Near = [];

    public SkillType skillType;
    public RoleAniType roleAniId;
    public float speed;
    public SkillPushLogic pushMove = new();
    public SkillFallTraceLogic fallTrace = new();
    public SkillCoinLogic spreadCoin = new();
    public Trail?[] trailRenderers = [];
    public bool useShakeScreen;
    public float shakeTime;
    public float shakeIntensity;
    public bool useAccEffect;

    /// <summary>Everything this near to the hero is hit at the start.</summary>
    public float clearDistance;

    private SkillLogicBase? curLogic;

    public bool playSkill { get; private set; }
    public bool HasLogic => curLogic is not null;

    /// <summary>An active copy from the pool, to be set up and started.</summary>
    public static Skill? Take(Template? template)
    {
        var copy = SpawnManager.Instance?.GetSpawnObjectByPrefab(template);
        copy?.Active = true;
        return copy?.Get<Skill>();
    }

    public int GetPushObjCount() => pushMove.skillObjs.Count;

    public virtual void InitPushData(float distance, float attackPoint) => Choose(pushMove, distance, attackPoint);

    /// <param name="oldList">The targets taken so far, shared with the other objects of this use.</param>
    public void InitFallTraceData(List<SceneObject> oldList, float distance, float attackPoint)
    {
        fallTrace.ShareTargets(oldList);
        Choose(fallTrace, distance, attackPoint);
    }

    public void InitSpreadCoinData(float distance, float attackPoint) => Choose(spreadCoin, distance, attackPoint);

    public void OnStart()
    {
        if (PlayerControl.Instance is not { } hero)
        {
            return;
        }
        playSkill = true;
        curLogic?.Start(hero);
        Array.ForEach(trailRenderers, trail => trail?.Clear());
        foreach (var shape in Probe.InSphere(hero.Owner.Position, clearDistance, Near, SkillHits.Targets))
        {
            SkillHits.Strike(shape, hero.Owner.Forward, hero.Owner.Up, curLogic?.GetAttackPoint());
        }
    }

    public void Finish() => SpawnManager.Instance?.PutbackSpawnObject(Owner);

    public void Touch(Shape other) => curLogic?.DoAttack(other);

    protected override void Step()
    {
        if (playSkill && PlayerControl.Instance is { } hero && curLogic?.Logic(hero) == true)
        {
            Finish();
        }
    }

    protected override void ContactBegan(Shape other) => Touch(other);

    protected override void Deactivated()
    {
        if (playSkill && PlayerControl.Instance.OrNull() is { } hero)
        {
            curLogic?.Stop(hero);
        }
        playSkill = false;
    }

    private void Choose(SkillLogicBase logic, float distance, float attackPoint)
    {
        curLogic = logic;
        logic.Init(this, distance, attackPoint);
    }
}
