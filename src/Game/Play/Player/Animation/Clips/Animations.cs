/*
 * Turns one requested number, PlayAnimID, into a playing clip. The action methods only write that
 * number; Step acts on it. Each step first measures the clips, which may send a finished one back
 * to idle, then plays the requested clip, then considers the second idle and the defeat. AnimID
 * reports back what was found playing, and other components such as a face read it.
 */
namespace Tumbleway.Game;

/// <summary>The clips of a simple creature in numbered groups. Others ask for one by its number, or by an action.</summary>
public sealed class Animations : Component
{
    private const int FirstIdle = 1;
    private const int SecondIdle = 2;
    private const int Jump = 11;
    private const int Down = 12;
    private const int Gold = 13;
    private const int Hit = 21;
    private const int Defeat = 31;
    private const float GoneAt = 0.2f;

    public int PlayAnimID;
    public List<AnimClip> CG = [];
    public List<AnimClip> Idles = [];
    public List<AnimClip> Other = [];
    public List<AnimClip> Beaten = [];
    public List<AnimClip> Die = [];
    public float IdleTime = 1;
    public float HealthyValue = 3;
    public playerStates PlayerState;
    public Healthy? healthy;

    /// <summary>
    /// A clip's number is First plus its place in the list, so Idles[1] is 2 and Other[2] is 13.
    /// The number just below a group means stop, so Idles can hold nine clips (1 to 9) before it
    /// runs into 10, the stop number of Other.
    /// </summary>
    private (int First, float Fade, List<AnimClip> Clips)[] groups = [];

    /// <summary>The number of the clip that plays.</summary>
    public int AnimID { get; private set; }

    public ClipPlayer Self { get; private set; } = null!;
    public float HealthyValueT { get; private set; }
    public bool hasDistroy { get; private set; }

    public void Jump_Anim(string nameTag) => Act(Jump, nameTag);

    public void Down_Anim(string nameTag) => Act(Down, nameTag);

    public void GetGlod_Anim(string nameTag) => Act(Gold, nameTag);

    public void Die_Anim(string nameTag) => Act(Defeat, nameTag);

    public void HasHit_Anim(string nameTag, float healthyValue)
    {
        // The creature's kind is subtracted as a number, 0 to 2. A value of 3 with Player_03
        // leaves 1 and plays the hit; a value of 2 leaves 0 and plays the defeat.
        HealthyValue = healthyValue - (int)PlayerState;
        Act(HealthyValue > 0 ? Hit : Defeat, nameTag);
    }

    public void Resurrection_Anim(string nameTag) => (PlayAnimID, HealthyValue) = (FirstIdle, HealthyValueT);

    protected override void Started()
    {
        Self = Owner.GetInChildren<ClipPlayer>()!;
        groups = [(-10, 0.4f, CG), (FirstIdle, 0.4f, Idles), (Jump, 0.2f, Other), (Hit, 0.1f, Beaten), (Defeat, 0.1f, Die)];
        foreach (var (_, _, clips) in groups)
        {
            clips.ForEach(clip => Self[clip.clip]?.Wrap = clip.wrapMode);
        }
        // Keeps the authored health, which Resurrection_Anim puts back.
        HealthyValueT = HealthyValue;
    }

    protected override void Step()
    {
        AnimID = 0;
        foreach (var (first, _, clips) in groups)
        {
            for (var i = 0; i < clips.Count; i++)
            {
                // Measuring comes before choosing, so a clip that has just ended can hand over to
                // the first idle within the same step.
                Watch(clips[i], first + i);
            }
        }
        foreach (var (first, fade, clips) in groups)
        {
            if (PlayAnimID >= first && PlayAnimID < first + clips.Count)
            {
                var wanted = clips[PlayAnimID - first].clip;
                // PlayAnimID keeps its value from step to step, so without this check the clip
                // would start afresh each time.
                if (!Self.IsPlaying(wanted))
                {
                    Self.Restart(wanted, fade);
                }
            }
            else if (PlayAnimID == first - 1)
            {
                Self.Stop();
            }
        }
        // norTime counts rounds, not seconds: an IdleTime of 1 means that one full round must have
        // passed.
        if (Idles.Count > 1 && PlayAnimID == FirstIdle && Idles[0].norTime > IdleTime)
        {
            PlayAnimID = SecondIdle;
        }
        WatchDefeat();
    }

    private void Act(int number, string nameTag)
    {
        PlayAnimID = number;
        Log.d(nameTag);
    }

    private void Watch(AnimClip clip, int number)
    {
        if (!Self.IsPlaying(clip.clip) || Self[clip.clip] is not { } state)
        {
            // Cleared so that the progress of an earlier showing can't set off the second idle or
            // the defeat.
            clip.norTime = 0;
            return;
        }
        (clip.norTime, state.Speed) = (state.Progress, clip.speed);
        AnimID = clip.norTime > 0 ? number : AnimID;
        if (clip.norTime < 1)
        {
            return;
        }
        PlayAnimID = clip.ifNor ? FirstIdle : PlayAnimID;
        if (clip.ifDestroy)
        {
            Owner.Destroy();
        }
    }

    private void WatchDefeat()
    {
        if (healthy is not { HealthyValue: <= 0 })
        {
            return;
        }
        // Set last in the step, so it overrules other requests while the linked health is used up;
        // the clip itself starts in the next step.
        PlayAnimID = Down;
        // Other[1] is the clip with the number Down. Once it is more than a fifth through, the
        // owner of the health is switched off, a single time.
        if (!hasDistroy && Other.ElementAtOrDefault(1) is { norTime: > GoneAt })
        {
            hasDistroy = true;
            healthy.Owner.Active = false;
        }
    }
}
