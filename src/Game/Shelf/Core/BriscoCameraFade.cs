/*
 * Fades by tweening the alpha of one picture, Cover, on a canvas ordered above the panels. Every
 * FadeIn, FadeOut and FadeInOut ends in Fade, which replaces a fade still running. SetTexture and
 * SetGUIRect change what is covered and with what, and leave the alpha alone.
 */
namespace Tumbleway.Game;

public enum BriscoCameraFadeType
{
    /// <summary>Towards covered.</summary>
    In = 1,
    Out,
}

/// <summary>
/// Covers the screen, or a part of it, in one colour or picture and clears it again. A finished fade-in stays until the next
/// fade.
/// </summary>
public sealed class BriscoCameraFade : BriscoInstanceMono<BriscoCameraFade>
{
    private const int AboveAllPanels = 1000;

    public float defDuration = 0.5f;

    /// <summary>
    /// Made at first use, white and fully clear, so setting a texture or an area beforehand shows
    /// nothing until a fade.
    /// </summary>
    public Picture Cover => field ??=
        new SceneObject(nameof(Cover), Owner).Add<Picture>(cover => (cover.Texture, cover.Alpha) = (Plain(Colour.White), 0));

    public void FadeIn(Action? callback = null) => FadeIn(defDuration, callback);

    public void FadeIn(float duration, Action? callback = null) => Fade(BriscoCameraFadeType.In, duration, callback);

    public void FadeOut(Action? callback = null) => FadeOut(defDuration, callback);

    public void FadeOut(float duration, Action? callback = null) => Fade(BriscoCameraFadeType.Out, duration, callback);

    public void FadeInOut(Action? inCallback, Action? outCallback) => FadeInOut(defDuration, inCallback, outCallback);

    /// <summary>
    /// The delegates run in order: inCallback first, while the screen is covered, then the
    /// fade-out. A null inCallback just drops out of the sum. Both halves last the full duration,
    /// so 0.5 makes 1 in all.
    /// </summary>
    public void FadeInOut(float duration, Action? inCallback, Action? outCallback) =>
        FadeIn(duration, inCallback + (() => FadeOut(duration, outCallback)));

    public void Fade(BriscoCameraFadeType type, float duration, Action? callback)
    {
        var covers = type == BriscoCameraFadeType.In;
        Tweens.Kill(this);
        // Starts from the far end whatever the alpha is now: a fade-in begun at 0.4 drops to 0
        // first.
        Cover.Alpha = covers ? 0 : 1;
        Tweens.Fade(Cover, covers ? 1 : 0, duration).Eased(Ease.Linear).Named(this).OnComplete(callback);
    }

    public void SetTexture(Colour colour) => SetTexture(Plain(colour));

    public void SetTexture(Texture picture) => Cover.Texture = picture;

    public void SetGUIRect() => SetGUIRect(Canvas.Area);

    public void SetGUIRect(Rect area) => (Cover.Layout.At, Cover.Layout.Size) = (area.Centre, area.Size);

    protected override void OnInstance()
    {
        Owner.SurvivesSceneLoads = true;
        // OnInstance may run again for the same object, which must not get a second canvas.
        if (Owner.Get<Canvas>() is null)
        {
            Owner.Add<Canvas>(canvas => canvas.Order = AboveAllPanels);
        }
    }

    private static Texture Plain(Colour colour) => new(1, 1) { [0, 0] = colour };
}
