namespace Tumbleway.Game;

/// <summary>The root of a ride animal's model. It carries the hero on its seat, and grows while its skill is used.</summary>
public sealed class DriverModelController : FellowModel
{
    private const float SkillSize = 1.5f;

    /// <summary>The parts of the model on which the hero sits, and which trail behind it, with a skill and without.</summary>
    public string driverBoneName = "driverBone";

    public string normalParticleName = "lizi_pettrail";
    public string skillParticleName = "trail_pet2";

    private SceneObject? normalParticle;
    private SceneObject? skillParticle;
    private Vector3? driverOriginalVec;

    public DriverModelController() => (changeRunAniTime, changeRunAniProb) = (3, 60);

    public SceneObject? playerDriverBoneTrans { get; private set; }

    public void init(CharacterControl? rider)
    {
        charactorCtrl = rider ?? PlayerControl.Instance;
        getAnimatorCtrl();
    }

    public override void getAnimatorCtrl()
    {
        if (aniControl is null)
        {
            base.getAnimatorCtrl();
            AutoFit();
        }
    }

    public void AutoFit()
    {
        normalParticle = modelObject?.Nearest(normalParticleName);
        skillParticle = modelObject?.Nearest(skillParticleName);
        playerDriverBoneTrans = modelObject?.Nearest(driverBoneName);
        aniControl?.Init();
        ShowTrail(ofSkill: false);
    }

    /// <summary>The hero is in the saddle.</summary>
    public void startDriver() => aniControl?.playRide(-1);

    public override void OnAnimatorEvent(AnimatorEventType eventType, int param)
    {
        if (eventType == AnimatorEventType.Resurrection)
        {
            aniControl?.playResurrection(param);
            return;
        }
        if (eventType == AnimatorEventType.Pet_Idle)
        {
            stopAllParticle();
        }
        base.OnAnimatorEvent(eventType, param);
    }

    public void PlaySelectAnima() => aniControl?.playIdle(0);

    /// <param name="ind">1 left, 2 ahead, 3 right.</param>
    public void SetShipEatDir(int ind) => aniControl?.SetShipEatDir(ind);

    /// <summary>The clips of its skill call these two. It stays large until the ride is over.</summary>
    public void onSkillStartAniStart()
    {
        if (Owner.Parent is { } container)
        {
            container.LocalScale = SkillSize * (driverOriginalVec ??= container.LocalScale);
        }
        ShowTrail(ofSkill: true);
    }

    public void onSkillStartAniOver() => ShowTrail(ofSkill: false);

    public void stopAllParticle()
    {
        normalParticle?.Active = false;
        skillParticle?.Active = false;
    }

    /// <summary>A ride that comes with a power binds itself to the hero whom it finds on its back.</summary>
    protected override void Step()
    {
        if (charactorCtrl is null && Owner.GetInParents<ShipsControl>() is { } rig)
        {
            init(rig.characterContrl);
            rig.Mount = this;
        }
        base.Step();
    }

    protected override bool ActsFor(SkillLauncher launcher) => true;

    private void ShowTrail(bool ofSkill)
    {
        normalParticle?.Active = !ofSkill;
        skillParticle?.Active = ofSkill;
    }
}
