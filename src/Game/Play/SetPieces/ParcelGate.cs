namespace Tumbleway.Game;

/// <summary>Hands the hero a parcel, or takes it again. It changes nothing about the run.</summary>
public sealed class ParcelGate : ModeGate
{
    public bool isHandedOver = true;

    public override bool IsEntrance => isHandedOver;
    public override bool LetsJump => true;
    public override bool LeadsToNextPiece => true;

    /// <summary>On the back a parcel goes along with every leap and trick.</summary>
    protected override SceneObject? HolderOf(PlayerControl hero) => hero.characterModelCtrl?.Part("WingPoint");

    protected override void Switch(PlayerControl hero) => MusicManager.instance?.PlayAudioNew("randomMenu", false, 0, false, false);
}
