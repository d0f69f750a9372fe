namespace Tumbleway.Game;

/// <summary>A lamp on the rim of the star wheel.</summary>
public sealed class UIBigWheelDeng : StallLamp
{
    protected override IReadOnlyList<LampColour> Colours => UIBigWheelManager.instance.bwdColorsConfigList;
    protected override int ColourStep => -1;

    protected override void Step()
    {
        if (UIBigWheelDengsBegin.SharedBigWheelDengsBegin() is not { doingBigWheelDengsBegin: false }
            || UIBigWheelMainPanel.SharedBigWheelMain().OrNull() is not { } wheel)
        {
            return;
        }

        switch (wheel.bigWheelState)
        {
            case BigWheelState.Wheelstart:
                if (Return(flash: false))
                {
                    wheel.bigwheeldengcount = 0;
                }
                break;
            case BigWheelState.Wheelend when wheel.curResult < 0:
                GoDark();
                break;
            case BigWheelState.Wheeling or BigWheelState.Wheelend:
                if (wheel.bigwheeldengcount + 1 == wheel.curBigWheelDengSpeed)
                {
                    Blink();
                }
                if (wheel.bigWheelState == BigWheelState.Wheelend)
                {
                    NoteResult();
                }
                break;
        }
    }
}
