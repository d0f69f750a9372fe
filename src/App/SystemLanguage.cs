using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tumbleway.App;

/// <summary>Asks the system for its language. The game runs without culture data, so the runtime can't tell.</summary>
public static class SystemLanguage
{
    private const int LongestLocaleName = 85;

    private static readonly string[] Variables = ["LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>A tag such as "pt-BR".</summary>
    public static string Find()
    {
        var locale = OperatingSystem.IsWindows() ? FromWindows()
            : OperatingSystem.IsMacOS() ? FromEnvironment() ?? FromMacOS()
            : FromEnvironment();
        return locale is null or "" ? "en" : locale.Split('.', '@', ':')[0].Replace('_', '-');
    }

    private static string? FromEnvironment() =>
        Variables.Select(Environment.GetEnvironmentVariable).FirstOrDefault(value => value?.Length > 0);

    private static string? FromMacOS()
    {
        var question = new ProcessStartInfo("/usr/bin/defaults", "read -g AppleLocale") { RedirectStandardOutput = true };
        using var process = Process.Start(question);
        return process?.StandardOutput.ReadToEnd().Trim();
    }

    private static string FromWindows()
    {
        var name = new char[LongestLocaleName];
        var lengthWithEnd = GetUserDefaultLocaleName(name, name.Length);
        return new string(name, 0, Math.Max(0, lengthWithEnd - 1));
    }

    [DllImport("kernel32", CharSet = CharSet.Unicode)]
    private static extern int GetUserDefaultLocaleName([Out] char[] name, int length);
}
