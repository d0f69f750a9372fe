namespace Tumbleway.Game;

/// <summary>Slides in to count the chests that were found, and flies collected things from the road to the overlay.</summary>
public sealed class ChestCounter : Component
{
    private const int MostChests = 3;
    private const float TravelSeconds = 1.2f;
    private const int Flashes = 3;
    private const float FlashSeconds = 0.2f;
    private const float FlashScale = 1.2f;
    private const float ArrivingScale = 0.6f;
    private const float BoxFadeSeconds = 0.5f;

    public TweenPlayer DTBoxShow = null!;

    /// <summary>Where the counter goes to say that it is full, and where it waits.</summary>
    public SceneObject BoxEndValue = null!;

    public SceneObject BoxStartValue = null!;
    public List<SceneObject> BoxFlag = [];
    public Label BoxNum = null!;
    public SceneObject FlyBox = null!;
    public Colour fullColor = Colour.White;
    public Image FullChangeColor1 = null!;
    public Image FullChangeColor2 = null!;
    public SceneObject CollectImg = null!;
    public SceneObject targetBell = null!;
    public float moveDura = 0.6f;
    public Image boxFly = null!;
    public SceneObject boxInitPos = null!;
    public SceneObject boxTargetTrans = null!;

    public void RefreshBox()
    {
        var count = GameHelper.chestboxInGameCount;
        SetBoxFlag(count);
        BoxNum.Text = $"{Math.Min(count, MostChests)}/{MostChests}";
    }

    public void SetBoxFlag(int num)
    {
        for (var i = 0; i < BoxFlag.Count; i++)
        {
            BoxFlag[i].Active = i < num;
        }
        BoxFlag.ElementAtOrDefault(num - 1)?.Get<TweenPlayer>()?.Restart();
    }

    public void ShowBoxProgress(bool isshow)
    {
        if (isshow)
        {
            DTBoxShow.PlayForward();
        }
        else
        {
            DTBoxShow.PlayBackwards();
        }
    }

    public void ShowBoxFull()
    {
        if (IsLive && !this.IsRoutineRunning(nameof(SayFull)))
        {
            this.StartRoutine(SayFull());
        }
    }

    /// <summary>The counter has slid in.</summary>
    public void ShowBoxProgressOnComplete() => FlyBox.Active = GameHelper.chestboxInGameCount <= MostChests;

    /// <summary>The chest has popped up.</summary>
    public void ResetFlyBox()
    {
        FlyBox.Active = false;
        DTBoxShow.PlayBackwards();
    }

    public void OnShowChrisShoesFly(Vector3 screenPoint)
    {
        Tweens.Kill(CollectImg);
        CollectImg.Active = true;
        CollectImg.LocalScale = Vector3.One;
        CollectImg.LocalPosition = new Vector3(Owner.Layout().FromCanvas(Canvas.FromScreen(screenPoint.XY)), 0);
        Tweens.Scale(CollectImg, ArrivingScale, moveDura);
        Tweens.MoveLocal(CollectImg, targetBell.LocalPosition, moveDura).OnComplete(() => CollectImg.Active = false);
    }

    public void OnBoxStartFly()
    {
        Tweens.Kill(boxFly.Owner);
        boxFly.Alpha = 1;
        boxFly.Owner.LocalPosition = boxInitPos.LocalPosition;
        Tweens.MoveLocal(boxFly.Owner, boxTargetTrans.LocalPosition, moveDura).OnComplete(() => Tweens.Fade(boxFly, 0, BoxFadeSeconds));
    }

    protected override void Activated()
    {
        Tweens.Kill(DTBoxShow.Owner);
        DTBoxShow.Owner.LocalPosition = BoxStartValue.LocalPosition;
        DTBoxShow.Rewind();
        FlyBox.Active = false;
        Flash(1, Colour.White);
        RefreshBox();
    }

    private IEnumerator<Wait> SayFull()
    {
        yield return Wait.For(Tweens.MoveLocal(DTBoxShow.Owner, BoxEndValue.LocalPosition, TravelSeconds));
        for (var i = 0; i < Flashes; i++)
        {
            yield return Wait.For(Flash(FlashScale, fullColor));
            yield return Wait.For(Flash(1, Colour.White));
        }
        yield return Wait.For(Tweens.MoveLocal(DTBoxShow.Owner, BoxStartValue.LocalPosition, TravelSeconds));
    }

    private Motion Flash(float scale, Colour colour)
    {
        Tweens.Tint(FullChangeColor1, colour, FlashSeconds);
        Tweens.Tint(FullChangeColor2, colour, FlashSeconds);
        return Tweens.Scale(DTBoxShow.Owner, scale, FlashSeconds);
    }
}
