namespace Tumbleway.Game;

/// <summary>The light round the two answers: it goes to and fro between them, stays on the chosen one, and ends on the right one.</summary>
internal sealed class AnswerLight(UIGuessMainPanel panel)
{
    private const float DimmedAlpha = 0.5f;

    /// <summary>It is heard as it first falls on each answer. Then a child may think in peace.</summary>
    private const int FlashesHeard = 2;

    private int flashcount;
    private int flashes;

    private BigOrSmallButton[] Answers => [panel.m_BigButton, panel.m_SmallButton];

    public void Reset(bool areOffered)
    {
        flashes = 0;
        foreach (var answer in Answers)
        {
            answer.ButtonObj.Owner.Active = areOffered;
            answer.MainSprite.Alpha = 1;
            answer.EdgeSprite.Active = false;
        }
    }

    /// <summary>With keys it would look like their frame.</summary>
    public void Swing()
    {
        flashcount++;
        if ((flashcount == panel.EdgeFlashSpeed / 2 || flashcount > panel.EdgeFlashSpeed) && ++flashes <= FlashesHeard
            && GuessTheSizeAudioManager.SharedGuessTheSizeAudioManager() is { } sounds)
        {
            sounds.playAudio(sounds.mGuessButtonOgg);
        }
        flashcount = flashcount > panel.EdgeFlashSpeed ? 0 : flashcount;
        StandOn(KeyboardControl.IsInUse ? null : flashcount < panel.EdgeFlashSpeed / 2 ? panel.m_BigButton : panel.m_SmallButton);
    }

    public void StandOn(BigOrSmallButton? lit) => Array.ForEach(Answers, answer => answer.EdgeSprite.Active = answer == lit);

    /// <summary>A right answer stands alone in its light; a wrong one is left by it.</summary>
    public void Reveal(BigOrSmallButton pressed, BigOrSmallButton other, bool isRight)
    {
        StandOn(isRight ? pressed : other);
        pressed.MainSprite.Alpha = isRight ? 1 : DimmedAlpha;
        other.ButtonObj.Owner.Active = !isRight;
    }
}
