namespace Tumbleway.Game;

/// <summary>Plays all motions below it again and again, for whoever looks for one.</summary>
public sealed class MotionSheet : Component
{
    private const float Shown = 2.4f;
    private const float Gone = 1.4f;

    /// <summary>A card's two faces.</summary>
    public SceneObject Front = null!;
    public SceneObject Back = null!;

    protected override void Activated() => this.RestartRoutine(Play());

    private void Turn(int times) => (Front.Active, Back.Active) = times == 1 ? (Back.Active, Front.Active) : (Front.Active, Back.Active);

    private IEnumerator<Wait> Play()
    {
        Owner.GetInChildren<CardAnima>()?.SetHalfEvent(Turn);
        while (true)
        {
            Owner.GetAllInChildren<LTAnimation>().ForEach(motion => motion.startIntro(force: true));
            Owner.GetAllInChildren<LTTextSlideIn>().ForEach(slide => slide.startIntro());
            Owner.GetAllInChildren<LTPbBarSprite>().ForEach(bar => bar.showByTime(1, 0, 1));
            Owner.GetAllInChildren<LTRotateGUI>().ForEach(hand => hand.RotateToAtLeastRound(90, 300));
            yield return Wait.Seconds(Shown);
            Owner.GetAllInChildren<LTAnimation>().ForEach(motion => motion.startOutro());
            Owner.GetAllInChildren<LTTextSlideIn>().ForEach(slide => slide.startOutro());
            Owner.GetAllInChildren<LTPbBarSprite>().ForEach(bar => bar.hideByDelta(0.02f, 1, 0));
            yield return Wait.Seconds(Gone);
        }
    }
}
