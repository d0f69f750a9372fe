namespace Tumbleway.Game;

/// <summary>A vehicle that waits in a lane, and takes along the hero who reaches for it. It is only seen by one who may fly.</summary>
public sealed class FlightInvitation : Component
{
    public SceneObject look = null!;

    /// <summary>The flight with the take-off show, not the one over the rainbow.</summary>
    public bool isShuttle;

    private FlyThroughBase? Flight => isShuttle ? PlayerControl.Instance?.shuttleFly : PlayerControl.Instance?.rainbowFly;

    private bool IsOpen => PlayerControl.Instance?.Flight.MayBegin(Flight) == true;

    protected override void Activated() => look.Active = true;

    protected override void Step()
    {
        if (Master.IsGameRun)
        {
            look.Active = IsOpen;
        }
    }

    protected override void ContactBegan(Shape other)
    {
        if (other.IsHeroBody() && IsOpen)
        {
            look.Active = false;
            PlayerControl.Instance!.Flight.Begin(Flight!);
        }
    }
}
