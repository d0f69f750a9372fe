namespace Tumbleway.Game;

/// <summary>Shows or hides the run's overlay when the hero passes. What it hid comes back with its piece of road at the latest.</summary>
public sealed class UICameraShow : Component
{
    private static UICameraShow? hiding;

    public bool showUI;

    protected override void ContactBegan(Shape other)
    {
        if (other.IsHeroBody())
        {
            Show(showUI);
        }
    }

    protected override void Deactivated()
    {
        if (hiding == this && Master.IsGameRun)
        {
            Show(true);
        }
    }

    private void Show(bool isVisible)
    {
        hiding = isVisible ? null : this;
        GameRunUI.instance.OrNull()?.setVisibleForGame(isVisible);
    }
}
