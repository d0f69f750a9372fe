namespace Tumbleway.Game;

/// <summary>Shows the mech of the hero who runs, without anybody in it.</summary>
public sealed class OwnMechModel : Component
{
    protected override void Created() =>
        Content.Borrow<Template>($"Mech/Mech_{MechManage.instance.Ride?.index ?? 1}")?.Copy(Owner).SetLayerOfTree(Owner.Layer);
}
