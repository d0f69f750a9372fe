namespace Tumbleway.Game;

/// <summary>Gives the widgets of its sheet something to show, again and again.</summary>
public sealed class WidgetSheet : Component
{
    private const float Seconds = 2.4f;
    private const int Health = 100;
    private const float TopOfTheWay = 180;

    /// <summary>The <see cref="ModelView"/> with a <see cref="MapRoleAni"/>.</summary>
    public ModelView Hatch = null!;

    protected override void Activated() => this.RestartRoutine(Play());

    private T Find<T>() where T : Component => Owner.GetInChildren<T>(includeInactive: true)!;

    private IEnumerator<Wait> Play()
    {
        // The view has set its stage by then.
        yield return Wait.Step;
        var sized = Find<UIImageSize>();
        sized.setScale(sized.Owner.Get<Image>());
        for (var round = 0; ; round++)
        {
            var isOdd = round % 2 == 1;
            Find<UIProgress>().init(round % 6);
            Find<UIProgressColor>().init(isOdd ? 4 : 25);
            Find<UISliderBlood>().init(round + 1, Health, Health);
            Find<UITextAddString>().init("KeyStoryWelcome1");
            Find<UIMaskHide>().init(isForward: !isOdd);
            Find<TweenPosition>().init();
            Find<LTSlideAnima>().startIntro(force: true);
            var hatch = Hatch.Stage.GetInChildren<MapRoleAni>(includeInactive: true)!;
            (isOdd ? (Action)hatch.PlayGroundOpen : hatch.PlayGroundClose)();
            var marker = Find<MapRoleScaleController>();
            (isOdd ? (Action)marker.StartScaleTweenBig : marker.StartScaleTweenSmall)();
            Find<MapScroller>().ScrollTo(isOdd ? 0 : -TopOfTheWay);
            yield return Wait.Seconds(Seconds / 2);
            Find<UISliderBlood>().hurtBlood(Health / 3);
            yield return Wait.Seconds(Seconds / 2);
        }
    }
}
