using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tumbleway.App;

/// <summary>Asks the system for its language. The game runs without culture data, so the runtime can't tell.</summary>
public static class SystemLanguage
{
    private const uint ByName = 8;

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

    /// <summary>The language of the menus, which needn't be that of dates and numbers.</summary>
    private static string? FromWindows()
    {
        // The names follow one another, each with a zero at its end.
        var length = 0;
        if (!GetUserPreferredUILanguages(ByName, out _, null, ref length))
        {
            return null;
        }

        var names = new char[length];
        return GetUserPreferredUILanguages(ByName, out _, names, ref length) ? new string(names).Split('\0')[0] : null;
    }

    [DllImport("kernel32", CharSet = CharSet.Unicode)]
    private static extern bool GetUserPreferredUILanguages(uint kind, out uint count, [Out] char[]? names, ref int length);
}
