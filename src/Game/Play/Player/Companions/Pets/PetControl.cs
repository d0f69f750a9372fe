namespace Tumbleway.Game;

/// <summary>Keeps its place beside the hero in slashing levels, and sends pets ahead, one after the other.</summary>
public sealed class PetControl : MovementBehaviour
{
    public static PetControl? instance { get; private set; }

    /// <summary>A pet that is sent ahead.</summary>
    public Template? petEffect;

    /// <summary>To the right of the hero's place on the road, above it and ahead.</summary>
    public Vector3 runOffset;

    public PetSkillConfig[] petSkillConfig = [];

    private readonly EnemyTrackInfo place = new();
    private readonly List<SceneObject> skillObjList = [];
    private float curTime;
    private float duration;
    private int skillCount;
    private int count;

    public bool isSkill { get; private set; }

    /// <returns>False where no pets can be sent, or while some are on their way.</returns>
    public bool UseSkill(int count, float duration)
    {
        if (GameControl.instance is not { isLevelMode: true } || isSkill || petEffect is null || petSkillConfig is []
            || PlayerControl.Instance?.shipsContrl.petModelCtrl.OrNull() is null)
        {
            return false;
        }
        (isSkill, curTime, skillCount, this.duration, this.count) = (true, 0, count, duration, 0);
        return true;
    }

    public void Reset()
    {
        isSkill = false;
        skillObjList.Clear();
    }

    public void RemoveSkillPetEvt(SceneObject pet) => skillObjList.Remove(pet);

    protected override void Created() => instance = this;

    protected override void Destroyed() => instance = instance == this ? null : instance;

    protected override void Step()
    {
        if (!isSkill || !Master.IsGameRun)
        {
            return;
        }
        if (skillCount == 0)
        {
            isSkill = skillObjList.Count > 0;
            return;
        }
        var next = petSkillConfig[count % petSkillConfig.Length];
        if (curTime < next.interval)
        {
            curTime += Clock.Delta;
            return;
        }
        (curTime, skillCount, count) = (0, skillCount - 1, count + 1);
        CreateSkillPet(next);
    }

    protected override void LateStep()
    {
        if (Master.GameState is not (GameState.Running or GameState.LevelComplete)
            || LevelModelManager.Instance is not { IsEnemyLevel: true }
            || PlayerControl.Instance?.playerTrackInfo is not { curGround: not null } hero)
        {
            return;
        }
        place.Clone(hero);
        if (runOffset.Z > 0)
        {
            MoveForward(place, runOffset.Z);
        }
        else
        {
            MoveBack(place, -runOffset.Z);
        }
        if (place.curGround is not null)
        {
            Owner.Rotation = GetQuaternionLerp(place);
            Owner.Position = place.GetCurrentPosition() + Owner.Right * runOffset.X + Owner.Up * runOffset.Y;
        }
    }

    private void CreateSkillPet(PetSkillConfig config)
    {
        var pet = petEffect!.Copy();
        pet.LocalScale = new(config.scale);
        skillObjList.Add(pet);
        if (pet.Get<SkillPet>() is { } skill)
        {
            skill.Duration = duration;
            skill.SetTrackID(config.trackType, RemoveSkillPetEvt);
        }
    }
}

/// <summary>One of the pets that are sent ahead: its lane, its size, and the seconds before it sets out.</summary>
[Inline]
public sealed class PetSkillConfig
{
    public int trackType;
    public float scale = 1;
    public float interval;
}
