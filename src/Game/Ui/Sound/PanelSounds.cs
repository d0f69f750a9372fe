namespace Tumbleway.Game;

/// <summary>
/// Of all panels that come and go at one press, one is heard: the newest one that opens. Where something speaks for itself, a pair of wings
/// or a fanfare, panels say nothing.
/// </summary>
internal sealed class PanelSounds
{
    public const string Open = "panelOpen";
    public const string Close = "panelClose";

    /// <summary>What is heard so shortly before or after belongs to the same press.</summary>
    private const float MomentSeconds = 0.045f;

    private string? due;
    private float askedAt;
    private float toldAt = float.NegativeInfinity;

    public static bool Has(string key) => key is Open or Close;

    public void Ask(string key)
    {
        askedAt = due is null ? Clock.RealTime : askedAt;
        due = due == Open ? due : key;
    }

    /// <summary>Something else is heard just now.</summary>
    public void GiveWay() => toldAt = Clock.RealTime;

    /// <returns>The key to play in this step.</returns>
    public string? Next()
    {
        if (due is null || Clock.RealTime - askedAt < MomentSeconds)
        {
            return null;
        }
        (var key, due) = (due, null);
        return toldAt < askedAt - MomentSeconds ? key : null;
    }
}
