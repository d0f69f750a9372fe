namespace Tumbleway.Game;

/// <summary>Shows in a panel what the camera of the <see cref="GameOverResult"/> films. The chest answers a press on this picture.</summary>
public sealed class StageFilm : Component
{
    private const float PixelsPerUnit = 1.5f;

    /// <summary>Covers the chest.</summary>
    public SceneObject Chest = null!;

    public static GameOverResult? Stage => GameOverResult.instance.OrNull();

    /// <param name="chestDelay">Seconds until the chest comes.</param>
    public void Show(float chestDelay)
    {
        if (LTUIInterface.instance.mInf is { } run)
        {
            run.SetGameOverResultScActive(true);
        }
        else
        {
            Template.Load("Scene/GameOverResult")?.Copy();
        }
        if (Stage is { } stage)
        {
            var size = Owner.Layout().Size * PixelsPerUnit;
            Owner.Require<Picture>().Texture = stage.Film((int)size.X, (int)size.Y);
            stage.ShowTeam();
            this.RestartRoutine(waitShowBox(stage, chestDelay));
        }
    }

    public void OnClickChest() => Stage?.OnPointDownVideoBox();

    protected override void Deactivated() => Stage?.ShowRoleModel(isShow: false, isDestroy: true);

    private IEnumerator<Wait> waitShowBox(GameOverResult stage, float delay)
    {
        Chest.Active = false;
        yield return Wait.Seconds(delay);
        Chest.Active = stage.m_Box.Active = true;
    }
}
