namespace Tumbleway.Game;

/// <summary>
/// Closed panels that nobody keeps ready. Many are opened again at once, so each waits a while; then it goes, with all that it
/// has loaded.
/// </summary>
public sealed class ClosedPanels
{
    public const float SecondsKept = 10;

    private readonly List<(SceneObject Panel, float Since)> waiting = [];

    public void Add(SceneObject panel)
    {
        Remove(panel);
        waiting.Add((panel, Clock.RealTime));
    }

    /// <summary>The panel is shown again.</summary>
    public void Remove(SceneObject panel)
    {
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            if (waiting[i].Panel == panel)
            {
                waiting.RemoveAt(i);
            }
        }
    }

    /// <summary>The next panel whose time is over.</summary>
    public bool TryTakeStale(out SceneObject panel)
    {
        var isStale = waiting is [var (_, since), ..] && Clock.RealTime - since >= SecondsKept;
        panel = isStale ? waiting[0].Panel : null!;
        if (isStale)
        {
            waiting.RemoveAt(0);
        }
        return isStale;
    }
}
