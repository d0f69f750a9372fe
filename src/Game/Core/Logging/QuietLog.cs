namespace Tumbleway.Game;

/// <summary>Adds <c>d</c>, <c>w</c> and <c>e</c> to the log: lines that stay silent until their level is switched on.</summary>
public static class QuietLog
{
    private static PrintLogLevel shown;

    extension(Log)
    {
        public static bool isShownDebug => IsShown(PrintLogLevel.Debug);

        public static bool isShownWarning => IsShown(PrintLogLevel.Warining);

        public static bool isShowError => IsShown(PrintLogLevel.Error);

        public static void SetPrintLogTypes(PrintLogLevel level) => shown = level;

        public static void d(string message)
        {
            if (Log.isShownDebug)
            {
                Log.Info(message);
            }
        }

        public static void d(ref DebugLine message) => Log.d(message.Finish());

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

    private static bool IsShown(PrintLogLevel level) => (shown & level) != 0;
}
