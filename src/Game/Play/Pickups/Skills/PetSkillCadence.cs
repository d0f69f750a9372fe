namespace Tumbleway.Game;

/// <summary>A pet's skill. When it has ended, the hero can climb obstacles for a while.</summary>
public sealed class PetSkillCadence(SkillManager manager) : SkillCadence(manager)
{
    private const float ClimbSeconds = 100;

    private float climbTimeLeft;
    private int cleared;

    public bool IsClimbWindowOpen => climbTimeLeft > 0;

    /// <summary>What the pet sends out. Asked for when the pet is made, it is there without a stall when the skill is used.</summary>
    public static Template? ObjectOf(int petIndex) => Template.Load($"Skill/petskill{petIndex + 1}");

    public string Start(SkillV2 skill) => Start(skill, ObjectOf(GameDataManager.getCurrentPetIndex()));

    public string Start(SkillV2 skill, Template? template)
    {
        cleared = 0;
        Manager.player?.character.isJumpDouble = false;
        if (Begin(skill, template) is { useAccEffect: true })
        {
            Manager.StartAccEffect(skill.duration);
        }
        return IRunPowers.Ok;
    }

    /// <summary>Something has left the road while the pet was at work.</summary>
    public void NoteCleared() => cleared += IsRunning ? 1 : 0;

    public override void Reset()
    {
        base.Reset();
        climbTimeLeft = 0;
    }

    public override void Step()
    {
        climbTimeLeft = MathF.Max(0, climbTimeLeft - Clock.Delta);
        base.Step();
    }

    protected override void Ended()
    {
        (climbTimeLeft, PlayerControl.isOpenPlayerJumpTruck) = (ClimbSeconds, true);
        Manager.player?.shipsContrl.petModelCtrl.OrNull()?.onSkillEnd();
        if (cleared > 0 && PetManager.instance.getPetAttributeByItemID(GameDataManager.getCurrentPetId()) is { Iitem: var pet })
        {
            UIManager.instance.Tips.ShowGain(GameHelper.Format("PetCleared", cleared), pet.PictureIn(ModelFamily.StageOf(pet)));
        }
    }
}
