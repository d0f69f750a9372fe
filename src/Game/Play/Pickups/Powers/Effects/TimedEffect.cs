namespace Tumbleway.Game;

/// <summary>
/// Something that lies on a runner for a time: a flag of the runner, a clock, and what is seen and heard at both ends.
/// </summary>
public abstract class TimedEffect(SkillControl skills, SkillType type)
{
    public SkillType Type => type;
    public float Time { get; private set; }
    public float Duration { get; private set; }
    public float TimeLeft => IsOn ? Duration - Time : 0;

    public abstract bool IsOn { get; protected set; }

    /// <summary>Whether mission levels count its time as time spent with props.</summary>
    protected virtual bool CountsAsProp => false;

    protected SkillControl Skills => skills;
    protected CharacterControl Runner => skills.characterCtrl;
    protected Character Character => Runner.character;
    protected AnimatorControl? Animator => Runner.HeroAnimation;

    /// <summary>What lasts only a moment needs no warning.</summary>
    private bool IsEnding => TimeLeft <= WornLook.WarningSeconds && Duration > 2 * WornLook.WarningSeconds;

    /// <summary>An effect that is on already starts its time anew.</summary>
    public void Start(float duration)
    {
        // A prop on the road starts its effect twice in one step, and must be heard once.
        var isNews = !IsOn || Time > 0;
        (Time, Duration, IsOn) = (0, duration, true);
        if (isNews)
        {
            Began();
        }
    }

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
            DynamicData.UsePropTime += Clock.Delta;
        }
        var wasEnding = IsEnding;
        Time += Clock.Delta;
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
    protected void Announce(string sound, Template? burst = null)
    {
        if (!skills.IsResetting)
        {
            MusicManager.PlayOneShotUI(sound);
            PassingEffect.Show(burst, Runner.Owner, Vector3.Zero);
        }
    }
}
