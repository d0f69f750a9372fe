namespace Tumbleway.Game;

/// <summary>A plank over a hole, there while the hero has a time of grace or walks in a mech.</summary>
public sealed class CoverEnable : Component
{
    public bool isShowCover;

    public MeshRenderer curMeshRender { get; private set; } = null!;
    public BoxShape curClider { get; private set; } = null!;

    protected override void Created() => (curMeshRender, curClider) = (Owner.Require<MeshRenderer>(), Owner.Require<BoxShape>());

    protected override void Activated() => Step();

    protected override void Step()
    {
        isShowCover = GameHelper.isCoverShow || PlayerControl.Instance is { character.isChangeToMecha: true };
        if (curClider.IsOn != isShowCover)
        {
            curClider.IsOn = curMeshRender.IsOn = isShowCover;
        }
    }
}
