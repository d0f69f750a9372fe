namespace Tumbleway.Game;

/// <summary>
/// Covers the screen for a moment, so that the scene behind can change unseen. Each fade calls back while it covers all.
/// </summary>
public sealed class WhiteScreenUI : Component, IPreviewed
{
    public const string c_name = "WhiteScreenUI";

    /// <summary>Seconds that the curve fade rests while it covers all.</summary>
    private const float CurveRest = 0.1f;

    /// <summary>Whatever happens, the player sees where they are after so many seconds.</summary>
    private const float LongestWait = 3;

    public TweenPlayer m_animation = null!;
    public TweenPlayer m_rainbowAnimation = null!;
    public TweenPlayer m_fadeInCurveAnimation = null!;
    public TweenPlayer m_fadeOutCurveAnimation = null!;

    private CallBack_Void? m_callbackBlack;

    public static WhiteScreenUI? instance { get; private set; }

    /// <summary>Fades to the colours of the sky and back, each way over the duration.</summary>
    public static void Show(CallBack_Void? callback, float duration) => Show(callback, duration, isThere: static () => true);

    /// <param name="isThere">What comes can be seen: it may need a moment after it was called.</param>
    public static void Show(CallBack_Void? callback, float duration, Func<bool> isThere) => Begin(callback, screen =>
    {
        UIGameRunWhite.TakeColoursOfSky(screen.m_animation.Owner);
        return screen.ThereAndBack(screen.m_animation, duration, isThere);
    });

    /// <summary>Draws a piece of sky over the screen and back, each way over the duration.</summary>
    public static void RainFadeOutShow(CallBack_Void? callback, float duration) =>
        RainFadeOutShow(callback, duration, isNight: false, byRocket: false);

    public static void RainFadeOutShow(CallBack_Void? callback, float duration, bool isNight, bool byRocket) =>
        Begin(callback, screen => screen.ThereAndBack(screen.m_rainbowAnimation, duration), isNight, byRocket);

    /// <summary>Lets one cover come and another go; their own tweens set the timing, not the duration.</summary>
    public static void RainFadeInShow(CallBack_Void? callback, float duration) =>
        RainFadeInShow(callback, duration, isNight: false, byRocket: false);

    public static void RainFadeInShow(CallBack_Void? callback, float duration, bool isNight, bool byRocket) =>
        Begin(callback, screen => screen.InAndOut(), isNight, byRocket);

    void IPreviewed.Preview() => RainFadeOutShow(null, duration: 2);

    protected override void Created() => instance = this;

    /// <summary>A new fade takes over from a running one, and also answers a caller who still waits for that.</summary>
    private static void Begin(
        CallBack_Void? callback, Func<WhiteScreenUI, IEnumerator<Wait>> fade, bool isNight = false, bool byRocket = false)
    {
        var screen = GameHelper.ShowPanelPoor<WhiteScreenUI>(c_name);
        foreach (var sky in (TweenPlayer[])[screen.m_rainbowAnimation, screen.m_fadeInCurveAnimation, screen.m_fadeOutCurveAnimation])
        {
            if (sky.Owner.Descendant("Day") is { } day)
            {
                day.Active = !isNight;
                TakeColoursOfSky(day);
            }
            sky.Owner.Descendant("Night")?.Active = isNight;
            sky.Owner.Descendant("Rocket")?.Active = byRocket;
        }
        screen.m_callbackBlack += callback;
        screen.StopAllRoutines();
        screen.StartRoutine(fade(screen));
    }

    /// <summary>The road's own sky goes on behind the clouds.</summary>
    private static void TakeColoursOfSky(SceneObject curtain)
    {
        var (above, below) = (curtain.Child("Above")!.Require<Gradient>(), curtain.Child("Below")!.Require<Gradient>());
        (above.Top, above.Bottom, below.Bottom) = (Clear("_Zenith"), Clear("_Middle"), Atmosphere.Sky.GetColour("_Horizon"));
        below.Top = above.Bottom;
    }

    /// <summary>The greyer the hour has made a colour, the more of a blue day is in it: nothing else is to be seen here.</summary>
    private static Colour Clear(string shade)
    {
        var colour = Atmosphere.Sky.GetColour(shade);
        var (least, most) = (MathF.Min(colour.R, MathF.Min(colour.G, colour.B)), MathF.Max(colour.R, MathF.Max(colour.G, colour.B)));
        return Colour.Blend(Material.Require(Atmosphere.DaySky).GetColour(shade), colour, 2 * (1 - least / most) - 0.4f);
    }

    private IEnumerator<Wait> ThereAndBack(TweenPlayer cover, float duration, Func<bool>? isThere = null)
    {
        var touch = cover.Owner.GetOrAdd<Group>();
        (cover.Duration, touch.Interactable) = (duration, true);
        PlayAlone(cover);
        yield return Wait.RealSeconds(duration);
        cover.Complete();
        yield return Wait.For(CallBack());
        for (var end = Clock.RealTime + LongestWait; isThere?.Invoke() == false && Clock.RealTime < end;)
        {
            yield return Wait.Step;
            Owner.SiblingIndex = int.MaxValue;
        }

        // What can be seen through it looks ready, and is.
        touch.Interactable = false;
        cover.PlayBackwards();
        yield return Wait.RealSeconds(duration);
        UIManager.instance.HidePanel(c_name);
    }

    private IEnumerator<Wait> InAndOut()
    {
        PlayAlone(m_fadeInCurveAnimation);
        yield return Wait.RealSeconds(m_fadeInCurveAnimation.Duration + CurveRest);
        yield return Wait.For(CallBack());
        PlayAlone(m_fadeOutCurveAnimation);
        yield return Wait.RealSeconds(m_fadeOutCurveAnimation.Duration); // the game runs on, and hears Escape again at once
        UIManager.instance.HidePanel(c_name);
    }

    /// <summary>Waits a step afterwards: if the callback began the next fade, this one ends there.</summary>
    private IEnumerator<Wait> CallBack()
    {
        var waiting = m_callbackBlack;
        m_callbackBlack = null;
        Log.Guard(() => waiting?.Invoke(), Owner);
        FadeAway.EndAll();

        // Panels that were opened just now must come out from behind the cover too.
        Owner.SiblingIndex = int.MaxValue;
        yield return Wait.Step;
    }

    private void PlayAlone(TweenPlayer cover)
    {
        TweenPlayer[] covers = [m_animation, m_rainbowAnimation, m_fadeInCurveAnimation, m_fadeOutCurveAnimation];
        foreach (var each in covers)
        {
            each.Owner.Active = each == cover;
        }
        cover.Restart();
    }
}
