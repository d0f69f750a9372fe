/*
 * Passes start, stop and reset on to a list of animations and reports their progress as one. Each
 * member's callback leads to Count, which tallies the members by state, derives the group's own
 * state and raises onGroupEvent. The subscriptions are made on creation and last until Destroy is
 * called.
 */
namespace Tumbleway.Game;

/// <summary>Told with how many members are in each state.</summary>
public delegate void OnAnimaGroupEvent(LTAnimaGroup target, bool intentToShow, int intros, int outros, int show, int hide);

/// <summary>Plays several animations as one, and tells how far they are.</summary>
public sealed class LTAnimaGroup : LTAnimation
{
    public List<LTAnimation> animations = [];

    /// <summary>The members no longer start by themselves.</summary>
    public bool startBaseOnGroup;

    public event OnAnimaGroupEvent? onGroupEvent;

    /// <summary>Whether the members were last asked to come in.</summary>
    public bool intentToShow { get; private set; }

    public override AnimaType getAnimaType => AnimaType.POSITION;

    public override void startIntro(bool force = false)
    {
        base.startIntro();
        // Set before the members start, so that a callback raised while they do already carries
        // the new intention.
        intentToShow = true;
        animations.ForEach(item => item.startIntro(force));
    }

    public override void startOutro()
    {
        base.startOutro();
        intentToShow = false;
        animations.ForEach(item => item.startOutro());
    }

    public override void stop()
    {
        base.stop();
        animations.ForEach(item => item.stop());
    }

    public override void reset()
    {
        base.reset();
        animations.ForEach(item => item.reset());
    }

    /// <summary>Listens to the members no longer.</summary>
    public void Destroy() => animations.ForEach(item => item.callback -= Count);

    protected override void Created()
    {
        foreach (var item in animations)
        {
            // Must be matched by the removal in Destroy, or the members keep calling this group.
            item.callback += Count;
            if (startBaseOnGroup)
            {
                (item.startOnEnable, item.startOnDisable, item.disableAfterOutro) = (false, false, true);
            }
        }
    }

    /// <summary>
    /// The group moves nothing itself; its members do the animating.
    /// </summary>
    protected override void onUpdate(float deltaTime) { }

    private void Count(LTAnimation member, bool intro, bool finish)
    {
        // Without a listener the tally is skipped, and mStatus is not updated here either.
        if (onGroupEvent is null)
        {
            return;
        }
        var (intros, outros, show) = (CountOf(AnimaStatus.INTRO), CountOf(AnimaStatus.OUTRO), CountOf(AnimaStatus.SHOW));
        // One moving member outweighs all that are at rest, and INTRO goes before OUTRO: one in
        // INTRO and three in SHOW make INTRO. HIDE is left when no member is in the other three
        // states, as in an empty group.
        mStatus = intros > 0 ? AnimaStatus.INTRO : outros > 0 ? AnimaStatus.OUTRO : show > 0 ? AnimaStatus.SHOW : AnimaStatus.HIDE;
        onGroupEvent(this, intentToShow, intros, outros, show, CountOf(AnimaStatus.HIDE));
    }

    private int CountOf(AnimaStatus status) => animations.Count(item => item.mStatus == status);
}
