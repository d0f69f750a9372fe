/*
 * Starts once PlayID is 1, plays CG1 and then CG2 in LateStep, and destroys its owner when the
 * second has run its full round.
 */
namespace Tumbleway.Game;

/// <summary>Plays the two clips of a small scene one after the other, and goes.</summary>
public sealed class NormalCGAnims : Component
{
    public animValue CG1 = new();
    public animValue CG2 = new();
    public int PlayID;

    private ClipPlayer? Self;

    protected override void Started()
    {
        Self = Owner.GetInChildren<ClipPlayer>();
        if (Self is not null)
        {
            CG1.ApplyTo(Self);
            CG2.ApplyTo(Self);
        }
    }

    protected override void LateStep()
    {
        if (Self is null)
        {
            return;
        }
        if (PlayID == 1 && HasPlayed(CG1, 0.4f))
        {
            PlayID = 2;
        }
        // Not an else: when CG1 ends, CG2 starts in the same frame, with no gap between the two.
        if (PlayID == 2 && HasPlayed(CG2, 0.2f))
        {
            Owner.Destroy();
        }
    }

    private bool HasPlayed(animValue clip, float fade)
    {
        clip.PlayOn(Self!, fade);
        return clip.clip != "" && clip.ProgressOn(Self!) >= 1;
    }
}
