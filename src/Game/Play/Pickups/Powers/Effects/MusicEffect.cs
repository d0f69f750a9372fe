/*
 * Spreads a number of beats evenly over the effect's time, counting each towards the level target.
 */
namespace Tumbleway.Game;

/// <summary>A tune, each of whose beats counts as a biscuit.</summary>
public sealed class MusicEffect(SkillControl skills) : TimedEffect(skills, SkillType.ChangeMusic)
{
    private int musicCount;
    private int beatsPlayed;

    public override bool IsOn
    {
        get => Character.isMusic;
        protected set => Character.isMusic = value;
    }

    public void Play(int beats, float secondsPerBeat)
    {
        (musicCount, beatsPlayed) = (beats, 0);
        Start(beats * secondsPerBeat);
    }

    protected override void Lasts()
    {
        // With 4 beats of 0.5 seconds, Duration is 2 and the first counts once Time passes 0.5. A
        // step counts one beat at most.
        if (beatsPlayed < musicCount && Time * musicCount > Duration * (beatsPlayed + 1))
        {
            beatsPlayed++;
            GameRunUI.instance?.PlayBingGanAni("4_39_10");
            LevelTarget.Count(LevelType.GetPickup, (int)PickupId.Biscuit);
        }
    }
}
