namespace Tumbleway.Game;

/// <summary>Another hero who comes to help. No road calls one yet.</summary>
public sealed class AssistantPlayer : Component
{
    public void OnStart(int roleId, BoxGroupHitFly? target) { }
}
