namespace Tumbleway.Game;

/// <summary>Adds <c>d</c>, <c>w</c> and <c>e</c> to the log: lines that stay silent until their level is switched on.</summary>
public static class QuietLog
{
    private static PrintLogLevel shown;

    extension(Log)
    {
        public static bool isShownDebug => shown.HasFlag(PrintLogLevel.Debug);

        public static bool isShownWarning => shown.HasFlag(PrintLogLevel.Warining);

        public static bool isShowError => shown.HasFlag(PrintLogLevel.Error);

        public static void SetPrintLogTypes(PrintLogLevel level) => shown = level;

        public static void d(string message)
        {
            if (Log.isShownDebug)
            {
                Log.Info(message);
            }
        }

        public static void w(string message)
        {
            if (Log.isShownWarning)
            {
                Log.Warning(message);
            }
        }

        public static void e(string message)
        {
            if (Log.isShowError)
            {
                Log.Error(message);
            }
        }

        public static void e(Exception? exception)
        {
            if (exception != null)
            {
                Log.e(exception.ToString());
            }
        }
    }
}
