using System.Collections;
using System.Globalization;
using EngineLog = Tumbleway.Engine.Log;

namespace Tumbleway.Game;

/// <summary>The game's log: joins or formats its arguments, stamps the time and mirrors each line into the tool view.</summary>
public static class BriscoLog
{
    private const int MostFormatted = 10;

    private static bool isOpen = true;

    public static bool hasTime { get; set; } = true;

    public static bool IsOpen() => isOpen;

    public static void Open() => isOpen = true;

    public static void Close() => isOpen = false;

    public static void Log(params ReadOnlySpan<object?> args) => PrintLog(EngineLog.Info, args);

    public static void Warning(params ReadOnlySpan<object?> args) => PrintLog(EngineLog.Warning, args);

    public static void Error(params ReadOnlySpan<object?> args) => PrintLog(EngineLog.Error, args);

    private static void PrintLog(Action<string> console, ReadOnlySpan<object?> args)
    {
        if (!isOpen || args.IsEmpty)
        {
            return;
        }

        var texts = Array.ConvertAll(args.ToArray(), TextOf);
        var line = Formatted(texts) ?? string.Join(", ", texts.Select(text => $"({text})"));
        if (hasTime)
        {
            line += $"[时间: {Clock.Now:mm:ss.ffff}]";
        }

        BriscoToolView.Log(line);
        console(line);
    }

    /// <summary>Null when the first text is no format, or one that does not fit the others.</summary>
    private static string? Formatted(string[] texts)
    {
        var format = texts[0].Replace('｛', '{').Replace('｝', '}');
        if (texts.Length > MostFormatted || !format.Contains("{0}"))
        {
            return null;
        }

        try
        {
            return texts.Length == 1 ? texts[0] : string.Format(CultureInfo.InvariantCulture, format, [.. texts[1..]]);
        }
        catch (FormatException)
        {
            return null;
        }
    }

    private static string TextOf(object? value) => value switch
    {
        null => "Null",
        IList list => $"[{string.Join(',', list.Cast<object?>().Select(TextOf))}]",
        _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
    };
}
