namespace Tumbleway.Engine;

/// <summary>Where the engine and the game say what went wrong. The program and the tests decide who listens.</summary>
public static class Log
{
    private static readonly HashSet<string> Told = [];

    /// <summary>Each thread reads files of its own.</summary>
    [ThreadStatic]
    private static Subject? subject;

    static Log() => World.WasReset += Told.Clear;

    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);

    public static void Warning(string text) => Write(LogLevel.Warning, text);

    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>For a mistake in content that play would meet again and again.</summary>
    public static void ErrorOnce(string text)
    {
        bool isNew;
        lock (Told)
        {
            isNew = Told.Add(text);
        }

        if (isNew)
        {
            Error(text);
        }
    }

    public static void Write(LogLevel level, string text) =>
        Written?.Invoke(level, level == LogLevel.Error && subject is not null ? subject.Blame(text) : text);

    /// <summary>Until the result is disposed, each error names this file, which the code that finds it may not know.</summary>
    public static Subject About(string file) => subject = new Subject(file, subject);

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

    /// <summary>The file that is being read.</summary>
    public sealed class Subject(string file, Subject? outer) : IDisposable
    {
        public bool HasErrors { get; private set; }

        public void Dispose() => subject = outer;

        internal string Blame(string text)
        {
            HasErrors = true;
            return text.Contains(file) ? text : $"{text} (in {file})";
        }
    }
}
