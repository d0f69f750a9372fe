namespace Tumbleway.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>Where the engine and the game say what went wrong. The program and the tests decide who listens.</summary>
public static class Log
{
    private static readonly HashSet<string> Told = [];

    static Log() => World.WasReset += Told.Clear;

    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);

    public static void Warning(string text) => Write(LogLevel.Warning, text);

    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>For a mistake in content that play would meet again and again.</summary>
    public static void ErrorOnce(string text)
    {
        if (Told.Add(text))
        {
            Error(text);
        }
    }

    public static void Write(LogLevel level, string text) => Written?.Invoke(level, text);

    /// <summary>Runs a callback whose failure must not stop its caller.</summary>
    public static void Guard(Action? callback, object? subject = null)
    {
        try
        {
            callback?.Invoke();
        }
        catch (Exception failure)
        {
            Error($"A callback of '{subject}' failed: {failure}");
        }
    }
}
