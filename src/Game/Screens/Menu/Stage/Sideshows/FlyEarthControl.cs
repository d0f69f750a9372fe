namespace Tumbleway.Game;

/// <summary>A take-off scene, whose clip carries the hero's own model into the sky.</summary>
public sealed class FlyEarthControl : Component
{
    public static FlyEarthControl? instance;

    private ClipPlayer startPlaneAnim = null!;
    private SceneObject? seat;

    /// <summary>Made on first use.</summary>
    public static FlyEarthControl? Insatance =>
        instance.OrNull() ?? (World.Find("FlyEarth") ?? Template.Load("Scene/FlyEarth")?.Copy())?.Get<FlyEarthControl>();

    public void ShowScene(bool isVisiable)
    {
        Owner.Active = isVisiable;
        if (isVisiable)
        {
            MusicManager.PlayOneShotUI("erathTakeOff");
        }
    }

    public void CreateCoverPlanes()
    {
        ShowScene(true);
        GameRunSend.Show(false);
        if (PlayerControl.Instance?.shipsContrl.Boat is { } model)
        {
            this.RestartRoutine(TakeOff(model));
        }
    }

    protected override void Created()
    {
        instance = this;
        startPlaneAnim = Owner.GetInChildren<ClipPlayer>(includeInactive: true)!;
        seat = startPlaneAnim.Owner.Descendant("Player");
        Owner.Active = false;
    }

    private IEnumerator<Wait> TakeOff(SceneObject model)
    {
        var home = model.Parent;
        model.SetParent(seat, keepWorldPose: false);
        model.ResetLocalPose();
        model.SetLayerOfTree(Layer.Player);
        model.Get<PlayerModelController>()?.Play("飞行");
        startPlaneAnim.Restart();
        yield return Wait.Until(() => !startPlaneAnim.IsPlaying(), Answer.Patience);
        GameRunSend.Hide();
        model.SetParent(home, keepWorldPose: false);
        ShowScene(false);
    }
}
