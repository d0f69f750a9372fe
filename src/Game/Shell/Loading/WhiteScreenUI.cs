namespace Tumbleway.Game;

/// <summary>A flash of white that hides a change of the picture. Without its panel it answers at once.</summary>
public static class WhiteScreenUI
{
    public static void Show(CallBack_Void? callback, float duration) => callback?.Invoke();

    public static void RainFadeInShow(CallBack_Void? callback, float duration) => Show(callback, duration);

    public static void RainFadeOutShow(CallBack_Void? callback, float duration) => Show(callback, duration);
}
