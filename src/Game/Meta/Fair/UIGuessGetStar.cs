namespace Tumbleway.Game;

/// <summary>Shakes the open stall when the star beside it has landed.</summary>
public sealed class UIGuessGetStar : Component
{
    public void CallShakeScreen()
    {
        UIGuessMainPanel.SharedGuessTheSizeMain().OrNull()?.ShakeScreen();
        UIBigWheelMainPanel.SharedBigWheelMain().OrNull()?.ShakeScreen();
    }

    protected override void Created() => Owner.Require<LTAnimation>().callback += (_, intro, finish) =>
    {
        if (intro && finish)
        {
            CallShakeScreen();
        }
    };
}
