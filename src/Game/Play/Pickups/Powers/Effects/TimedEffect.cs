namespace Tumbleway.Game;

/// <summary>
/// Something that lies on a runner for a time: a flag of the runner, a clock, and what is seen and heard at both ends.
/// <see cref="SkillControl"/> finds these classes by itself.
/// </summary>
public abstract class TimedEffect(SkillControl skills, SkillType type)
{
    private static readonly Type[] Kinds =
        [.. typeof(TimedEffect).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(TimedEffect)) && !type.IsAbstract)];

    public SkillType Type => type;
    public float Time { get; private set; }
    public float Duration { get; private set; }
    public float TimeLeft => IsOn ? Duration - Time : 0;

    public abstract bool IsOn { get; protected set; }

    public virtual PowerSources StartedBy => PowerSources.None;

    /// <summary>Whether mission levels count its time as time spent with props.</summary>
    protected virtual bool CountsAsProp => false;

    protected SkillControl Skills => skills;
    protected CharacterControl Runner => skills.characterCtrl;
    protected Character Character => Runner.character;
    protected AnimatorControl? Animator => Runner.HeroAnimation;

    /// <summary>How far the models are from the runner's place: they climb walls beside the lane.</summary>
    protected Vector3 ModelsAside => Runner.shipsContrl?.Owner.LocalPosition ?? Vector3.Zero;

    /// <summary>What lasts only a moment needs no warning.</summary>
    private bool IsEnding => TimeLeft <= WornLook.WarningSeconds && Duration > 2 * WornLook.WarningSeconds;

    /// <summary>One of each kind.</summary>
    public static TimedEffect[] AllFor(SkillControl skills) =>
        [.. Kinds.Select(kind => (TimedEffect)Activator.CreateInstance(kind, skills)!)];

    /// <summary>An effect that is on already starts its time anew.</summary>
    public void Start(float duration)
    {
        (Time, Duration, IsOn) = (0, duration, true);
        Began();
    }

    /// <summary>Starts it for a runner who took or used one of its sources, if that can be now.</summary>
    public virtual void Take(float duration) => Start(duration);

    public void End()
    {
        if (IsOn)
        {
            IsOn = false;
            Ended();
        }
    }

    public void Step()
    {
        if (!IsOn)
        {
            return;
        }
        if (CountsAsProp && GameControl.instance is { isLevelMode: true })
        {
            DynamicData.UsePropTime += SkillManager.PlayedSeconds;
        }
        var wasEnding = IsEnding;
        Time += SkillManager.PlayedSeconds;
        if (IsEnding && !wasEnding && Runner is PlayerControl)
        {
            MusicManager.PlayOneShotUI("powerEnding");
        }
        Lasts();
        if (Time > Duration)
        {
            skills.endSkill(type);
        }
    }

    protected virtual void Began() { }

    protected virtual void Lasts() { }

    protected virtual void Ended() { }

    /// <summary>Powers that end with the run end without a sound.</summary>
    protected void Announce([Names<SoundTable>] string sound, Template? burst = null)
    {
        if (!skills.IsResetting)
        {
            MusicManager.PlayOneShotUI(sound);
            PassingEffect.Show(burst, Runner.Owner, Vector3.Zero);
        }
    }
}
