namespace Tumbleway.Game;

/// <summary>The state machines with which a hero's model runs and rides, and its sounds.</summary>
public sealed class PlayerModelInfo : Component
{
    public StateMachine? normalControl;
    public StateMachine? rideControl;
    public ModelSoundControl? soundControl;

    /// <summary>Offers the state machines to the object above.</summary>
    public void Init()
    {
        Owner.Parent?.Send("setNormalAniControl", normalControl);
        Owner.Parent?.Send("setRideAniControl", rideControl);
    }
}
