using System.Globalization;

namespace Tumbleway.Game;

/// <summary>The packs of heroes and road pieces. All are packaged with the game, so every load is answered at once.</summary>
public static class AppBundleAgent
{
    private const int Kilo = 1024;

    public static IReadOnlyList<string> packageName { get; } = ["build", "player2", "player3", "player4", "player5", "player6"];

    /// <summary>1 for present, which every pack is.</summary>
    public static int HasAssetInLocal(string pack, string assetPath = "") => 1;

    /// <summary>What is left to download of these packs: nothing.</summary>
    public static string GetAssetSize(bool all, params ReadOnlySpan<string> packs) => GetSizeFormat(0);

    public static string GetSizeFormat(int bytes) => bytes switch
    {
        < Kilo => $"{bytes}B",
        < Kilo * Kilo => InUnits(bytes, Kilo, "KB"),
        < Kilo * Kilo * Kilo => InUnits(bytes, Kilo * Kilo, "MB"),
        _ => InUnits(bytes, Kilo * Kilo * Kilo, "GB"),
    };

    /// <summary>The asset of that name in a content folder, or null.</summary>
    public static T? GetLocalResource<T>(string pack, string assetPath, string name) where T : class, IAsset<T> =>
        Content.Load<T>($"{assetPath}/{name}");

    /// <summary>Hands over the assets of a content folder, or none when they need not be loaded now.</summary>
    public static bool LoadResPackLocal<T>(
        string pack, string assetPath, bool loadNow, Action<string, List<T>>? success, Action? done = null)
        where T : class, IAsset<T>
    {
        success?.Invoke(pack, loadNow ? [.. Content.List(assetPath, FileUtil.Extension).Select(Content.Load<T>).OfType<T>()] : []);
        done?.Invoke();
        return true;
    }

    public static void LoadResPack<T>(
        string pack, string assetPath, bool loadNow, Action<List<T>>? success) where T : class, IAsset<T> =>
        LoadResPackLocal<T>(pack, assetPath, loadNow, (_, assets) => success?.Invoke(assets));

    /// <summary>Answers once for each pack, in their order.</summary>
    public static void LoadResPacks<T>(
        IEnumerable<string> packs, IEnumerable<string> assetPaths, bool loadNow, Action<string, List<T>>? success)
        where T : class, IAsset<T>
    {
        foreach (var (pack, assetPath) in packs.Zip(assetPaths))
        {
            LoadResPackLocal(pack, assetPath, loadNow, success);
        }
    }

    /// <summary>There is nothing to fetch, so it is done at once.</summary>
    public static void DownloadAssets(string pack, bool showTip, float start, float end, Action? done) => done?.Invoke();

    private static string InUnits(int bytes, int unit, string name) =>
        ((double)bytes / unit).ToString("0.00", CultureInfo.InvariantCulture) + name;
}
