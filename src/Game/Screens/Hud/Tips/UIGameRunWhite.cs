namespace Tumbleway.Game;

/// <summary>A flash in the colours of the sky, behind which the gameplay changes a scene or a camera.</summary>
public sealed class UIGameRunWhite : Component
{
    public const string c_name = "UIGameRunWhite";

    /// <summary>Fades the white in; played backwards it fades it out.</summary>
    public TweenPlayer m_animatorWhiter = null!;

    private readonly KeptRoutine closing;
    private Action? m_callback;

    public UIGameRunWhite() => closing = new(this, CloseWhenClear());

    public static UIGameRunWhite? instance { get; private set; }

    /// <summary>Nothing behind it can be seen well.</summary>
    public static bool IsCovering => instance is { Exists: true, Owner.IsActiveInWorld: true };

    /// <param name="callback">Runs when all is white.</param>
    public static void Show(Action? callback) => GameHelper.ShowPanelPoor<UIGameRunWhite>(c_name).init(callback);

    /// <summary>Whoever still waits for an earlier flash is called at this one's peak too.</summary>
    public void init(Action? callback)
    {
        TakeColoursOfSky(Owner);
        m_callback += callback;
        closing.Stop();
        m_animatorWhiter.Restart();
    }

    public void callback_whiter()
    {
        // Nobody sees the road wait now. Left to itself, the first collection of a long run comes in its middle, and takes ten milliseconds.
        GC.Collect(generation: 0, GCCollectionMode.Forced, blocking: true);
        m_animatorWhiter.PlayBackwards();
        closing.Restart();
        (var waiting, m_callback) = (m_callback, null);
        waiting?.Invoke();
        FadeAway.EndAll();
    }

    public void Close() => GameHelper.HidePanelPoor(c_name);

    /// <summary>White in the dark would blind whoever plays in bed.</summary>
    internal static void TakeColoursOfSky(SceneObject cover)
    {
        if (cover.GetInChildren<Gradient>(includeInactive: true) is { } veil)
        {
            (veil.Top, veil.Bottom) = (Atmosphere.Sky.GetColour("_Middle"), Atmosphere.Sky.GetColour("_Horizon"));
        }
    }

    protected override void Created() => instance = this;

    private IEnumerable<Wait> CloseWhenClear()
    {
        yield return Wait.Seconds(m_animatorWhiter.Duration);
        Close();
    }
}
