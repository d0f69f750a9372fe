namespace Tumbleway.Game;

/// <summary>Small helpers that screens and rules share.</summary>
public static class GameUtil
{
    private const string EnteredPrefix = "enter_";

    public static void SetSceneNodeLayer(SceneObject obj, Layer layer) => obj.SetLayerOfTree(layer);

    /// <summary>The index of the range that holds p when the rates are laid end to end; 0 when none does.</summary>
    public static int GetIDByRateArray(IReadOnlyList<int> rates, int p)
    {
        for (var i = 0; i < rates.Count && p >= 0; i++)
        {
            if (p < rates[i])
            {
                return i;
            }

            p -= rates[i];
        }

        return 0;
    }

    public static bool isFirstEnterPage(string pageName) => PlayerUtils.GetInt(EnteredPrefix + pageName) == 0;

    public static void SaveEnterPage(string pageName) => PlayerUtils.Save(EnteredPrefix + pageName, 1);
}
