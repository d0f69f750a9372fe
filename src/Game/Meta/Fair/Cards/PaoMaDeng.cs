/*
 * Decides at each step what one lamp does, from the state of the card game. Nothing happens until
 * the lamps' opening is over and the main panel exists. While the state is Refreshing, no case
 * applies.
 */
namespace Tumbleway.Game;

/// <summary>A lamp in the frame round the cards.</summary>
public sealed class PaoMaDeng : StallLamp
{
    protected override IReadOnlyList<LampColour> Colours => UIGuessManager.instance.pmdColorsConfigList;
    protected override int ColourStep => 1;

    protected override void Step()
    {
        if (PaoMaDengsBegin.SharedPaoMaDengsBegin() is not { doingPaoMaDengsBegin: false }
            || UIGuessMainPanel.SharedGuessTheSizeMain().OrNull() is not { } game)
        {
            return;
        }

        switch (game.guessState)
        {
            case GuessState.ChooseStart or GuessState.Choosing:
                if (Return(mStartFlash))
                {
                    // This counter belongs to the game, not to the lamp. With a speed of 10, lamps
                    // blink when it stands at 9.
                    game.paomadengcount = 0;
                }
                if (game.PaoMaDengSpeed == game.paomadengcount + 1)
                {
                    Blink();
                }
                break;
            // Must stand before the plain Choosed case, which would otherwise light the lamps
            // after a loss too.
            case GuessState.Choosed when game.IsResultShown && game.guessResult == GuessResult.Lose:
                GoDark();
                break;
            case GuessState.Choosed:
                ChangeFlash(true);
                NoteResult();
                break;
        }
    }
}
