namespace Tumbleway.Game;

/// <summary>A panel that fills itself with an example when it is opened alone, to be looked at or checked.</summary>
public interface IPreviewed
{
    void Preview();

    /// <summary>Shows something from a table. A damaged table may lack it, and the panel then stays as it is.</summary>
    static void With<T>(T? example, Action<T> show) where T : class
    {
        if (example is not null)
        {
            show(example);
        }
    }
}
