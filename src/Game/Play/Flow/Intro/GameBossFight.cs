namespace Tumbleway.Game;

/// <summary>A boss makes its entrance.</summary>
public sealed class GameBossFight : OpenningBase
{
    public ClipPlayer? bossAnim;
    public SceneObject? bossFightkaichang;
    public SceneObject? road;
    public SceneObject[] bossEffect = [];

    protected override void Created()
    {
        bossAnim?.Owner.Active = false;
        BuildStageRoads(road);
        bossFightkaichang?.Active = false;
    }

    protected override IEnumerator<Wait> _InnerStartCG()
    {
        TakeOverFromChaseCamera();
        cam?.Owner.LocalEuler = new Vector3(0, 270, 0);
        bossFightkaichang?.Active = true;
        anim?.Restart();
        bossAnim.OrNull()?.Owner.Active = true;
        bossAnim.OrNull()?.Restart();
        HeroAnimation?.Play("OpenningShow_FightBoss");
        yield return Wait.Seconds(ClipLength);

        // The boss leaves behind the flash, so that nobody sees him vanish.
        yield return Wait.For(FinishBehindFlash());
        bossAnim.OrNull()?.Owner.Destroy();
    }
}
