namespace Tumbleway.Game;

/// <summary>The hero shows their gear, then the camera sweeps over the stage.</summary>
public sealed class GameNormal : OpenningBase
{
    private const string GearTag = "WeaponSelect";

    public SceneObject? normalKaiChang;
    public SceneObject roleStartPos = null!;

    protected override void Created() => normalKaiChang?.Active = false;

    protected override IEnumerator<Wait> _InnerStartCG()
    {
        TakeOverFromChaseCamera();
        cam?.Owner.LocalEuler = new Vector3(0, 180, 0);
        anim?.Pose(anim.DefaultClip, 0);
        Hero.ResetPosition(roleStartPos.Position);
        normalKaiChang?.Active = true;
        SeeHero(false);
        HeroAnimation?.playSelectRoleAni(Hero.equipId);
        yield return UntilHero(state => state.Tag == GearTag);
        SeeHero(true);
        yield return UntilHero(state => state.Tag != GearTag);

        anim?.Restart();
        Hero.ResetPosition(Vector3.Zero);
        HeroAnimation?.Play("OpenningShow");
        yield return Wait.Seconds(ClipLength);
        yield return Wait.For(FinishBehindFlash());
    }
}
