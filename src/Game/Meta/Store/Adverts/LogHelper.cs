namespace Tumbleway.Game;

/// <summary>The adverts' own log. Its lines are written only while someone looks for a fault.</summary>
public static class LogHelper
{
    public static bool openLog { get; set; }

    public static void logI(string format, params ReadOnlySpan<object?> args)
    {
        if (openLog)
        {
            Log.Info(string.Format(System.Globalization.CultureInfo.InvariantCulture, format, args));
        }
    }
}
