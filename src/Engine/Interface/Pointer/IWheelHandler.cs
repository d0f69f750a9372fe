namespace Tumbleway.Engine;

public interface IWheelHandler : IPointerHandler
{
    /// <summary>Notches; positive is away from the player.</summary>
    void WheelTurned(float notches);
}
