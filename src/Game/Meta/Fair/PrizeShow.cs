namespace Tumbleway.Game;

/// <summary>A prize grows out of the place where it was won, is looked at, and flies to its counter.</summary>
public sealed class PrizeShow : Component
{
    private const float Seconds = 1.9f;

    public Image Picture = null!;
    public Label Count = null!;
    public Confetti Joy = null!;

    private Item? shown;

    private LTPopUpAnimation Flight => field ??= Owner.Require<LTPopUpAnimation>();

    public void Play(Item prize, SceneObject from)
    {
        Owner.Active = true;
        shown = prize;
        ImageUtil.SetSprite(Picture, prize.PictureIn(0));
        Count.SetNumber(prize.Count, "+");
        Flight.startPos = Owner.Parent!.Layout().FromCanvas(from.Layout().CanvasBounds.Centre).AsVector3();
        Flight.startIntro(force: true);
        Joy.Play();
        MusicManager.instance.PlayGetReward();
        UIManager.instance.Prizes.Await(prize.itemId, prize.Count);
        this.RestartRoutine(Leave());
    }

    /// <summary>Lets it fly now, as its panel closes.</summary>
    public void Hurry()
    {
        if (Owner.Active && shown is { } prize)
        {
            UIManager.instance.Prizes.Send(prize.itemId, prize.Count, Picture.Layout);
            (shown, Owner.Active) = (null, false);
        }
    }

    private IEnumerator<Wait> Leave()
    {
        yield return Wait.Seconds(Seconds);
        Hurry();
    }
}
