namespace Tumbleway.Game;

/// <summary>A prize grows out of the place where it was won, is looked at, and flies to its counter.</summary>
public sealed class PrizeShow : Component
{
    private const float Seconds = 1.9f;

    public Image Picture = null!;
    public Label Count = null!;
    public Confetti Joy = null!;

    private LTPopUpAnimation Flight => field ??= Owner.Require<LTPopUpAnimation>();

    public void Play(Item prize, SceneObject from)
    {
        Owner.Active = true;
        ImageUtil.SetSprite(Picture, prize.PictureIn(0));
        Count.SetNumber(prize.Count, "+");
        Flight.startPos = Owner.Parent!.Layout().FromCanvas(from.Layout().CanvasBounds.Centre).AsVector3();
        Flight.startIntro(force: true);
        Joy.Play();
        MusicManager.instance.PlayGetReward();
        UIManager.instance.Prizes.Await(prize.itemId, prize.Count);
        this.RestartRoutine(Leave(prize));
    }

    private IEnumerator<Wait> Leave(Item prize)
    {
        yield return Wait.Seconds(Seconds);
        UIManager.instance.Prizes.Send(prize.itemId, prize.Count, Picture.Layout);
        Owner.Active = false;
    }
}
