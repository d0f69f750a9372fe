namespace Tumbleway.Game;

/// <summary>Shows in a panel what the camera of the <see cref="GameOverResult"/> films. Its toy answers a press on this picture.</summary>
public sealed class StageFilm : Component
{
    private const float PixelsPerUnit = 1.5f;

    /// <summary>Covers the toy.</summary>
    public SceneObject Toy = null!;

    public static GameOverResult? Stage => GameOverResult.instance.OrNull();

    /// <param name="toyDelay">Seconds until the toy comes.</param>
    public void Show(float toyDelay)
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
            this.RestartRoutine(waitShowBox(stage, toyDelay));
        }
    }

    public void OnClickToy() => Stage?.OnPointDownVideoBox();

    protected override void Deactivated() => Stage?.ShowRoleModel(isShow: false, isDestroy: true);

    private IEnumerator<Wait> waitShowBox(GameOverResult stage, float delay)
    {
        Toy.Active = false;
        yield return Wait.Seconds(delay);
        Toy.Active = stage.m_Box.Active = true;
    }
}
